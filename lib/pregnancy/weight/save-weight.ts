import type { PregnancyRecord } from '@/data/records/baby';
import type { Undo } from '@/data/records/undo';
import { roundToTenth } from '@/data/values/statistics';
import type { Database } from '@/platform/database/database-types';

import { addLog } from '../entries/add-log';
import { changePregnancy } from '../record/change-pregnancy';
import { findPregnancy } from '../record/pregnancy-profile';

/** What the user has entered. 0 is not given, and so is a field of the record that they left alone. */
export interface WeightDraft {
  todayKg: number;
  beforeKg: number;
  heightCm: number;
}

export const ADULT_KG = { min: 25, max: 350 };
export const ADULT_CM = { min: 100, max: 250 };
/** What the way through pounds and back may add or lose. */
const SAME_WITHIN_KG = 0.01;

export function weightFaults({ todayKg, beforeKg, heightCm }: WeightDraft) {
  const outside = (amount: number, { min, max }: typeof ADULT_KG) =>
    amount > 0 && (roundToTenth(amount) < min || roundToTenth(amount) > max);
  return {
    today: outside(todayKg, ADULT_KG),
    before: outside(beforeKg, ADULT_KG),
    height: outside(heightCm, ADULT_CM),
  };
}

/** The Undo of a weighing leaves what was changed on the record along with it. None when there was nothing to store. */
export async function saveWeight(db: Database, babyId: string, draft: WeightDraft): Promise<Undo | null> {
  const baby = await findPregnancy(db, babyId);
  if (!baby) return null;
  const base = changedBase(draft, baby.pregnancy);
  const undoBase = Object.keys(base).length > 0 ? await changePregnancy(db, babyId, () => base) : null;
  return draft.todayKg > 0
    ? addLog(db, babyId, { type: 'weight', kg: roundToTenth(draft.todayKg) })
    : undoBase;
}

export function isWorthSaving(draft: WeightDraft, stored: PregnancyRecord): boolean {
  return draft.todayKg > 0 || Object.keys(changedBase(draft, stored)).length > 0;
}

function changedBase({ beforeKg, heightCm }: WeightDraft, stored: PregnancyRecord): Partial<PregnancyRecord> {
  const otherWeight = Math.abs(beforeKg - (stored.prePregnancyKg ?? 0)) > SAME_WITHIN_KG;
  return {
    ...(beforeKg > 0 && otherWeight && { prePregnancyKg: beforeKg }),
    ...(heightCm > 0 && heightCm !== stored.heightCm && { heightCm }),
  };
}
