import { useRef } from 'react';

import { DOUBLE_PRESS } from './double-press';

/** Answers a double press once: for buttons that then do the opposite, or make room for the next one. */
export function useSinglePress(): <Result>(answer: () => Result) => Result | undefined {
  // Not by the clock: a second press that has to wait for a busy phone is late by it, but still ahead of the timer.
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);
  return (answer) => {
    const again = pause.current !== undefined;
    clearTimeout(pause.current);
    pause.current = setTimeout(() => (pause.current = undefined), DOUBLE_PRESS);
    return again ? undefined : answer();
  };
}
