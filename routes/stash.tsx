import { ComingScreen } from '@/shell/coming-screen';

export default function StashScreen() {
  return <ComingScreen title="stash.title" />;
}
