import type { Entry } from '@/data/entry/entry';
import { listEntriesOfKinds } from '@/data/records/entries';
import { addDaysTo, parseDay } from '@/data/time/calendar-day';
import { DAY } from '@/data/time/dates';
import type { Database } from '@/platform/database/database-types';

/** Forty-four weeks: nothing of this pregnancy was logged earlier. */
const DAYS_BEFORE_DUE = 308;

/** Newest first, and up to a day ahead, since another phone's clock may be. */
export async function listPregnancyEntries(
  db: Database,
  babyId: string,
  dueDate: string,
): Promise<Entry<'pregnancy'>[]> {
  const from = addDaysTo(parseDay(dueDate), -DAYS_BEFORE_DUE).getTime();
  const to = Date.now() + DAY;
  const entries = await listEntriesOfKinds(db, babyId, ['pregnancy']);
  return entries.filter(({ startedAt }) => startedAt.getTime() >= from && startedAt.getTime() < to);
}
