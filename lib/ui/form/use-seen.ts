import { useState } from 'react';

/** All that has been in the list since the component is there, in the order in which it came. */
export function useSeen<Item>(list: readonly Item[]): readonly Item[] {
  const [seen, setSeen] = useState(list);
  const fresh = list.filter((item) => !seen.includes(item));
  if (fresh.length > 0) setSeen([...seen, ...fresh]);
  return seen;
}
