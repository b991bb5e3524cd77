import { type BreastFeed, isBreastFeed } from '@/data/entry/end-timer';
import type { Entry } from '@/data/entry/entry';
import { getEntry, lastEntryOfKind } from '@/data/records/entries';
import { sameValue } from '@/data/values/same-value';
import type { Database } from '@/platform/database/database-types';

import type { MovableEntry } from './timers';

/**
 * A breast feed that only the next feed has ended lasts until that one, wherever it goes. Runs what moves or deletes an
 * entry, and gives such a feed if it has another length by that, or runs again: only the user knows how long it was.
 */
export async function findStretched<Result>(
  db: Database,
  { id: changedId, babyId, kind, startedAt }: MovableEntry,
  change: () => Promise<Result>,
  newStart = startedAt,
): Promise<{ result: Result; stretched: BreastFeed | null }> {
  const before: Entry[] = [];
  if (kind === 'feed') {
    for (const place of [startedAt, newStart]) {
      const feed = await lastEntryOfKind(db, babyId, kind, new Date(place.getTime() - 1));
      if (feed && feed.id !== changedId && isBreastFeed(feed)) before.push(feed);
    }
  }
  const result = await change();
  for (const { id, endedAt, data } of before) {
    const now = await getEntry(db, id, 'feed');
    if (now && isBreastFeed(now) && !sameValue([endedAt, data], [now.endedAt, now.data]))
      return { result, stretched: now };
  }
  return { result, stretched: null };
}
