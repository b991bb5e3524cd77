import { useData } from '@/data/diary/data-context';
import type { BabyActivityKind, EntryContent } from '@/data/entry/entry';
import { createEntry, deleteEntry } from '@/data/records/entries';
import { useToast } from '@/ui/frame/toast-context';
import { useNaming } from '@/ui/frame/use-naming';
import { useSavePress } from '@/ui/frame/use-save-press';
import { openScreen } from '@/ui/kit/open-screen';

/** It happened just now, unless `at` says when. */
type Happening = EntryContent<BabyActivityKind> & { at?: Date; note?: string };

/**
 * For a button that logs without a form, and tells of it with Undo. Once there is the entry that it `logged`, it opens
 * that instead; a double press does one of the two.
 */
export function useOneTapLog(
  babyId: string,
  logged?: { id: string },
): (happening: Happening, message: string) => void {
  const { write } = useData();
  const { showToast } = useToast();
  const naming = useNaming();
  const press = useSavePress();

  async function log({ at, ...entry }: Happening, message: string) {
    const time = at ?? new Date();
    const id = await write((db) => createEntry(db, { ...entry, babyId, startedAt: time, endedAt: time }));
    showToast(naming(babyId, message), () => write((db) => deleteEntry(db, id)));
  }

  return (happening, message) =>
    press(() =>
      logged
        ? openScreen({ pathname: `/entry/${happening.kind}`, params: { id: logged.id } })
        : log(happening, message),
    );
}
