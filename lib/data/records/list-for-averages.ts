import type { Database } from '@/platform/database/database-types';

import { DAILY_KINDS } from '../entry/covered-days';
import type { AnyKind, Entry } from '../entry/entry';
import { firstEntryOfKind, listEntriesBetween } from './entries';

/**
 * The entries between two times, and those with which the diary began, newest first: without these a diary that was
 * laid aside for a while would seem to begin when it was taken up again.
 */
export async function listForAverages(
  db: Database,
  babyId: string,
  from: Date,
  to: Date,
  kinds?: readonly AnyKind[],
): Promise<Entry[]> {
  const [between, firsts] = await Promise.all([
    listEntriesBetween(db, babyId, from, to, kinds),
    Promise.all(DAILY_KINDS.map((kind) => firstEntryOfKind(db, babyId, kind))),
  ]);
  const listed = new Set(between.map(({ id }) => id));
  const others = firsts.flatMap((first) => (first && !listed.has(first.id) ? first : []));
  return [...between, ...others].sort((a, b) => b.startedAt.getTime() - a.startedAt.getTime());
}
