import { dueDateOf, gestationalAge } from '@/data/pregnancy/pregnancy-calendar';
import type { PregnancyRecord } from '@/data/records/baby';
import { PRETERM_WEEKS } from '@/food/baby-age';

import { risksOf } from '../risks/risks-of';

/** Those that the text of "Go straight away if…" names: nobody with one of them waits for a pattern. */
const RISKS = ['multiple', 'placentaPrevia', 'previousCesarean'];

/** Whether any contractions are a reason to go in. */
export function goesAtOnce(record: PregnancyRecord, now: Date): boolean {
  const { weeks } = gestationalAge(dueDateOf(record), now);
  return weeks < PRETERM_WEEKS || risksOf(record).some((risk) => RISKS.includes(risk));
}
