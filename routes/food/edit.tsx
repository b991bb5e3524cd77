/*
 * Opens the form for a food of the family's own: blank with a suggested name when the route has no
 * id, filled otherwise.
 */
import { useLocalSearchParams } from 'expo-router';

import { useLiveQuery } from '@/data/diary/live-query';
import { getFamilyFood } from '@/data/records/family-foods';
import { ownItem } from '@/food/food-items';
import { EditFoodForm } from '@/food/own/edit-food-form';
import { CloseMissing } from '@/ui/frame/close-missing';

export default function EditFoodScreen() {
  const { id, name } = useLocalSearchParams<{ id?: string; name?: string }>();
  const row = useLiveQuery(async (db) => (id ? getFamilyFood(db, id) : null), [id]);
  if (!id) return <EditFoodForm initial={null} suggestedName={name} />;
  if (row === undefined) return null;

  // Null stands for a missing row, unlike the undefined of a running query, and ends in
  // `CloseMissing`.
  const item = row && ownItem(row);
  return item ? <EditFoodForm key={id} initial={item} /> : <CloseMissing />;
}
