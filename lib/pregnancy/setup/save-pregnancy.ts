import { dueDateOf } from '@/data/pregnancy/pregnancy-calendar';
import { createBaby, getBaby } from '@/data/records/babies';
import type { Baby, PregnancyRecord } from '@/data/records/baby';
import { timestamp } from '@/data/records/stored-values';
import type { Undo } from '@/data/records/undo';
import { sameValue } from '@/data/values/same-value';
import { withChanges } from '@/data/values/with-changes';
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

/** Changes what isn't as it was in the `untouched` form. */
export async function editPregnancy(
  db: Database,
  babyId: string,
  values: PregnancyFormValues,
  untouched: PregnancyFormValues,
): Promise<Undo | null> {
  const { name, sex } = withChanges((await getBaby(db, babyId)) ?? values, untouched, values);
  const [before, after] = [partsOf(untouched.pregnancy), partsOf(values.pregnancy)];
  const changed = after.filter((part, index) => !sameValue(part, before[index]));
  return changePregnancy(db, babyId, () => Object.assign({}, ...changed), {
    stage: 'expected',
    profile: { name, sex },
  });
}

/** The due date says nothing without what it was worked out from. */
function partsOf({ babies, sexes, ...dating }: PregnancyRecord): Partial<PregnancyRecord>[] {
  return [dating, { babies, sexes }];
}
