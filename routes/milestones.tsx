import { ComingScreen } from '@/shell/coming-screen';

export default function MilestonesScreen() {
  return <ComingScreen title="milestones.title" />;
}
