/*
 * Shows the alarms page, which needs no baby passed in.
 */
import { AlarmsPage } from '@/pregnancy/calm/alarms-page';

export default function PregnancyAlarmsScreen() {
  return <AlarmsPage />;
}
