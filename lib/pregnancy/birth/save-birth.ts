import { dueDateOf } from '@/data/pregnancy/pregnancy-calendar';
import { siblingId } from '@/data/pregnancy/siblings';
import { babyDeletedAt, type BabyDetails, createBaby, deleteBaby, reviveBaby } from '@/data/records/babies';
import { saveBabyDetails } from '@/data/records/save-baby-details';
import { timestamp } from '@/data/records/stored-values';
import type { Undo } from '@/data/records/undo';
import { pretermWeeksAt } from '@/food/baby-age';
import type { Database } from '@/platform/database/database-types';

import { changePregnancy } from '../record/change-pregnancy';
import { findPregnancy } from '../record/pregnancy-profile';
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
  newborns: readonly Newborn[],
): Promise<Undo | null> {
  const expected = await findPregnancy(db, babyId, 'expected');
  if (!expected || newborns.length === 0) return null;
  const gestationWeeks = pretermWeeksAt(dueDateOf(expected.pregnancy), time);

  const undos = [await changePregnancy(db, babyId, () => ({ bornAt: timestamp(time) }))];
  for (const [index, newborn] of newborns.entries()) {
    const details = {
      id: index === 0 ? babyId : siblingId(babyId, index + 1),
      familyId: expected.familyId,
      name: newborn.name,
      sex: sexOf(newborn.sex),
      birthDate: time,
      gestationWeeks,
    };
    if (index > 0) undos.push(await openProfile(db, details));
    undos.push(await saveBabyDetails(db, details, measuresOf(newborn)));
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

/** Makes the profile, or brings it back; none when it is there. */
async function openProfile(db: Database, details: BabyDetails): Promise<Undo | null> {
  const { id } = details;
  const deletedAt = await babyDeletedAt(db, id);
  if (deletedAt === null) return null;
  await (deletedAt ? reviveBaby(db, id) : createBaby(db, details));
  return async (tx) => void (await deleteBaby(tx, id));
}
