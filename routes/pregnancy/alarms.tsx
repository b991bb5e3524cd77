import { ComingScreen } from '@/shell/coming-screen';

export default function PregnancyAlarmsScreen() {
  return <ComingScreen title="pregnancy.alarms.title" />;
}
