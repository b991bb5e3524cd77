/*
 * Closes a pregnancy that is still expected; the page gets only the baby's id.
 */
import { ClosePregnancyPage } from '@/pregnancy/closing/close-pregnancy-page';
import { WithPregnancy } from '@/pregnancy/record/with-pregnancy';

export default function ClosePregnancyScreen() {
  return <WithPregnancy stage="expected">{(baby) => <ClosePregnancyPage babyId={baby.id} />}</WithPregnancy>;
}
