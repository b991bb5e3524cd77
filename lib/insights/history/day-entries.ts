import { useLiveQuery } from '@/data/diary/live-query';
import type { Entry } from '@/data/entry/entry';
import { listEntriesOfDay, listEntriesOfKinds } from '@/data/records/entries';
import { countPhotosByEntry } from '@/data/records/photos';
import { isSameDay } from '@/data/time/dates';
import { visitTime } from '@/health/calendar/schedule';
import type { Database } from '@/platform/database/database-types';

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
      const start = new Date(day);
      const logged = await listEntriesOfDay(db, babyId, start);
      const entries = [...logged, ...(await bookedBefore(db, babyId, start))].sort(
        (a, b) => b.startedAt.getTime() - a.startedAt.getTime(),
      );
      const ids = entries.map(({ id }) => id);
      const photos = await countPhotosByEntry(db, ids);
      return { entries, withPhotos: ids.filter((id) => photos.get(id)) };
    },
    [`${babyId} ${day}`],
  );
}

/** The appointments of the day, at their time: they are stored at the one at which they were booked. */
async function bookedBefore(db: Database, babyId: string, day: Date): Promise<Entry[]> {
  const health = await listEntriesOfKinds(db, babyId, ['health']);
  return health
    .map((entry) => ({ entry, at: visitTime(entry) }))
    .filter(({ entry, at }) => isSameDay(at, day) && !isSameDay(entry.startedAt, day))
    .map(({ entry, at }) => ({ ...entry, startedAt: at, endedAt: at }));
}
