import { useEffect, useRef } from 'react';

import { useScreenFocus } from '@/platform/screen/screen-focus';

import { closeSheet } from './close-sheet';

export interface Closing {
  /** By `closeSheet`, unless the screen leads elsewhere. */
  close(leave?: () => void): void;
  isClosing(): boolean;
}

/**
 * A screen takes presses until it has slid out, and those must not write again. Forms have this from `useSaveAndClose`;
 * it stands alone where the frame guards the buttons, as `SheetScreen` does.
 */
export function useClosing(): Closing {
  const closing = useRef(false);
  const { subscribe } = useScreenFocus();

  // A screen that came up while this one was writing has been closed in its place.
  useEffect(
    () =>
      subscribe((focused) => {
        if (focused) closing.current = false;
      }),
    [subscribe],
  );

  return {
    close(leave = closeSheet) {
      closing.current = true;
      leave();
    },
    isClosing: () => closing.current,
  };
}
