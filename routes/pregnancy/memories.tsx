/*
 * Shows the memories of the pregnancy that WithPregnancy passes on.
 */
import { MyPregnancy } from '@/pregnancy/birth/my-pregnancy';
import { WithPregnancy } from '@/pregnancy/record/with-pregnancy';

export default function PregnancyMemoriesScreen() {
  return <WithPregnancy>{(baby) => <MyPregnancy baby={baby} />}</WithPregnancy>;
}
