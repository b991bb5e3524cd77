import { DAY } from '@/data/time/dates';
import { type Allergen, ALLERGEN_ORDER, normalizeAllergenOrder } from '@/settings/allergen-order';

import { COMPLEMENTARY_START_MONTHS } from './baby-age';
import type { FoodItem } from './food-items';
import { type AllergenState, wasTried } from './food-stats';
import type { Eater } from './food-status';
import { harmIn } from './harm';

/** Between one new allergen and the next, so that a late reaction tells which it was. */
const ALLERGEN_WAIT_DAYS = 3;

export interface NextAllergen {
  allergen: Allergen;
  /** To introduce it with. */
  food: FoodItem;
  /** None when it may be given now. */
  readyAt: Date | null;
}

/** None while it is for the pediatrician to say what comes next. */
export function nextAllergen(
  items: readonly FoodItem[],
  { age, stats, harm }: Eater,
  states: readonly AllergenState[],
  now: Date = new Date(),
  order: readonly Allergen[] = ALLERGEN_ORDER,
): NextAllergen | null {
  if (age < COMPLEMENTARY_START_MONTHS || harm.askFirst) return null;
  const suitable = items.filter((item) => {
    const { id, custom, hidden, minMonths } = item;
    const old = minMonths !== null && minMonths <= age;
    return !custom && !hidden && old && !wasTried(stats.get(id)) && !harmIn(item, harm);
  });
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
