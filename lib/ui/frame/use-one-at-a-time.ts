import { useRef } from 'react';

import { ReadOnlyError } from '@/data/data-state';

/** Runs one task at a time: what is pressed while another still saves does nothing. */
export function useOneAtATime(): (task: () => unknown) => Promise<void> {
  const running = useRef(false);

  return async (task) => {
    if (running.current) return;
    running.current = true;
    try {
      await task();
    } catch (error) {
      // The refusal has a notice of its own.
      if (!(error instanceof ReadOnlyError)) throw error;
    } finally {
      running.current = false;
    }
  };
}
