import { ComingScreen } from '@/shell/coming-screen';

export default function PlanScreen() {
  return <ComingScreen title="plan.title" />;
}
