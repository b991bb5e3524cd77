import { useEffect, useRef } from 'react';

import { useScreenFocus } from '@/platform/screen/screen-focus';

import { closeSheet } from './close-sheet';
import { useOneAtATime } from './use-one-at-a-time';
import { useScreenFocused } from './use-screen-focused';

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
  /** How to leave, once the screen is in front again. */
  const overdue = useRef<() => void>(undefined);
  const { isFocused } = useScreenFocus();
  const focused = useScreenFocused();

  // Not at once when the focus comes: a screen whose profile is gone closes by itself.
  useEffect(() => {
    if (!focused) return;
    if (overdue.current) overdue.current();
    else closing.current = false;
    overdue.current = undefined;
  }, [focused]);

  return {
    press: async (task) => {
      if (!closing.current) await run(task);
    },
    close(leave = closeSheet) {
      closing.current = true;
      // While it was writing, the user may have closed it, or another screen come up: that one would close in its place.
      if (isFocused()) leave();
      else overdue.current = leave;
    },
    isClosing: () => closing.current,
  };
}
