import { useRef } from 'react';

import { closeSheet } from './close-sheet';

interface Closing {
  /** By `closeSheet`, unless the screen leads elsewhere. */
  close(leave?: () => void): void;
  isClosing(): boolean;
}

/** For a screen that writes and then closes. It takes presses until it has slid out, which must not write again. */
export function useClosing(): Closing {
  const closing = useRef(false);
  return {
    close(leave = closeSheet) {
      closing.current = true;
      leave();
    },
    isClosing: () => closing.current,
  };
}
