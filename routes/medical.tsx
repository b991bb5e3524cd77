import { ComingScreen } from '@/shell/coming-screen';

export default function MedicalScreen() {
  return <ComingScreen title="medical.title" />;
}
