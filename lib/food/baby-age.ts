import { TERM_WEEKS, weeksAtBirth } from '@/data/pregnancy/pregnancy-calendar';
import { addDays, ageParts, calendarDaysBetween, DAY } from '@/data/time/dates';

/** A baby born in fewer weeks is preterm, and gets a corrected age. */
export const PRETERM_WEEKS = 37;
/** By this real age a preterm baby has caught up. */
const CORRECT_UNTIL_MONTHS = 24;
/** The age from which solid food is offered at all. */
export const COMPLEMENTARY_START_MONTHS = 6;

/** The mean month, in milliseconds. */
const MONTH = 30.4375 * DAY;

export type TextureStage = 'milkOnly' | 'start' | 'lumps' | 'family';

/** The weeks that a profile keeps: those of a preterm baby. */
export function pretermWeeksAt(due: Date, birth: Date): number | null {
  const weeks = weeksAtBirth(due, birth);
  return weeks < PRETERM_WEEKS ? weeks : null;
}

/** The day on which a preterm baby would have been born at term; none where no correction applies. */
export function correctedBirthDate(birth: Date, weeks: number | null, now: Date = new Date()): Date | null {
  if (!weeks || weeks >= PRETERM_WEEKS || ageParts(birth, now).months >= CORRECT_UNTIL_MONTHS) return null;
  return addDays(birth, (TERM_WEEKS - weeks) * 7);
}

/** The same for a text: none until that day has come, since the corrected age begins with it. */
export function correctedAgeSince(birth: Date, weeks: number | null, now: Date): Date | null {
  const term = correctedBirthDate(birth, weeks, now);
  return term && calendarDaysBetween(term, now) >= 0 ? term : null;
}

/** The age that every rule goes by, in whole months: who turns six months today may eat today. */
export function babyAgeMonths(birth: Date, weeks: number | null, now: Date = new Date()): number {
  return ageParts(correctedBirthDate(birth, weeks, now) ?? birth, now).months;
}

/** The same for growth curves, which go on between the months. */
export function exactAgeMonths(birth: Date, weeks: number | null, now: Date): number {
  const since = correctedBirthDate(birth, weeks, now) ?? birth;
  return Math.max(0, (now.getTime() - since.getTime()) / MONTH);
}

export function textureStage(age: number): TextureStage {
  if (age < COMPLEMENTARY_START_MONTHS) return 'milkOnly';
  if (age < 8) return 'start';
  return age < 12 ? 'lumps' : 'family';
}
