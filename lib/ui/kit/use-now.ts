import { useLayoutEffect, useState } from 'react';

/** The time in milliseconds, looked at again every `interval`. */
export function useNow(interval = 1000): number {
  const [now, setNow] = useState(Date.now);
  useLayoutEffect(() => lookEvery(interval, () => setNow(Date.now())), [interval]);
  return now;
}

/** Looks at once too: what stood still in a hidden tab would come back with its old time. */
export function lookEvery(interval: number, look: () => void): () => void {
  look();
  const timer = setInterval(look, interval);
  return () => clearInterval(timer);
}
