import { ComingScreen } from '@/shell/coming-screen';

export default function DeletePregnancyScreen() {
  return <ComingScreen title="pregnancy.delete.title" />;
}
