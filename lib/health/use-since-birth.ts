import { useLiveQuery } from '@/data/diary/live-query';
import type { ActivityKind, Entry } from '@/data/entry/entry';
import type { Baby } from '@/data/records/baby';

import { listSinceBirth } from './since-birth';

/** None without a baby, and until they are read. */
export function useSinceBirth<Kind extends ActivityKind>(
  baby: Baby | null,
  kind: Kind,
): Entry<Kind>[] | undefined {
  return useLiveQuery(async (db) => (baby ? listSinceBirth(db, baby, kind) : undefined), [baby?.id]);
}
