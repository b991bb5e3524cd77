import { useOneAtATime } from '@/ui/frame/use-one-at-a-time';
import { useSinglePress } from '@/ui/kit/use-single-press';

/** For buttons that write: a double press writes once, however quick or slow the write is. */
export function useSavePress(): (task: () => Promise<void>) => void {
  const once = useSinglePress();
  const run = useOneAtATime();
  return (task) => void once(() => run(task));
}
