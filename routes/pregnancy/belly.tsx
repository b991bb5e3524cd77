/*
 * Shows the belly photos page for the baby that WithPregnancy supplies.
 */
import { BellyPage } from '@/photos/belly/belly-page';
import { WithPregnancy } from '@/pregnancy/record/with-pregnancy';

export default function BellyScreen() {
  return <WithPregnancy>{(baby) => <BellyPage baby={baby} />}</WithPregnancy>;
}
