import { addDays, calendarDaysBetween, startOfDay } from '../time/dates';
import type { ActivityKind, Entry } from './entry';

/** What is logged every day: the diary begins with the first of these. */
export const DAILY_KINDS = ['sleep', 'feed', 'diaper', 'pump'] as const satisfies readonly ActivityKind[];

export interface CoveredDays {
  from: Date;
  to: Date;
  days: number;
}

/** None before the first daily entry. What lies before the birth doesn't count. */
export function diaryBegins(entries: readonly Entry[], birthDate?: Date): Date | null {
  const first = entries
    .filter(({ kind }) => DAILY_KINDS.some((daily) => daily === kind))
    .reduce((least, { startedAt }) => Math.min(least, startedAt.getTime()), Infinity);
  if (first === Infinity) return null;
  return new Date(birthDate ? Math.max(first, startOfDay(birthDate).getTime()) : first);
}

/**
 * The last days up to `to` of which a diary that began then can tell, for whatever is given per day. Only whole ones,
 * each with every hour of the clock, since half a day may be all night; none until the first is over.
 */
export function coveredDays(begins: Date | null, to: Date, most = Infinity): CoveredDays | null {
  if (!begins) return null;
  const apart = calendarDaysBetween(begins, to);
  const days = Math.min(most, addDays(to, -apart) < begins ? apart - 1 : apart);
  return days > 0 ? { from: addDays(to, -days), to, days } : null;
}
