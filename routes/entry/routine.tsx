import { ComingScreen } from '@/shell/coming-screen';

export default function RoutineEntryScreen() {
  return <ComingScreen title="activity.routine" />;
}
