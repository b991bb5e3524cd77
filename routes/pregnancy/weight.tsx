import { ComingScreen } from '@/shell/coming-screen';

export default function PregnancyWeightScreen() {
  return <ComingScreen title="pregnancy.weight.title" />;
}
