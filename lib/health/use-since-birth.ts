/*
 * Runs `listSinceBirth` as a live query for one kind of activity, whose type carries over to the
 * entries it returns.
 */
import { useLiveQuery } from '@/data/diary/live-query';
import type { ActivityKind, Entry } from '@/data/entry/entry';
import type { Baby } from '@/data/records/baby';

import { listSinceBirth } from './since-birth';

/** None until they are read. */
export function useSinceBirth<Kind extends ActivityKind>(baby: Baby, kind: Kind): Entry<Kind>[] | undefined {
  return useLiveQuery((db) => listSinceBirth(db, baby, kind), [baby.id]);
}
