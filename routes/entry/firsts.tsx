import { ComingScreen } from '@/shell/coming-screen';

export default function FirstsEntryScreen() {
  return <ComingScreen title="activity.firsts" />;
}
