/*
 * Stores a pregnancy log that ends now and returns the function that takes it back.
 */
import type { PregnancyLogData } from '@/data/entry/entry';
import { createEntry, deleteEntry } from '@/data/records/entries';
import type { Undo } from '@/data/records/undo';
import type { Database } from '@/platform/database/database-types';

/** Logs what has just ended, having `lasted` so many milliseconds. */
export async function addLog(
  db: Database,
  babyId: string,
  data: PregnancyLogData,
  lasted = 0,
): Promise<Undo> {
  const endedAt = new Date();
  // With 60000 it began a minute ago; with the default of 0 it begins and ends at the same moment.
  const startedAt = new Date(endedAt.getTime() - lasted);
  const id = await createEntry(db, { babyId, kind: 'pregnancy', startedAt, endedAt, data });
  // Deletes through the database handed over at the undo, not the one that wrote the entry.
  return (tx) => deleteEntry(tx, id);
}
