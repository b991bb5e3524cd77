import { ComingScreen } from '@/shell/coming-screen';

export default function ClosePregnancyScreen() {
  return <ComingScreen title="pregnancy.close.title" />;
}
