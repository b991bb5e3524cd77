import { ComingScreen } from '@/shell/coming-screen';

export default function CelebrationsScreen() {
  return <ComingScreen title="celebrate.past.title" />;
}
