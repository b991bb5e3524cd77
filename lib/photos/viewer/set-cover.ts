/*
 * Makes a photo the cover of its entry and hands back what undoes the change.
 */
import { changeEntry } from '@/data/records/change-entry';
import { getEntry } from '@/data/records/entries';
import type { Undo } from '@/data/records/undo';
import type { Database } from '@/platform/database/database-types';

/** None when the month's entry is gone. */
export async function setCover(db: Database, entryId: string, cover: string): Promise<Undo | null> {
  const entry = await getEntry(db, entryId, 'firsts');
  // The other fields of `data` are copied along, so only `cover` differs.
  return entry && changeEntry(db, entryId, { data: { ...entry.data, cover } });
}
