import { ComingScreen } from '@/shell/coming-screen';

export default function PregnancyWeekScreen() {
  return <ComingScreen title="pregnancy.home.allWeeks" />;
}
