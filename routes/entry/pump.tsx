import { ComingScreen } from '@/shell/coming-screen';

export default function PumpEntryScreen() {
  return <ComingScreen title="activity.pump" />;
}
