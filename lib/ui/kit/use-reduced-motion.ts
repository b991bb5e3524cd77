import { useSyncExternalStore } from 'react';

import { reduceMotion } from '@/platform/screen/reduce-motion';

/** Every animation that it stops jumps to its end. */
export function useReducedMotion(): boolean {
  return useSyncExternalStore(reduceMotion.subscribe, reduceMotion.get, reduceMotion.get);
}
