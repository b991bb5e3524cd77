import type { Entry } from '@/data/entry/entry';
import { listEntriesOfKinds, listToothEntries } from '@/data/records/entries';
import type { Database } from '@/platform/database/database-types';

/** All that the health calendar depends on: the health entries, newest first, and the teeth. */
export async function listHealthHistory(db: Database, babyId: string): Promise<Entry[]> {
  return [...(await listEntriesOfKinds(db, babyId, ['health'])), ...(await listToothEntries(db, babyId))];
}
