import { useSyncExternalStore } from 'react';

import { MINUTE } from '@/data/time/dates';

import { lookEvery } from './use-now';

const LOOK_AGAIN = 1000;

/** When the clock's current minute began, for what needn't follow the seconds. */
export function useMinute(): number {
  return useSyncExternalStore(subscribe, currentMinute, currentMinute);
}

function subscribe(onChange: () => void): () => void {
  return lookEvery(LOOK_AGAIN, onChange);
}

function currentMinute(): number {
  return Math.floor(Date.now() / MINUTE) * MINUTE;
}
