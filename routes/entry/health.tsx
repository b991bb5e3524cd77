import { ComingScreen } from '@/shell/coming-screen';

export default function HealthEntryScreen() {
  return <ComingScreen title="activity.health" />;
}
