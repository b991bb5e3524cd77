import { ComingScreen } from '@/shell/coming-screen';

export default function DiscoverScreen() {
  return <ComingScreen title="discover.title" />;
}
