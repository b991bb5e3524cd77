/*
 * Shows the symptoms page for the baby WithPregnancy hands in.
 */
import { WithPregnancy } from '@/pregnancy/record/with-pregnancy';
import { SymptomsPage } from '@/pregnancy/symptoms/symptoms-page';

export default function PregnancySymptomsScreen() {
  return <WithPregnancy>{(baby) => <SymptomsPage baby={baby} />}</WithPregnancy>;
}
