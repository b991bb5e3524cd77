import { useBaby } from '@/data/diary/data-context';
import { useLiveQuery } from '@/data/diary/live-query';
import type { Entry } from '@/data/entry/entry';
import { listEntriesBetween } from '@/data/records/entries';
import { addDays, MINUTE } from '@/data/time/dates';
import type { Database } from '@/platform/database/database-types';
import { useThemeContext } from '@/ui/theme/theme-context';

import { predictNextSleep, type SleepPrediction } from './predict-next-sleep';

const READ_AGAIN = 5 * MINUTE;

/** What a prediction is made of. */
export function listRecentSleeps(db: Database, babyId: string): Promise<Entry<'sleep'>[]> {
  // Up to the real time: the minute that a screen shows may have begun before the sleep that has just been logged.
  const now = new Date();
  return listEntriesBetween(db, babyId, addDays(now, -15), new Date(now.getTime() + 1), ['sleep']);
}

/** Of whose the screen is; undefined until its sleeps are read. */
export function useNextSleep(now: number): SleepPrediction | null | undefined {
  const { id } = useBaby();
  const { nightHours } = useThemeContext();
  const sleeps = useLiveQuery((db) => listRecentSleeps(db, id), [id, Math.floor(now / READ_AGAIN)]);
  return sleeps && predictNextSleep(sleeps, now, nightHours);
}
