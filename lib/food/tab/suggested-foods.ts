import type { FoodData } from '@/food/food-data';
import type { FoodItem } from '@/food/food-items';

const MOST = 6;

/** What to try now: the next allergen once its wait is over, then what is simply ready. */
export function suggestedFoods({ ready, next, items, statusOf }: FoodData): FoodItem[] {
  if (!ready) return [];
  const allergen = next && !next.readyAt ? [next.food] : [];
  const plain = items.filter((item) => !item.hidden && !item.custom && statusOf(item) === 'ok');
  // Honey and sweets are allowed one day, and never recommended.
  return [...allergen, ...plain].filter(({ category }) => category !== 'avoid').slice(0, MOST);
}
