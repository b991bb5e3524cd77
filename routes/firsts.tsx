import { ComingScreen } from '@/shell/coming-screen';

export default function FirstsDiaryScreen() {
  return <ComingScreen title="firsts.diary" />;
}
