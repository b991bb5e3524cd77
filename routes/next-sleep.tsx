import { ComingScreen } from '@/shell/coming-screen';

export default function NextSleepScreen() {
  return <ComingScreen title="nextSleep.title" />;
}
