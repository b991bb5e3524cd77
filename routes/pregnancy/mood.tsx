import { ComingScreen } from '@/shell/coming-screen';

export default function PregnancyMoodScreen() {
  return <ComingScreen title="pregnancy.mood.title" />;
}
