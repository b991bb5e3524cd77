import { AlarmsPage } from '@/pregnancy/calm/alarms-page';
import { ForAnybody } from '@/pregnancy/record/with-pregnancy';

export default function PregnancyAlarmsScreen() {
  return <ForAnybody>{() => <AlarmsPage />}</ForAnybody>;
}
