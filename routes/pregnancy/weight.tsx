/*
 * Shows the weight page, again with the baby from WithPregnancy.
 */
import { WithPregnancy } from '@/pregnancy/record/with-pregnancy';
import { WeightPage } from '@/pregnancy/weight/weight-page';

export default function PregnancyWeightScreen() {
  return <WithPregnancy>{(baby) => <WeightPage baby={baby} />}</WithPregnancy>;
}
