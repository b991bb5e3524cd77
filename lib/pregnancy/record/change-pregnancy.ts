import { dueDateOf } from '@/data/pregnancy/pregnancy-calendar';
import { getBaby, updateBaby, updateBabyPregnancy } from '@/data/records/babies';
import type { Baby, PregnancyRecord } from '@/data/records/baby';
import { takeBack } from '@/data/records/take-back';
import type { Undo } from '@/data/records/undo';
import type { Database } from '@/platform/database/database-types';

import { findPregnancy, isAtStage, type PregnancyProfile, type Stage } from './pregnancy-profile';

/** Gives the fields to set, worked out from the record as it is stored. One that is undefined is removed. */
export type RecordChange = (stored: PregnancyRecord) => Partial<PregnancyRecord>;

export interface ChangeOptions {
  /** Where the pregnancy has to stand for the change to make sense. */
  stage?: Stage;
  /** What changes on the profile along with the record. */
  profile?: Partial<Pick<Baby, 'name' | 'sex' | 'birthDate' | 'gestationWeeks'>>;
}

/**
 * The one way to change a record; for inside a `write`. Two people tick away at it on two phones, so nothing is ever
 * written from a screen's copy. Gives none, and changes nothing, when the profile was closed or deleted meanwhile.
 */
export async function changePregnancy(
  db: Database,
  babyId: string,
  change: RecordChange,
  { stage, profile }: ChangeOptions = {},
): Promise<Undo | null> {
  const before = await findPregnancy(db, babyId, stage);
  if (!before) return null;
  await store(db, { ...before, ...profile, pregnancy: { ...before.pregnancy, ...change(before.pregnancy) } });
  const after = await getBaby(db, babyId);

  return async (tx) => {
    const undone = takeBack(before, after, await getBaby(tx, babyId));
    // What is still closed without this change was closed by somebody else.
    if (isAtStage(undone, 'open')) await store(tx, undone);
  };
}

/** Until the birth the due date stands for the birth date. */
async function store(db: Database, baby: PregnancyProfile): Promise<void> {
  const birthDate = baby.pregnancy.bornAt ? baby.birthDate : dueDateOf(baby.pregnancy);
  await updateBaby(db, baby);
  await updateBabyPregnancy(db, baby.id, baby.pregnancy, birthDate);
}
