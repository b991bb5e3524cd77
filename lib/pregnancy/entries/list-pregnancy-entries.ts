import type { Entry } from '@/data/entry/entry';
import { listEntriesBetween } from '@/data/records/entries';
import { addDaysTo, parseDay } from '@/data/time/calendar-day';
import { DAY } from '@/data/time/dates';
import type { Database } from '@/platform/database/database-types';

/** Forty-four weeks: nothing of this pregnancy was logged earlier. */
const DAYS_BEFORE_DUE = 308;

/** Newest first, and up to a day ahead, since another phone's clock may be. */
export function listPregnancyEntries(
  db: Database,
  babyId: string,
  dueDate: string,
): Promise<Entry<'pregnancy'>[]> {
  const from = addDaysTo(parseDay(dueDate), -DAYS_BEFORE_DUE);
  return listEntriesBetween(db, babyId, from, new Date(Date.now() + DAY), ['pregnancy']);
}
