/** All items: first as a stored list orders them, then those that it lacks. What isn't known any more is left out. */
export function completeOrder<Item>(stored: readonly Item[], all: readonly Item[]): Item[] {
  const known = stored.filter((item) => all.includes(item));
  return [...new Set([...known, ...all])];
}
