import type { Entry } from '@/data/entry/entry';
import { listEntriesBetween } from '@/data/records/entries';
import type { Database } from '@/platform/database/database-types';
import { findRunningSleep } from './timers';

/** The sleeps that touch a time, newest start first, without open ones that were left over from something. */
export async function listSleepsBetween(
  db: Database,
  babyId: string,
  from: Date,
  to: Date,
): Promise<Entry<'sleep'>[]> {
  const running = await findRunningSleep(db, babyId);
  const sleeps = await listEntriesBetween(db, babyId, from, to, ['sleep']);
  return sleeps.filter((sleep) => sleep.endedAt || sleep.id === running?.id);
}
