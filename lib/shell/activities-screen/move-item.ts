import { clamp } from '@/data/values/statistics';

export function moveItem<Item>(list: readonly Item[], from: number, to: number): Item[] {
  const others = list.filter((_, index) => index !== from);
  return [...others.slice(0, to), ...list.slice(from, from + 1), ...others.slice(to)];
}

/** The place in a list of `count` where a row from `from` is let go after it was dragged by `offset`. */
export function dropIndex(from: number, offset: number, slot: number, count: number): number {
  return clamp(from + Math.round(offset / slot), 0, count - 1);
}
