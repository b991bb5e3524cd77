import { ComingScreen } from '@/shell/coming-screen';

export default function PlayScreen() {
  return <ComingScreen title="play.title" />;
}
