import { useState } from 'react';

import type { FoodItem } from '@/food/food-items';

/**
 * Which foods the baby has tried before. Only what the user changes is held here, and the rest is as stored: a mark
 * that comes from another phone meanwhile shows, and is never saved away.
 */
export function useTicks(babyId: string) {
  const [changes, setChanges] = useState<Partial<Record<string, boolean>>>({});
  const isMarked = (item: FoodItem) => item.triedBy.includes(babyId);
  const isTicked = (item: FoodItem) => changes[item.id] ?? isMarked(item);
  return {
    isTicked,
    isChanged: (item: FoodItem) => isTicked(item) !== isMarked(item),
    tick: (item: FoodItem, ticked: boolean) =>
      setChanges((before) => ({ ...before, [item.id]: ticked === isMarked(item) ? undefined : ticked })),
  };
}
