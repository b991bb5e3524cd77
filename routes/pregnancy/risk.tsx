/*
 * Shows the risks page with the baby received through WithPregnancy.
 */
import { WithPregnancy } from '@/pregnancy/record/with-pregnancy';
import { RisksPage } from '@/pregnancy/risks/risks-page';

export default function PregnancyRiskScreen() {
  return <WithPregnancy>{(baby) => <RisksPage baby={baby} />}</WithPregnancy>;
}
