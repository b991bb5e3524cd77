import { ComingScreen } from '@/shell/coming-screen';

export default function GrowthEntryScreen() {
  return <ComingScreen title="activity.growth" />;
}
