import { useRef } from 'react';

import { useAttempt } from './use-attempt';

/** Runs one task at a time: what is pressed while another still saves does nothing. A task that fails is told of. */
export function useOneAtATime(): (task: () => unknown) => Promise<void> {
  const running = useRef(false);
  const attempt = useAttempt();

  return async (task) => {
    if (running.current) return;
    running.current = true;
    await attempt(task);
    running.current = false;
  };
}
