import { changeEntry } from '@/data/records/change-entry';
import { getEntry } from '@/data/records/entries';
import { timestamp } from '@/data/records/stored-values';
import type { Undo } from '@/data/records/undo';
import type { Database } from '@/platform/database/database-types';

/** Takes the whole container, whatever the baby drinks of it. Another phone may have been quicker: then nothing changes. */
export async function takeFromStash(db: Database, pumpId: string): Promise<Undo | void> {
  const pump = await getEntry(db, pumpId, 'pump');
  const stash = pump?.data.stash;
  if (!stash || stash.usedAt) return;
  return changeEntry(db, pumpId, { data: { ...pump.data, stash: { ...stash, usedAt: timestamp() } } });
}
