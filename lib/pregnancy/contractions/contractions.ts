import type { Entry } from '@/data/entry/entry';
import { createEntry, deleteEntry, listEntriesBetween, updateEntry } from '@/data/records/entries';
import { DAY, HOUR } from '@/data/time/dates';
import { formatStopwatch } from '@/data/time/format-time';
import type { Database } from '@/platform/database/database-types';

import type { ContractionSpan } from './contraction-stats';

/** After this long a contraction is of no more use, and one that is still open was forgotten: none lasts for hours. */
export const COUNTS_FOR = 12 * HOUR;

/** The contractions among the entries that still count at a time, in the order given. */
export function countingContractions<Logged extends Entry<'pregnancy'>>(
  entries: readonly Logged[],
  now: number,
): Logged[] {
  return entries.filter(
    ({ data, startedAt }) => data.type === 'contraction' && startedAt.getTime() > now - COUNTS_FOR,
  );
}

export function finishedSpans(contractions: readonly Entry[]): (ContractionSpan & { id: string })[] {
  return contractions.flatMap(({ id, startedAt, endedAt }) =>
    endedAt ? { id, start: startedAt.getTime(), end: Math.max(startedAt.getTime(), endedAt.getTime()) } : [],
  );
}

/** Does nothing when one is running already, begun on the notification or on another phone. */
export async function startContraction(db: Database, babyId: string, at: Date): Promise<void> {
  if ((await listRunning(db, babyId, at)).length > 0) return;
  await createEntry(db, {
    babyId,
    kind: 'pregnancy',
    startedAt: at,
    endedAt: null,
    data: { type: 'contraction' },
  });
}

/** Does nothing when none is running any more. */
export async function stopContraction(db: Database, babyId: string, at: Date): Promise<void> {
  await endNewest(db, await listRunning(db, babyId, at), at);
}

/**
 * Several run when two phones have started one before hearing of each other. The others go: the timer would run on
 * with them, and ending them too would count one contraction twice.
 */
export async function endNewest(
  db: Database,
  [newest, ...others]: readonly Entry[],
  at: Date,
): Promise<void> {
  if (!newest) return;
  await updateEntry(db, newest.id, { endedAt: at < newest.startedAt ? newest.startedAt : at });
  for (const { id } of others) await deleteEntry(db, id);
}

/** One may begin later than now, by the clock of another phone. */
async function listRunning(db: Database, babyId: string, at: Date) {
  const entries = await listEntriesBetween(db, babyId, at, new Date(at.getTime() + DAY), ['pregnancy']);
  return countingContractions(entries, at.getTime()).filter(({ endedAt }) => !endedAt);
}

/** Without the hours while there are none. */
export function shortStopwatch(seconds: number): string {
  return formatStopwatch(seconds).replace(/^0:/, '');
}
