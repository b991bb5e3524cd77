import type { GrowthData } from '@/data/entry/entry';
import { dueDateOf, weeksAtBirth } from '@/data/pregnancy/pregnancy-calendar';
import {
  babyDeletedAt,
  type BabyDetails,
  createBaby,
  deleteBaby,
  getBaby,
  reviveBaby,
  updateBaby,
} from '@/data/records/babies';
import { deleteEntry, getEntry, importEntries, restoreEntry, updateEntry } from '@/data/records/entries';
import { timestamp } from '@/data/records/stored-values';
import type { Undo } from '@/data/records/undo';
import { uuidFromKey } from '@/data/records/uuid-from-key';
import { PRETERM_WEEKS } from '@/food/baby-age';
import type { Database } from '@/platform/database/database-types';

import { changePregnancy } from '../record/change-pregnancy';
import { findPregnancy } from '../record/pregnancy-profile';
import { takeBack } from '../record/take-back';
import { sexOf } from '../setup/pregnancy-draft';
import { measuresOf, type Newborn } from './birth-draft';

/**
 * Turns the pregnancy into the first baby, and gives each sibling a profile; none when it is no longer expected.
 * The same birth may be saved again, after going back or on another phone, so all ids follow from the pregnancy's.
 */
export async function saveBirth(
  db: Database,
  babyId: string,
  time: Date,
  [first, ...siblings]: readonly Newborn[],
): Promise<Undo | null> {
  const expected = await findPregnancy(db, babyId, 'expected');
  if (!expected || !first) return null;
  const { familyId } = expected;
  const weeks = weeksAtBirth(dueDateOf(expected.pregnancy), time);
  const detailsOf = ({ name, sex }: Newborn) => ({
    name,
    sex: sexOf(sex),
    birthDate: time,
    gestationWeeks: weeks < PRETERM_WEEKS ? weeks : null,
  });

  const undos = [
    await changePregnancy(db, babyId, () => ({ bornAt: timestamp(time) }), { profile: detailsOf(first) }),
    await saveMeasures(db, babyId, time, measuresOf(first)),
  ];
  for (const [index, sibling] of siblings.entries()) {
    const id = uuidFromKey(`sibling:${babyId}:${index + 2}`);
    undos.push(await saveSibling(db, { id, familyId, ...detailsOf(sibling) }));
    undos.push(await saveMeasures(db, id, time, measuresOf(sibling)));
  }

  return async (tx) => {
    for (const undo of [...undos].reverse()) await undo?.(tx);
  };
}

/** For a birth that was saved by mistake. Siblings, and all that was logged since, stay. */
export function backToPregnancy(db: Database, babyId: string): Promise<Undo | null> {
  return changePregnancy(db, babyId, () => ({ bornAt: undefined }), {
    stage: 'born',
    profile: { gestationWeeks: null },
  });
}

async function saveSibling(db: Database, details: BabyDetails): Promise<Undo> {
  const { id } = details;
  const before = await getBaby(db, id);
  const deletedAt = await babyDeletedAt(db, id);
  if (deletedAt) await reviveBaby(db, id);
  await (deletedAt === undefined ? createBaby(db, details) : updateBaby(db, details));
  const after = await getBaby(db, id);

  return async (tx) => {
    const undone = before && takeBack(before, after, await getBaby(tx, id));
    if (undone) await updateBaby(tx, undone);
    else await deleteBaby(tx, id);
  };
}

async function saveMeasures(
  db: Database,
  babyId: string,
  time: Date,
  data: GrowthData,
): Promise<Undo | null> {
  if (Object.keys(data).length === 0) return null;
  const id = uuidFromKey(`birth-measures:${babyId}`);
  const before = await getEntry(db, id, 'growth');
  const measured = { startedAt: time, endedAt: time, data: { ...before?.data, ...data } };
  if ((await importEntries(db, babyId, [{ id, kind: 'growth', ...measured }])) === 0) {
    await restoreEntry(db, id);
    await updateEntry(db, id, measured);
  }
  return (tx) => (before ? updateEntry(tx, id, before) : deleteEntry(tx, id));
}
