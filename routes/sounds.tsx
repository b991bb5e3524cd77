import { ComingScreen } from '@/shell/coming-screen';

export default function SoundsScreen() {
  return <ComingScreen title="sounds.title" />;
}
