import type { PregnancyRecord } from '../records/baby';
import { addDaysTo, parseDay } from '../time/calendar-day';
import { calendarDaysBetween } from '../time/dates';

/** From the first day of the last period to the due date, in a 28-day cycle. */
const TERM_DAYS = 280;
export const TERM_WEEKS = TERM_DAYS / 7;

const CONCEPTION_TO_DUE_DAYS = 266;
const LAST_WEEK = 42;
export const OLDEST_DUE_DAYS = -28;
export const FURTHEST_DUE_DAYS = 294;

export interface GestationalAge {
  /** Negative once the due date has passed. */
  daysLeft: number;
  totalDays: number;
  /** Completed weeks, and the days on top of them. */
  weeks: number;
  days: number;
  /** The week in progress. */
  currentWeek: number;
  trimester: Trimester;
  progress: number;
}

export type Trimester = 1 | 2 | 3;

export function dueFromLmp(lmp: Date, cycleDays = 28): Date {
  return addDaysTo(lmp, TERM_DAYS + cycleDays - 28);
}

export function dueFromUltrasound(scanDate: Date, weeks: number, days = 0): Date {
  return addDaysTo(scanDate, TERM_DAYS - (7 * weeks + days));
}

export function dueFromIvf(transferDate: Date, embryoDays: number): Date {
  return addDaysTo(transferDate, CONCEPTION_TO_DUE_DAYS - embryoDays);
}

export function dueDateOf(record: PregnancyRecord): Date {
  return parseDay(record.dueDate);
}

export function trimesterOf(weeks: number): Trimester {
  if (weeks < 14) return 1;
  return weeks < 28 ? 2 : 3;
}

export function gestationalAge(due: Date, at: Date = new Date()): GestationalAge {
  const daysLeft = calendarDaysBetween(at, due);
  const totalDays = Math.max(0, TERM_DAYS - daysLeft);
  const weeks = Math.floor(totalDays / 7);
  return {
    daysLeft,
    totalDays,
    weeks,
    days: totalDays % 7,
    currentWeek: Math.min(weeks + 1, LAST_WEEK),
    trimester: trimesterOf(weeks),
    progress: Math.min(1, totalDays / TERM_DAYS),
  };
}

export function dateAtGestation(due: Date, weeks: number, days = 0): Date {
  return addDaysTo(due, 7 * weeks + days - TERM_DAYS);
}

/** Whether the profile is shown as a pregnancy and not as a baby. */
export function isExpecting(record: PregnancyRecord | null | undefined): boolean {
  return hasPregnancy(record) && !record?.bornAt;
}

export function hasPregnancy(record: PregnancyRecord | null | undefined): boolean {
  return Boolean(record && !isClosed(record));
}

/** One phone may have closed it while another saved the birth: that child has a diary, which nothing puts away. */
export function isClosed(record: PregnancyRecord | null | undefined): boolean {
  return Boolean(record?.closedAt && !record.bornAt);
}

/** After the birth a pregnancy stands still. */
export function pregnancyNow(record: PregnancyRecord, now: Date = new Date()): Date {
  return record.bornAt ? new Date(record.bornAt) : now;
}

export function validateDueDate(due: Date, now: Date = new Date()) {
  const days = calendarDaysBetween(now, due);
  if (days < OLDEST_DUE_DAYS) return 'pregnancy.errors.duePast';
  return days > FURTHEST_DUE_DAYS ? 'pregnancy.errors.dueFar' : null;
}

export function weeksAtBirth(due: Date, birth: Date): number {
  return Math.floor((TERM_DAYS - calendarDaysBetween(birth, due)) / 7);
}
