/*
 * Reads the entries of three kinds with a single query and sorts them into one list per kind.
 */
import type { Entry } from '@/data/entry/entry';
import { listEntriesOfKinds } from '@/data/records/entries';
import type { Database } from '@/platform/database/database-types';

/** What the tiles of the child tab are made of, each newest first. */
export interface ChildDiary {
  growth: Entry<'growth'>[];
  firsts: Entry<'firsts'>[];
  health: Entry<'health'>[];
}

export async function readChildDiary(db: Database, babyId: string): Promise<ChildDiary> {
  // `filter` keeps the order, so each list is newest first just as long as this query returns its
  // entries that way.
  const entries = await listEntriesOfKinds(db, babyId, ['growth', 'firsts', 'health']);
  return {
    growth: entries.filter((entry) => entry.kind === 'growth'),
    firsts: entries.filter((entry) => entry.kind === 'firsts'),
    health: entries.filter((entry) => entry.kind === 'health'),
  };
}
