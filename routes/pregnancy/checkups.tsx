/*
 * Shows the checkups page, with its baby handed over by WithPregnancy.
 */
import { CheckupsPage } from '@/pregnancy/checkups/checkups-page';
import { WithPregnancy } from '@/pregnancy/record/with-pregnancy';

export default function PregnancyCheckupsScreen() {
  return <WithPregnancy>{(baby) => <CheckupsPage baby={baby} />}</WithPregnancy>;
}
