import { ComingScreen } from '@/shell/coming-screen';

export default function PlanEditScreen() {
  return <ComingScreen title="plan.newTitle" />;
}
