/*
 * Shows the names page for the baby that comes from WithPregnancy.
 */
import { NamesPage } from '@/pregnancy/names/names-page';
import { WithPregnancy } from '@/pregnancy/record/with-pregnancy';

export default function PregnancyNamesScreen() {
  return <WithPregnancy>{(baby) => <NamesPage baby={baby} />}</WithPregnancy>;
}
