import { dueDateOf, gestationalAge, pregnancyNow } from '@/data/pregnancy/pregnancy-calendar';
import type { PregnancyRecord } from '@/data/records/baby';

import { risksOf } from '../risks/risks-of';

const FULL_TERM_WEEKS = 37;
/** Those whose own advice is to go in as soon as contractions start. */
const RISKS = ['multiple', 'placentaPrevia', 'previousCesarean'];

/** Whether any contractions are a reason to go in, without waiting for a pattern. */
export function goesAtOnce(record: PregnancyRecord, now: Date): boolean {
  const { weeks } = gestationalAge(dueDateOf(record), pregnancyNow(record, now));
  return weeks < FULL_TERM_WEEKS || risksOf(record).some((risk) => RISKS.includes(risk));
}
