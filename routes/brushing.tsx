import { ComingScreen } from '@/shell/coming-screen';

export default function BrushingScreen() {
  return <ComingScreen title="dental.title" />;
}
