import type { Database } from '@/platform/database/database-types';

import type { GrowthData } from '../entry/entry';
import { type BabyDetails, getBaby, updateBaby } from './babies';
import { changeEntry } from './change-entry';
import { deleteEntry, getEntry, importEntries, restoreEntry, updateEntry } from './entries';
import { takeBack } from './take-back';
import type { Undo } from './undo';
import { uuidFromKey } from './uuid-from-key';

/**
 * The one way to say when a child was born, with all else that is known of it. What was measured at the birth goes where
 * the birth goes, with what is `measured` now.
 */
export async function saveBabyDetails(
  db: Database,
  details: BabyDetails,
  measured: GrowthData = {},
): Promise<Undo> {
  const { id, birthDate } = details;
  const before = await getBaby(db, id);
  await updateBaby(db, details);
  const after = await getBaby(db, id);
  const moved = before?.birthDate.getTime() !== birthDate.getTime();
  const isNew = Object.keys(measured).length > 0;
  const undoMeasures = moved || isNew ? await saveBirthMeasures(db, id, birthDate, measured) : null;

  return async (tx) => {
    await undoMeasures?.(tx);
    const undone = takeBack(before, after, await getBaby(tx, id));
    if (undone) await updateBaby(tx, undone);
  };
}

/** They have an id of their own, by which two phones that save the same birth make one entry. */
async function saveBirthMeasures(
  db: Database,
  babyId: string,
  time: Date,
  data: GrowthData,
): Promise<Undo | null> {
  const id = uuidFromKey(`birth-measures:${babyId}`);
  const before = await getEntry(db, id, 'growth');
  if (!before && Object.keys(data).length === 0) return null;
  const measures = { startedAt: time, endedAt: time, data: { ...before?.data, ...data } };
  if (before) return changeEntry(db, id, measures);
  if ((await importEntries(db, babyId, [{ id, kind: 'growth', ...measures }])) === 0) {
    await restoreEntry(db, id);
    await updateEntry(db, id, measures);
  }
  return (tx) => deleteEntry(tx, id);
}
