import { getEntry, updateEntry } from '@/data/records/entries';
import type { Undo } from '@/data/records/undo';
import type { Database } from '@/platform/database/database-types';

/** Changes nothing else of the month's entry, and neither does its Undo. None when the entry is gone. */
export async function setCover(
  db: Database,
  entryId: string,
  cover: string | undefined,
): Promise<Undo | null> {
  const entry = await getEntry(db, entryId, 'firsts');
  if (!entry) return null;
  await updateEntry(db, entryId, { data: { ...entry.data, cover } });
  return async (tx) => void (await setCover(tx, entryId, entry.data.cover));
}
