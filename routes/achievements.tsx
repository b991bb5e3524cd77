import { ComingScreen } from '@/shell/coming-screen';

export default function AchievementsScreen() {
  return <ComingScreen title="celebrate.achievements.title" />;
}
