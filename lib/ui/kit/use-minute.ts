import { useSyncExternalStore } from 'react';

import { MINUTE } from '@/data/time/dates';
import { onForeground } from '@/platform/app/on-foreground';

const listeners = new Set<() => void>();
let stopWatch: (() => void) | undefined;

/** When the clock's current minute began, for what needn't follow the seconds. */
export function useMinute(): number {
  return useSyncExternalStore(subscribe, currentMinute, currentMinute);
}

function subscribe(onChange: () => void): () => void {
  listeners.add(onChange);
  stopWatch ??= watchClock();
  // What stood still in a hidden tab would come back with its old time.
  onChange();
  return () => {
    listeners.delete(onChange);
    if (listeners.size > 0) return;
    stopWatch?.();
    stopWatch = undefined;
  };
}

/** One timer serves all, and the phone can rest until the minute is over. */
function watchClock(): () => void {
  let timer: ReturnType<typeof setTimeout>;
  function look() {
    clearTimeout(timer);
    timer = setTimeout(look, MINUTE - (Date.now() % MINUTE));
    for (const tell of [...listeners]) tell();
  }
  look();
  // Timers stand still while the app is away, and its user may have set the clock.
  const returns = onForeground(look);
  return () => {
    clearTimeout(timer);
    returns.remove();
  };
}

function currentMinute(): number {
  return Math.floor(Date.now() / MINUTE) * MINUTE;
}
