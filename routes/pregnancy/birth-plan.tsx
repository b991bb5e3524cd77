import { ComingScreen } from '@/shell/coming-screen';

export default function BirthPlanScreen() {
  return <ComingScreen title="pregnancy.birthPlan.title" />;
}
