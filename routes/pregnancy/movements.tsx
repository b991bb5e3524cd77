/*
 * Shows the movements page, and only asks for a pregnancy at the expected stage.
 */
import { MovementsPage } from '@/pregnancy/movements/movements-page';
import { WithPregnancy } from '@/pregnancy/record/with-pregnancy';

export default function PregnancyMovementsScreen() {
  return <WithPregnancy stage="expected">{(baby) => <MovementsPage baby={baby} />}</WithPregnancy>;
}
