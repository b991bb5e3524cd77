/** Swaps a layer with the one `delta` places away. Gives the list itself where that can't be done. */
export function stepOrder(order: readonly string[], id: string, delta: number): readonly string[] {
  const from = order.indexOf(id);
  const other = order[from + delta];
  if (from < 0 || other === undefined) return order;
  return order.map((layer) => (layer === id ? other : layer === other ? id : layer));
}

/** The user's order of the layers that there are now. A new one lies just in front of the one that it follows by default. */
export function mergeOrder(
  saved: readonly string[] | undefined,
  defaults: readonly string[],
): readonly string[] {
  if (!saved?.length) return defaults;
  const order = saved.filter((id) => defaults.includes(id));
  defaults.forEach((id, index) => {
    if (order.includes(id)) return;
    const before = defaults[index - 1];
    order.splice(before === undefined ? 0 : order.indexOf(before) + 1, 0, id);
  });
  return order;
}
