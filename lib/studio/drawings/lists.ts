export function times<Item>(count: number, make: (index: number) => Item): Item[] {
  return Array.from({ length: count }, (_, index) => make(index));
}

/** The item at that index of a list that begins again at its end. */
export function cycled<Item>(items: readonly Item[], index: number): Item {
  const item = items.at(index % items.length);
  if (item === undefined) throw new Error('An empty list has nothing to cycle through');
  return item;
}

/** For a key that may be anything, "constructor" too: a kind out of a stored look, or a name that was typed. */
export function rowOf<Row>(table: Partial<Record<string, Row>>, kind: string): Row | undefined {
  return Object.hasOwn(table, kind) ? table[kind] : undefined;
}
