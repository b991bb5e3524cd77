import { useBaby } from '@/data/diary/data-context';
import { useLiveQuery } from '@/data/diary/live-query';
import type { Baby } from '@/data/records/baby';
import { listSolidsEntries } from '@/data/records/entries';
import { listDeletedOwnFoods, listFamilyFoods } from '@/data/records/family-foods';
import { HOUR } from '@/data/time/dates';
import { useSettings } from '@/settings/settings';
import { useNow } from '@/ui/kit/use-now';

import { type FoodData, foodDataOf } from './food-data';
import { buildFoodItems, ownItem } from './food-items';

/** Of whose the screen is, unless another is given. Ages and waits move on by the hour. */
export function useFoodData(other?: Baby): FoodData {
  const own = useBaby();
  const { allergenOrder } = useSettings();
  const now = useNow(HOUR);
  const baby = other ?? own;

  const { items, deleted, read } = useFoodItems(baby.familyId);
  const meals = useLiveQuery((db) => listSolidsEntries(db, baby.id), [baby.id]);
  const ready = read && meals !== undefined;
  return foodDataOf({ ready, baby, items, deleted, meals: meals ?? [], now: new Date(now), allergenOrder });
}

/** Apart from the meals, so that a new meal leaves every item the same and its row undrawn. */
function useFoodItems(familyId: string | null) {
  const rows = useLiveQuery((db) => listFamilyFoods(db, familyId), [familyId]);
  const gone = useLiveQuery((db) => listDeletedOwnFoods(db, familyId), [familyId]);
  return {
    items: buildFoodItems(rows ?? []),
    deleted: (gone ?? []).flatMap((row) => ownItem(row) ?? []),
    read: rows !== undefined && gone !== undefined,
  };
}
