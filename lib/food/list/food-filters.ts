/*
 * Narrows the foods to those the filters let through and counts them by status. The functions keep
 * no state and ask `statusOf` for the judgement, so the list and the counts agree on it.
 */
import type { FoodCategory } from '@/food/catalog';
import type { FoodData } from '@/food/food-data';
import type { FoodItem } from '@/food/food-items';
import type { FoodStatus } from '@/food/food-status';

export type StatusFilter = FoodStatus | 'all';

export interface FoodFilters {
  status: StatusFilter;
  category: FoodCategory | null;
  /** The hidden foods in place of the others. */
  hidden: boolean;
  /**
   * Changes how foods are drawn, not which: `filterFoods` doesn't read it.
   */
  grid: boolean;
}

export const NO_FILTERS: FoodFilters = { status: 'all', category: null, hidden: false, grid: false };

type Judged = Pick<FoodData, 'items' | 'statusOf'>;

export function filterFoods(
  { items, statusOf }: Judged,
  { status, category, hidden }: FoodFilters,
): FoodItem[] {
  return items.filter(
    (item) =>
      item.hidden === hidden &&
      (status === 'all' || statusOf(item) === status) &&
      (category === null || item.category === category),
  );
}

/**
 * A status with a category gives 2, "all" with `null` gives 0. The view and the hidden foods don't
 * count.
 */
export function activeFilters({ status, category }: FoodFilters): number {
  return Number(status !== 'all') + Number(category !== null);
}

/** Of all foods that aren't hidden, whatever else is filtered. */
export function statusCounts({ items, statusOf }: Judged): Record<StatusFilter, number> {
  // Each status starts at 0, as adding to a missing key would give NaN.
  const shown = items.filter((item) => !item.hidden);
  const counts = { all: shown.length, ok: 0, caution: 0, tried: 0, notYet: 0 };
  for (const item of shown) counts[statusOf(item)] += 1;
  return counts;
}
