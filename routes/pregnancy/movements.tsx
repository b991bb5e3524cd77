import { ComingScreen } from '@/shell/coming-screen';

export default function PregnancyMovementsScreen() {
  return <ComingScreen title="pregnancy.movements.title" />;
}
