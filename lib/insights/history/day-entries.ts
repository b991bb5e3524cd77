import { useLiveQuery } from '@/data/diary/live-query';
import type { Entry } from '@/data/entry/entry';
import { listAppointmentsBetween, listEntriesOfDay } from '@/data/records/entries';
import { countPhotosByEntry } from '@/data/records/photos';
import { addDays } from '@/data/time/dates';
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
      // One that was booked within this day is there already. After a flight the day begins at another hour than midnight.
      const known = new Set(logged.map(({ id }) => id));
      const booked = (await appointmentsOf(db, babyId, start)).filter(({ id }) => !known.has(id));
      const entries = [...logged, ...booked].sort((a, b) => b.startedAt.getTime() - a.startedAt.getTime());
      const ids = entries.map(({ id }) => id);
      const photos = await countPhotosByEntry(db, ids);
      return { entries, withPhotos: ids.filter((id) => photos.get(id)) };
    },
    [`${babyId} ${day}`],
  );
}

/** The appointments of the day, at their time: they are stored at the one at which they were booked. */
async function appointmentsOf(db: Database, babyId: string, day: Date): Promise<Entry[]> {
  const appointments = await listAppointmentsBetween(db, babyId, day, addDays(day, 1));
  return appointments.map((entry) => ({ ...entry, startedAt: visitTime(entry), endedAt: visitTime(entry) }));
}
