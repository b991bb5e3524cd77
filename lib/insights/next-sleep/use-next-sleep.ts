import { useData } from '@/data/diary/data-context';
import { useLiveQuery } from '@/data/diary/live-query';
import type { Entry } from '@/data/entry/entry';
import { listEntriesBetween } from '@/data/records/entries';
import { addDays, MINUTE } from '@/data/time/dates';
import type { Database } from '@/platform/database/database-types';
import { useThemeContext } from '@/ui/theme/theme-context';

import { predictNextSleep, type SleepPrediction } from './predict-next-sleep';

const READ_AGAIN = 5 * MINUTE;

/** What a prediction is made of. */
function listRecentSleeps(db: Database, babyId: string, now: number): Promise<Entry<'sleep'>[]> {
  return listEntriesBetween(db, babyId, addDays(new Date(now), -15), new Date(now + 1), ['sleep']);
}

/** Of the active baby; undefined until its sleeps are read. */
export function useNextSleep(now: number): SleepPrediction | null | undefined {
  const babyId = useData().activeBaby?.id ?? '';
  const { nightHours } = useThemeContext();
  // Up to the real time: `now` may be the start of the minute in which a sleep has just been logged.
  const sleeps = useLiveQuery(
    (db) => listRecentSleeps(db, babyId, Date.now()),
    [babyId, Math.floor(now / READ_AGAIN)],
  );
  return sleeps && predictNextSleep(sleeps, now, nightHours);
}
