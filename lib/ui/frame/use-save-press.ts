import { answerOnce, pressedButton } from '@/platform/screen/double-press';

import { useOneAtATime } from './use-one-at-a-time';

/** For buttons that write: a double press writes once, however quick or slow the write is. No button waits for another. */
export function useSavePress(): (task: () => unknown) => Promise<void> {
  const run = useOneAtATime();
  return async (task) => {
    await answerOnce(() => run(task, pressedButton()));
  };
}
