/*
 * Shows the birth plan page once WithPregnancy has a baby for it.
 */
import { BirthPlanPage } from '@/pregnancy/birth-plan/birth-plan-page';
import { WithPregnancy } from '@/pregnancy/record/with-pregnancy';

export default function BirthPlanScreen() {
  return <WithPregnancy>{(baby) => <BirthPlanPage baby={baby} />}</WithPregnancy>;
}
