import { answerOnce } from '@/platform/screen/double-press';

import { useOneAtATime } from './use-one-at-a-time';

/** For a button that writes: a double press writes once, however quick or slow the write is. */
export function useSavePress(): (task: () => unknown) => Promise<void> {
  const run = useOneAtATime();
  return async (task) => {
    await answerOnce(() => run(task));
  };
}
