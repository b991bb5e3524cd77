import { useLiveQuery } from '@/data/diary/live-query';
import type { Entry } from '@/data/entry/entry';
import { listEntriesOfDay } from '@/data/records/entries';
import { countPhotosByEntry } from '@/data/records/photos';

export interface DayEntries {
  /** Newest first, with what reaches in from the day before. */
  entries: Entry[];
  /** The ids of those with photos, whether the files are on this device or not. */
  withPhotos: string[];
}

/** Undefined until this very day of this baby is read. */
export function useDayEntries(babyId: string, day: number): DayEntries | undefined {
  return useLiveQuery(
    async (db) => {
      const entries = await listEntriesOfDay(db, babyId, new Date(day));
      const ids = entries.map(({ id }) => id);
      const photos = await countPhotosByEntry(db, ids);
      return { entries, withPhotos: ids.filter((id) => photos.get(id)) };
    },
    [`${babyId} ${day}`],
  );
}
