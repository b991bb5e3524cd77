import { dueDateOf, gestationalAge } from '@/data/pregnancy/pregnancy-calendar';
import type { PregnancyRecord } from '@/data/records/baby';

const DAYS_OF_A_MOMENT = 7;

export interface PregnancyMoment {
  /** Also the name of its texts. */
  id: string;
  /** The day of the pregnancy on which it begins. */
  day: number;
  /** The week that its card shows. */
  week: number | null;
}

export const PREGNANCY_MOMENTS = [
  { id: 'trimester2', day: 98, week: 14 },
  { id: 'halfway', day: 140, week: 20 },
  { id: 'trimester3', day: 196, week: 28 },
  { id: 'countdown30', day: 250, week: null },
  { id: 'term', day: 259, week: 37 },
  { id: 'due', day: 280, week: 40 },
] as const satisfies readonly PregnancyMoment[];

export function pregnancyMoment(pregnancy: PregnancyRecord, now: Date): PregnancyMoment | null {
  const { totalDays } = gestationalAge(dueDateOf(pregnancy), now);
  return PREGNANCY_MOMENTS.find(({ day }) => totalDays >= day && totalDays < day + DAYS_OF_A_MOMENT) ?? null;
}
