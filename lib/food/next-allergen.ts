import { DAY } from '@/data/time/dates';
import { type Allergen, ALLERGEN_ORDER, normalizeAllergenOrder } from '@/settings/allergen-order';

import { COMPLEMENTARY_START_MONTHS } from './baby-age';
import type { FoodItem } from './food-items';
import { type AllergenState, wasTried } from './food-stats';
import type { Eater } from './food-status';
import { type Harm, harmIn } from './harm';

/** From a new allergen or an allergic reaction to the next new one, so that a late reaction tells which it was. */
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
    if (food) return { allergen, food, readyAt: endOfWait(states, harm, now) };
  }
  return null;
}

function endOfWait(states: readonly AllergenState[], { allergicAt }: Harm, now: Date): Date | null {
  const events = [allergicAt, ...states.map(({ firstAt }) => firstAt)];
  const latest = Math.max(...events.map((at) => at?.getTime() ?? -Infinity));
  const end = latest + ALLERGEN_WAIT_DAYS * DAY;
  return end > now.getTime() ? new Date(end) : null;
}
