/*
 * Records the birth, and asks WithPregnancy for a pregnancy still expected.
 */
import { BornForm } from '@/pregnancy/birth/born-form';
import { WithPregnancy } from '@/pregnancy/record/with-pregnancy';

export default function BornScreen() {
  return <WithPregnancy stage="expected">{(baby) => <BornForm baby={baby} />}</WithPregnancy>;
}
