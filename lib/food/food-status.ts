import type { Allergen } from '@/settings/allergen-order';

import { COMPLEMENTARY_START_MONTHS } from './baby-age';
import { allergensIn, type FoodItem } from './food-items';
import { type StatsById, wasTried } from './food-stats';
import { type Harm, harmIn } from './harm';

/** Ready, ready with care, tried, and too young for it. */
export const FOOD_STATUSES = ['ok', 'caution', 'tried', 'notYet'] as const;

export type FoodStatus = (typeof FOOD_STATUSES)[number];

/** What is known of a baby when a food is judged. */
export interface Eater {
  /** In months, corrected for a preterm birth. */
  age: number;
  stats: StatsById;
  introduced: ReadonlySet<Allergen>;
  harm: Harm;
}

export function foodStatus(item: FoodItem, { age, stats, introduced, harm }: Eater): FoodStatus {
  const months = item.minMonths ?? 0;
  const tried = wasTried(stats.get(item.id));
  // Having tasted honey makes nobody older. With what suits in the first year some begin earlier.
  const early = age < Math.max(months, COMPLEMENTARY_START_MONTHS);
  if (early && (!tried || months >= 12)) return 'notYet';
  if (harmIn(item, harm)) return 'caution';
  if (tried) return 'tried';
  const unsure = item.minMonths === null || item.allergenUnknown;
  return unsure || item.choking || allergensIn(item).some((allergen) => !introduced.has(allergen))
    ? 'caution'
    : 'ok';
}
