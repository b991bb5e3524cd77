import { ComingScreen } from '@/shell/coming-screen';

export default function MonthlyScreen() {
  return <ComingScreen title="monthly.title" />;
}
