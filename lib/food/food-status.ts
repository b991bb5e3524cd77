import type { Allergen } from '@/settings/allergen-order';

import { COMPLEMENTARY_START_MONTHS } from './baby-age';
import type { FoodItem } from './food-items';
import { type StatsById, wasTried } from './food-stats';

/** Ready, ready with care, tried, and too young for it. */
export const FOOD_STATUSES = ['ok', 'caution', 'tried', 'notYet'] as const;

export type FoodStatus = (typeof FOOD_STATUSES)[number];

/** What is known of a baby when a food is judged. */
export interface Eater {
  /** In months, corrected for a preterm birth. */
  age: number;
  stats: StatsById;
  introduced: ReadonlySet<Allergen>;
  /** Allergens with a food that caused a reaction. They are among the introduced ones, and still not safe. */
  reacted: ReadonlySet<Allergen>;
}

export function foodStatus(item: FoodItem, { age, stats, introduced, reacted }: Eater): FoodStatus {
  if (wasTried(stats.get(item.id))) return 'tried';
  if (age < Math.max(item.minMonths ?? 0, COMPLEMENTARY_START_MONTHS)) return 'notYet';
  const riskyAllergen = item.allergen && (!introduced.has(item.allergen) || reacted.has(item.allergen));
  return item.minMonths === null || item.choking || riskyAllergen ? 'caution' : 'ok';
}
