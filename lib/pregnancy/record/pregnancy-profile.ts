import { hasPregnancy, isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import { getBaby } from '@/data/records/babies';
import type { Baby, PregnancyRecord } from '@/data/records/baby';
import type { Database } from '@/platform/database/database-types';

export type PregnancyProfile = Baby & { pregnancy: PregnancyRecord };

/** An `open` pregnancy is expected or born: the tools serve both. */
const STAGES = {
  open: hasPregnancy,
  expected: isExpecting,
  born: (record: PregnancyRecord) => hasPregnancy(record) && !isExpecting(record),
  closed: (record: PregnancyRecord) => !hasPregnancy(record),
};

export type Stage = keyof typeof STAGES;

export function isAtStage(baby: Baby | null | undefined, stage: Stage): baby is PregnancyProfile {
  return Boolean(baby?.pregnancy && STAGES[stage](baby.pregnancy));
}

/** For inside a `write`: none when the profile was deleted, or has left that stage, since the screen was drawn. */
export async function findPregnancy(
  db: Database,
  babyId: string,
  stage: Stage = 'open',
): Promise<PregnancyProfile | null> {
  const baby = await getBaby(db, babyId);
  return isAtStage(baby, stage) ? baby : null;
}
