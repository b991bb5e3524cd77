import { ComingScreen } from '@/shell/coming-screen';

export default function CheckupsScreen() {
  return <ComingScreen title="checkups.title" />;
}
