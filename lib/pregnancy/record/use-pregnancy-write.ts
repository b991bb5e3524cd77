import { useData } from '@/data/diary/data-context';
import { deleteEntry, restoreEntry } from '@/data/records/entries';
import type { Undo } from '@/data/records/undo';
import { useTranslation } from '@/i18n/i18n';
import type { Database } from '@/platform/database/database-types';
import { useAttempt } from '@/ui/frame/use-attempt';

import { changePregnancy, type RecordChange } from './change-pregnancy';
import { findPregnancy } from './pregnancy-profile';
import { useUndoToast } from './use-undo-toast';

/**
 * How a tool writes. Every call is carried out, however quickly the next follows; none reaches a pregnancy that was
 * closed or deleted meanwhile, and neither does its Undo. With a `message` a toast offers that Undo.
 */
export function usePregnancyWrite(babyId: string) {
  const { write } = useData();
  const { t } = useTranslation();
  const offerUndo = useUndoToast();
  const attempt = useAttempt();

  const isOpen = async (db: Database) => (await findPregnancy(db, babyId)) !== null;

  function save(step: (db: Database) => Promise<Undo | null | void>, message?: string): Promise<void> {
    return attempt(async () => {
      const undo = await write(async (db) => ((await isOpen(db)) ? step(db) : null));
      if (!undo || !message) return;
      offerUndo(message, async (db) => {
        if (await isOpen(db)) await undo(db);
      });
    });
  }

  return {
    save,
    change: (change: RecordChange, message?: string) =>
      save((db) => changePregnancy(db, babyId, change), message),
    removeEntry: (id: string) =>
      save(async (db) => {
        await deleteEntry(db, id);
        return (tx) => restoreEntry(tx, id);
      }, t('common.deleted')),
  };
}
