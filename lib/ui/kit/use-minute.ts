import { useSyncExternalStore } from 'react';

import { MINUTE } from '@/data/dates';

const LOOK_AGAIN = 1000;

/** When the clock's current minute began, for what needn't follow the seconds. */
export function useMinute(): number {
  return useSyncExternalStore(subscribe, currentMinute, currentMinute);
}

function subscribe(onChange: () => void): () => void {
  const timer = setInterval(onChange, LOOK_AGAIN);
  return () => clearInterval(timer);
}

function currentMinute(): number {
  return Math.floor(Date.now() / MINUTE) * MINUTE;
}
