import { BABY_ACTIVITY_KINDS, type Entry } from '@/data/entry/entry';
import { countEntriesBefore, listEntriesBetween } from '@/data/records/entries';
import { latestNow } from '@/data/time/dates';
import type { Database } from '@/platform/database/database-types';

/** Not the birth date: that is noon or the moment of setting up, and the first morning lies before it. */
const EVER = new Date(0);

/** The baby's whole diary. The logs of the pregnancy have an export of their own. */
export function listExportedEntries(db: Database, babyId: string, now: number): Promise<Entry[]> {
  return listEntriesBetween(db, babyId, EVER, latestNow(now), BABY_ACTIVITY_KINDS);
}

export function countExportedEntries(db: Database, babyId: string, now: number): Promise<number> {
  return countEntriesBefore(db, babyId, latestNow(now), BABY_ACTIVITY_KINDS);
}
