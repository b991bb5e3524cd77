import type { Database } from '@/platform/database/database-types';

import { withSurroundings } from '../entry/covered-days';
import type { AnyKind, Entry } from '../entry/entry';
import { listEntriesBetween } from './entries';

/** The entries between two times, and those around them that tell which of it was logged; newest first. */
export function listForAverages(
  db: Database,
  babyId: string,
  from: Date,
  to: Date,
  kinds?: readonly AnyKind[],
): Promise<Entry[]> {
  const around = withSurroundings({ from, to });
  return listEntriesBetween(db, babyId, around.from, around.to, kinds);
}
