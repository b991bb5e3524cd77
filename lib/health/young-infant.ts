import { addMonthsTo } from '@/health/calendar/add-months';

/** From this temperature on it is a fever. */
export const FEVER_C = 38;

const YOUNG_INFANT_MONTHS = 3;

/** So young that fever and fever medicines are for a doctor to judge. */
export function isYoungInfant(birthDate: Date, now: number = Date.now()): boolean {
  return addMonthsTo(birthDate, YOUNG_INFANT_MONTHS).getTime() > now;
}
