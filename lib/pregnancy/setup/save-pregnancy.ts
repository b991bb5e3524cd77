import { dueDateOf } from '@/data/pregnancy/pregnancy-calendar';
import { createBaby } from '@/data/records/babies';
import type { Baby } from '@/data/records/baby';
import { timestamp } from '@/data/records/stored-values';
import type { Undo } from '@/data/records/undo';
import type { Database } from '@/platform/database/database-types';

import { changePregnancy } from '../record/change-pregnancy';
import type { PregnancyFormValues } from './use-pregnancy-form';

/** Only for a user who has just agreed to have health data stored: the record says that they did. */
export function createPregnancy(db: Database, { name, sex, pregnancy }: PregnancyFormValues): Promise<Baby> {
  return createBaby(db, {
    name,
    sex,
    birthDate: dueDateOf(pregnancy),
    pregnancy: { ...pregnancy, consentAt: timestamp() },
  });
}

export function editPregnancy(
  db: Database,
  babyId: string,
  { name, sex, pregnancy }: PregnancyFormValues,
): Promise<Undo | null> {
  return changePregnancy(db, babyId, () => pregnancy, { stage: 'expected', profile: { name, sex } });
}
