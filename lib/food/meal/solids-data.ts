import type { Meal, SolidsData } from '@/data/entry/entry';
import { type SavedEntry, saveNewEntry } from '@/editor/save-entry';
import { type FoodItem, ownRowId } from '@/food/food-items';
import type { Database } from '@/platform/database/database-types';

/** As much of a food as a meal keeps, which is all that is left of one that was deleted since. */
export type MealFood = Pick<FoodItem, 'id' | 'nameKey' | 'customName'>;

export function mealFor(date: Date): Meal {
  const hour = date.getHours();
  if (hour < 11) return 'breakfast';
  if (hour < 16) return 'lunch';
  return hour < 19 ? 'snack' : 'dinner';
}

/** The own foods' names stand first in `customFoods`, each at the place of its row in `customFoodIds`. */
export function solidsData(
  meal: Meal,
  foods: readonly MealFood[],
  freeText: readonly string[] = [],
): SolidsData {
  const own = foods.filter(({ id }) => ownRowId(id) !== null);
  return {
    method: 'solids',
    meal,
    foods: foods.filter((food) => !own.includes(food)).map(({ id }) => id),
    customFoodIds: own.flatMap(({ id }) => ownRowId(id) ?? []),
    customFoods: [...own.map(({ customName = '' }) => customName), ...freeText],
  };
}

/** As after any other feed, a breast feed that was left running ends. */
export function logMeal(db: Database, babyId: string, at: Date, data: SolidsData): Promise<SavedEntry> {
  return saveNewEntry(db, babyId, { kind: 'feed', startedAt: at, endedAt: at, data }, []);
}
