import { ComingScreen } from '@/shell/coming-screen';

export default function BabiesScreen() {
  return <ComingScreen title="babies.title" />;
}
