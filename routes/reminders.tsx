import { ComingScreen } from '@/shell/coming-screen';

export default function RemindersScreen() {
  return <ComingScreen title="reminders.choose.title" />;
}
