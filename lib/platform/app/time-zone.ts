import { useSyncExternalStore } from 'react';

import { onForeground } from './on-foreground';

/** What tells the zone that the phone is in from others: its clocks in winter and in summer, the same on every day. */
export function timeZone(): string {
  const year = new Date().getFullYear();
  return [0, 6].map((month) => new Date(year, month).getTimezoneOffset()).join();
}

/** As the key of what shows times that no live query gives: it is drawn anew when the phone has travelled. */
export function useTimeZone(): string {
  return useSyncExternalStore(subscribe, timeZone, timeZone);
}

function subscribe(onChange: () => void): () => void {
  const returns = onForeground(onChange);
  return () => returns.remove();
}
