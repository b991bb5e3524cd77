import { useRef } from 'react';

import { useData } from '@/data/diary/data-context';
import type { Undo } from '@/data/records/undo';
import { useTranslation } from '@/i18n/i18n';
import type { Database } from '@/platform/database/database-types';
import { type SaveAndClose, useSaveAndClose } from '@/ui/frame/use-save-and-close';

import type { SavedEntry } from './save-entry';
import { findStretched } from './stretched-feed';
import { type MovableEntry, removeWithDouble } from './timers';
import type { PhotoEditor } from './use-photo-editor';
import { useSavedToast } from './use-saved-toast';

/** What a form writes besides its entry, in the same transaction; gives the way back for Undo. */
export type AlsoWrite = (db: Database, entryId: string) => Promise<Undo | void>;

interface Saving {
  /** For the buttons, where the frame doesn't guard them as `SheetScreen` does. */
  press: SaveAndClose['press'];
  /** Stores what `store` writes, the photos and the rest, or nothing of it. */
  save(
    store: (db: Database) => Promise<SavedEntry>,
    message: (saved: SavedEntry) => string,
    also?: AlsoWrite,
  ): Promise<void>;
  remove(entry: MovableEntry): Promise<void>;
  /** From the press on: what the diary has news of then may be what this form has written. */
  isSaving(): boolean;
}

/** For the form of one entry: what it has written closes it, and a toast offers Undo. */
export function useSaving(photos: PhotoEditor): Saving {
  const { write } = useData();
  const { t } = useTranslation();
  const showSaved = useSavedToast();
  const { press, close, isClosing } = useSaveAndClose();
  const saving = useRef(false);

  return {
    press,
    save: (store, message, also) =>
      photos.inTurn(async () => {
        if (isClosing()) return;
        const files = await photos.storeFiles();
        saving.current = true;
        const { saved, undoPhotos, undoAlso } = await write(async (db) => {
          const saved = await store(db);
          const undoPhotos = await files.persist(db, saved.id);
          return { saved, undoPhotos, undoAlso: await also?.(db, saved.id) };
        }).catch(async (error: unknown) => {
          saving.current = false;
          await files.discard();
          throw error;
        });
        close();
        showSaved(saved, message(saved), () =>
          write(async (db) => {
            await saved.undo(db);
            await undoPhotos(db);
            await undoAlso?.(db);
          }),
        );
      }),
    async remove(entry) {
      if (isClosing()) return;
      const { result: undo, stretched: forgotten } = await write((db) =>
        findStretched(db, entry, () => removeWithDouble(db, entry)),
      );
      close();
      showSaved({ forgotten }, t('common.deleted'), () => write(undo));
    },
    isSaving: () => saving.current,
  };
}
