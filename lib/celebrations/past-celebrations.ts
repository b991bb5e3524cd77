import { addDays, monthiversary, startOfDay } from '@/data/time/dates';

/** The last month-day and the last birthday that are celebrated. */
export const MONTHS_MAX = 11;
export const YEARS_MAX = 5;
export const CELEBRATED_DAYS: readonly number[] = [100, 1000];

export interface PastCelebration {
  kind: 'month' | 'year' | 'days';
  /** The day of the birth is day 0. */
  value: number;
  /** The start of its day. */
  date: Date;
}

/** What is celebrated so many months after the birth, if anything. */
export function celebrationForMonth(months: number): { kind: 'month' | 'year'; value: number } | null {
  if (months % 12 === 0 && months / 12 <= YEARS_MAX) return { kind: 'year', value: months / 12 };
  return months <= MONTHS_MAX ? { kind: 'month', value: months } : null;
}

/** Newest first, today's among them. */
export function pastCelebrations(birth: Date, now: Date): PastCelebration[] {
  const monthDays = Array.from({ length: 12 * YEARS_MAX }, (_, index) => index + 1).flatMap((months) => {
    const celebration = celebrationForMonth(months);
    return celebration ? { ...celebration, date: monthiversary(birth, months) } : [];
  });
  const day = (value: number): PastCelebration => ({
    kind: 'days',
    value,
    date: addDays(startOfDay(birth), value),
  });
  const reached = [...monthDays, ...CELEBRATED_DAYS.map(day)].filter(({ date }) => date <= now);
  return [...reached.sort((a, b) => b.date.getTime() - a.date.getTime()), day(0)];
}
