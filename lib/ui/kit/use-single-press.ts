import { useRef } from 'react';

import { DOUBLE_PRESS } from './double-press';

/** Answers a double press once: for what logs something, and for buttons that then do the opposite. */
export function useSinglePress(): <Result>(answer: () => Result) => Result | undefined {
  const pressedAt = useRef(-Infinity);
  return (answer) => {
    const time = performance.now();
    const again = time - pressedAt.current < DOUBLE_PRESS;
    pressedAt.current = time;
    return again ? undefined : answer();
  };
}
