import { ComingScreen } from '@/shell/coming-screen';

export default function AppointmentScreen() {
  return <ComingScreen title="appointment.title" />;
}
