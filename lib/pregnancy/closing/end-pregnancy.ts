import { deleteBaby, restoreBaby } from '@/data/records/babies';
import { cancelWipe, scheduleWipe } from '@/data/records/pending-wipe';
import { timestamp } from '@/data/records/stored-values';
import type { Undo } from '@/data/records/undo';
import type { Database } from '@/platform/database/database-types';

import { changePregnancy } from '../record/change-pregnancy';
import { findPregnancy } from '../record/pregnancy-profile';

/** After a loss: the profile is put out of sight, and keeps all it holds. None when it is no longer expected. */
export function closePregnancy(db: Database, babyId: string): Promise<Undo | null> {
  return changePregnancy(db, babyId, () => ({ closedAt: timestamp() }), { stage: 'expected' });
}

/** Never a child that is born, whose whole diary would go with it: then it gives none. */
export async function deletePregnancy(
  db: Database,
  id: string,
  stage: 'expected' | 'closed',
): Promise<Undo | null> {
  if (!(await findPregnancy(db, id, stage))) return null;
  const deletedAt = await deleteBaby(db, id);
  await scheduleWipe(db, { id, deletedAt });
  return async (tx) => {
    await cancelWipe();
    await restoreBaby(tx, id, deletedAt);
  };
}
