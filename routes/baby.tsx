import { ComingScreen } from '@/shell/coming-screen';

export default function EditBabyScreen() {
  return <ComingScreen title="baby.edit" />;
}
