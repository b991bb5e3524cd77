import { useLiveQuery } from '@/data/diary/live-query';
import type { Entry } from '@/data/entry/entry';
import { lastEntryOfKind, listEntriesOfDay } from '@/data/records/entries';
import { listRecentSleeps } from '@/insights/next-sleep/use-next-sleep';

/** What the tiles of the home are made of. */
export interface HomeDiary {
  lastSleep: Entry<'sleep'> | null;
  lastFeed: Entry<'feed'> | null;
  lastDiaper: Entry<'diaper'> | null;
  /** What the next one is foretold from. */
  recentSleeps: Entry<'sleep'>[];
  /** Newest first. */
  today: Entry[];
}

/**
 * Read in one go, so that a new entry is drawn everywhere at once; none until it is read. And again every `minute`: by
 * another phone's clock a sleep may have begun a little ahead.
 */
export function useHomeDiary(babyId: string, dayStart: number, minute: number): HomeDiary | undefined {
  return useLiveQuery(
    async (db) => {
      const [lastSleep, lastFeed, lastDiaper, recentSleeps, today] = await Promise.all([
        lastEntryOfKind(db, babyId, 'sleep'),
        lastEntryOfKind(db, babyId, 'feed'),
        lastEntryOfKind(db, babyId, 'diaper'),
        listRecentSleeps(db, babyId),
        listEntriesOfDay(db, babyId, new Date(dayStart)),
      ]);
      return { lastSleep, lastFeed, lastDiaper, recentSleeps, today };
    },
    [babyId, dayStart, minute],
  );
}
