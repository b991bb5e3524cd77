import { useEffect, useRef } from 'react';

import { useScreenFocus } from '@/platform/screen/screen-focus';

import { closeSheet } from './close-sheet';
import { useOneAtATime } from './use-one-at-a-time';

export interface SaveAndClose {
  /** For all buttons of the screen. The task calls `close` once it has written. */
  press(task: () => unknown): Promise<void>;
  /** By `closeSheet`, unless the screen leads elsewhere. */
  close(leave?: () => void): void;
  /** For what is pressed without `press`. */
  isClosing(): boolean;
}

/**
 * For a screen that writes and then closes. A press does nothing while another still saves, nor while the screen slides
 * out. That stops a double press too, without a pause in which a quick second try would be lost.
 */
export function useSaveAndClose(): SaveAndClose {
  const run = useOneAtATime();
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
    press: async (task) => {
      if (!closing.current) await run(task);
    },
    close(leave = closeSheet) {
      closing.current = true;
      leave();
    },
    isClosing: () => closing.current,
  };
}
