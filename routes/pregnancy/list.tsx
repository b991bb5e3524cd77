/*
 * Shows one of three checklists, taken from the route; an unknown or absent name gives the bag.
 */
import { useLocalSearchParams } from 'expo-router';

import { ChecklistPage } from '@/pregnancy/lists/checklist-page';
import { WithPregnancy } from '@/pregnancy/record/with-pregnancy';

export default function PregnancyListScreen() {
  const { list } = useLocalSearchParams<{ list?: string }>();
  const known = list === 'shop' || list === 'papers' ? list : 'bag';
  // The key remounts the page when the list changes, so no state carries over.
  return <WithPregnancy>{(baby) => <ChecklistPage key={known} baby={baby} list={known} />}</WithPregnancy>;
}
