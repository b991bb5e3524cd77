/** The list without the item, or with it at the end. */
export function withItem<Item>(list: readonly Item[], item: Item, present: boolean): Item[] {
  const others = list.filter((other) => other !== item);
  return present ? [...others, item] : others;
}

/** Takes the item away, or adds it at the end. */
export function toggleItem<Item>(list: readonly Item[], item: Item): Item[] {
  return withItem(list, item, !list.includes(item));
}
