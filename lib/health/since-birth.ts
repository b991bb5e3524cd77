import type { ActivityKind, Entry } from '@/data/entry/entry';
import type { Baby } from '@/data/records/baby';
import { listEntriesBetween } from '@/data/records/entries';
import { latestNow, startOfDay } from '@/data/time/dates';
import type { Database } from '@/platform/database/database-types';

/**
 * All that was logged of a kind, newest first. From the midnight before the birth: a picked birth date is noon, and
 * the birth weight may be from that morning.
 */
export function listSinceBirth<Kind extends ActivityKind>(
  db: Database,
  baby: Pick<Baby, 'id' | 'birthDate'>,
  kind: Kind,
): Promise<Entry<Kind>[]> {
  return listEntriesBetween(db, baby.id, startOfDay(baby.birthDate), latestNow(), [kind]);
}
