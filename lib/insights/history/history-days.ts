import { dateAtGestation, dueDateOf, isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import type { Baby } from '@/data/records/baby';
import { addDays, ageParts, calendarDaysBetween, daysSinceMonday, startOfDay } from '@/data/time/dates';

/** The days that can be chosen, and the one that is: each as the time of its start. */
export interface HistoryDays {
  firstDay: number;
  today: number;
  selected: number;
}

export type Ago =
  | { key: 'time.today' | 'time.yesterday' | 'history.ago.thisWeek' | 'history.ago.lastWeek'; count?: never }
  | { key: 'history.ago.weeks' | 'history.ago.months' | 'history.ago.years'; count: number };

/** For a profile that has not begun yet. */
const DAYS_WITHOUT_START = 14;

export function daysLater(day: number, days: number): number {
  return addDays(new Date(day), days).getTime();
}

/** The day of the birth, or the one from which a pregnancy is counted. */
export function firstDayOf({ birthDate, pregnancy }: Baby, today: number): number {
  const anchor = pregnancy && isExpecting(pregnancy) ? dateAtGestation(dueDateOf(pregnancy), 0) : birthDate;
  const day = startOfDay(anchor).getTime();
  return day <= today ? day : daysLater(today, 1 - DAYS_WITHOUT_START);
}

export function mondayOf(day: number): number {
  return daysLater(day, -daysSinceMonday(new Date(day)));
}

export function agoOf(day: number, today: number): Ago {
  const days = calendarDaysBetween(new Date(day), new Date(today));
  if (days === 0) return { key: 'time.today' };
  if (days === 1) return { key: 'time.yesterday' };

  const weeks = calendarDaysBetween(new Date(mondayOf(day)), new Date(mondayOf(today))) / 7;
  if (weeks <= 0) return { key: 'history.ago.thisWeek' };
  if (weeks === 1) return { key: 'history.ago.lastWeek' };

  const { months } = ageParts(new Date(day), new Date(today));
  if (months < 1) return { key: 'history.ago.weeks', count: weeks };
  if (months < 12) return { key: 'history.ago.months', count: months };
  return { key: 'history.ago.years', count: Math.floor(months / 12) };
}
