import { ComingScreen } from '@/shell/coming-screen';

export default function PregnancySetupScreen() {
  return <ComingScreen title="pregnancy.newTitle" />;
}
