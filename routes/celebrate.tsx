import { ComingScreen } from '@/shell/coming-screen';

export default function CelebrateScreen() {
  return <ComingScreen title="celebrate.past.title" />;
}
