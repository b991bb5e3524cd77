import { ComingScreen } from '@/shell/coming-screen';

export default function BellyScreen() {
  return <ComingScreen title="pregnancy.belly.title" />;
}
