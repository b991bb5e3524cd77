import { ComingScreen } from '@/shell/coming-screen';

export default function PregnancySymptomsScreen() {
  return <ComingScreen title="pregnancy.symptoms.title" />;
}
