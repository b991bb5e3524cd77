/*
 * Reads an entry and its photos as one live result and joins the current baby to it. The result is
 * held back until `useBelongsTo` has accepted the entry's baby.
 */
import { useBaby } from '@/data/diary/data-context';
import { useLiveQuery } from '@/data/diary/live-query';
import type { Entry } from '@/data/entry/entry';
import type { Baby } from '@/data/records/baby';
import { getEntry } from '@/data/records/entries';
import { type LocalPhoto, onDevice } from '@/data/records/photo-series';
import { listPhotos } from '@/data/records/photos';
import { useBelongsTo } from '@/ui/frame/screen-profile';

export interface EntryPhotos {
  /** None once it is deleted. Its photos stay. */
  entry: Entry | null;
  /**
   * Only those that `onDevice` lets through.
   */
  photos: LocalPhoto[];
  baby: Baby;
}

/** Undefined until they are read. */
export function useEntryPhotos(id = ''): EntryPhotos | undefined {
  const baby = useBaby();
  const found = useLiveQuery(
    async (db) => ({ entry: await getEntry(db, id), photos: onDevice(await listPhotos(db, id)) }),
    [id],
  );
  // `baby` comes from the context, not from the entry, so without this check an entry could be
  // paired with another baby.
  const ready = useBelongsTo(found?.entry?.babyId);
  return found && ready ? { ...found, baby } : undefined;
}
