import { useSinglePress } from '../kit/use-single-press';
import { useOneAtATime } from './use-one-at-a-time';

/** For a button that writes: a double press writes once, however quick or slow the write is. */
export function useSavePress(): (task: () => unknown) => Promise<void> {
  const once = useSinglePress();
  const run = useOneAtATime();
  return async (task) => {
    await once(() => run(task));
  };
}
