import { ComingScreen } from '@/shell/coming-screen';

export default function DiaperEntryScreen() {
  return <ComingScreen title="activity.diaper" />;
}
