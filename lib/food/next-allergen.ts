import { DAY } from '@/data/time/dates';
import { type Allergen, ALLERGEN_ORDER, normalizeAllergenOrder } from '@/settings/allergen-order';

import { COMPLEMENTARY_START_MONTHS } from './baby-age';
import type { FoodItem } from './food-items';
import { type AllergenState, type StatsById, wasTried } from './food-stats';

/** Between one new allergen and the next, so that a late reaction tells which it was. */
const ALLERGEN_WAIT_DAYS = 3;

export interface NextAllergen {
  allergen: Allergen;
  /** To introduce it with. */
  food: FoodItem;
  /** None when it may be given now. */
  readyAt: Date | null;
}

export function nextAllergen(
  items: readonly FoodItem[],
  stats: StatsById,
  states: readonly AllergenState[],
  age: number,
  now: Date = new Date(),
  order: readonly Allergen[] = ALLERGEN_ORDER,
): NextAllergen | null {
  if (age < COMPLEMENTARY_START_MONTHS) return null;
  const suitable = items.filter(
    ({ id, custom, hidden, minMonths }) =>
      !custom && !hidden && minMonths !== null && minMonths <= age && !wasTried(stats.get(id)),
  );
  for (const allergen of normalizeAllergenOrder(order)) {
    if (states.some((state) => state.allergen === allergen && state.introduced)) continue;
    const food = suitable.find((item) => item.allergen === allergen);
    if (food) return { allergen, food, readyAt: endOfWait(states, now) };
  }
  return null;
}

function endOfWait(states: readonly AllergenState[], now: Date): Date | null {
  const latest = Math.max(...states.map(({ firstAt }) => firstAt?.getTime() ?? -Infinity));
  const end = latest + ALLERGEN_WAIT_DAYS * DAY;
  return end > now.getTime() ? new Date(end) : null;
}
