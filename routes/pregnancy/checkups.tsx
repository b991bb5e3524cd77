import { ComingScreen } from '@/shell/coming-screen';

export default function PregnancyCheckupsScreen() {
  return <ComingScreen title="pregnancy.checkups.title" />;
}
