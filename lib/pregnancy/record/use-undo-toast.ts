import { useData } from '@/data/diary/data-context';
import type { Undo } from '@/data/records/undo';
import { useToast } from '@/ui/frame/toast-context';
import { useAttempt } from '@/ui/frame/use-attempt';

/** Tells of a change and offers its Undo; `afterwards` follows once that is written. */
export function useUndoToast(): (message: string, undo: Undo, afterwards?: () => void) => void {
  const { write } = useData();
  const { showToast } = useToast();
  const attempt = useAttempt();

  return (message, undo, afterwards) => {
    async function takeBack() {
      await write(undo);
      afterwards?.();
    }
    showToast(message, () => void attempt(takeBack));
  };
}
