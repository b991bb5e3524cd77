import { ComingScreen } from '@/shell/coming-screen';

export default function DayCardScreen() {
  return <ComingScreen title="dayCard.title" />;
}
