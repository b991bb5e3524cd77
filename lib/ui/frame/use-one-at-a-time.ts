import { useRef } from 'react';

import { useAttempt } from './use-attempt';

/**
 * Runs one task at a time, or one of each `button`: what is pressed while another still saves does nothing. A task that
 * fails is told of.
 */
export function useOneAtATime(): (task: () => unknown, button?: string) => Promise<void> {
  const running = useRef(new Set<string | undefined>());
  const attempt = useAttempt();

  return async (task, button) => {
    if (running.current.has(button)) return;
    running.current.add(button);
    await attempt(task);
    running.current.delete(button);
  };
}
