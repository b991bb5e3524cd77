import { ComingScreen } from '@/shell/coming-screen';

export default function TipsScreen() {
  return <ComingScreen title="tips.title" />;
}
