import { getEntry, updateEntry } from '@/data/records/entries';
import { timestamp } from '@/data/records/stored-values';
import type { Undo } from '@/data/records/undo';
import type { Database } from '@/platform/database/database-types';

import { withStashUnused, withStashUsed } from './stash';

/** Takes the container out of the stash. Another phone may have been quicker: then nothing changes. */
export async function takeFromStash(db: Database, pumpId: string): Promise<Undo | void> {
  const pump = await getEntry(db, pumpId, 'pump');
  if (!pump?.data.stash || pump.data.stash.usedAt) return;
  await updateEntry(db, pumpId, { data: withStashUsed(pump.data, timestamp()) });
  return async (tx) => {
    const used = await getEntry(tx, pumpId, 'pump');
    if (used) await updateEntry(tx, pumpId, { data: withStashUnused(used.data) });
  };
}
