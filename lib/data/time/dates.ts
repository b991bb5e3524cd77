export const MINUTE = 60_000;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

/** Up to here a time counts as now: the clocks of a family's phones are never quite the same. */
export function latestNow(now: number = Date.now()): Date {
  return new Date(now + MINUTE);
}

export function later(a: Date, b: Date): Date {
  return a > b ? a : b;
}

export function justAfter(time: Date): Date {
  return new Date(time.getTime() + 1);
}

export function startOfDay(date: Date): Date {
  return new Date(date.getFullYear(), date.getMonth(), date.getDate());
}

/**
 * The same clock time `days` calendar days later. From the start of a day it gives the start of the other day,
 * also where clocks change at midnight and that day begins at one.
 */
export function addDays(date: Date, days: number): Date {
  const moved = new Date(date);
  moved.setDate(moved.getDate() + days);
  return date.getTime() === startOfDay(date).getTime() ? startOfDay(moved) : moved;
}

/** 0 on a Monday, with which every week of the app begins. */
export function daysSinceMonday(date: Date): number {
  return (date.getDay() + 6) % 7;
}

export function isSameDay(a: Date, b: Date): boolean {
  return startOfDay(a).getTime() === startOfDay(b).getTime();
}

/** Groups entries in memory only; stored days are written by `toDay`. */
export function dayKey(date: Date): string {
  return `${date.getFullYear()}-${date.getMonth() + 1}-${date.getDate()}`;
}

/** Calendar days from one date to another, whatever the clocks did in between. */
export function calendarDaysBetween(from: Date, to: Date): number {
  return Math.round((utcDay(to) - utcDay(from)) / DAY);
}

function utcDay(date: Date): number {
  return Date.UTC(date.getFullYear(), date.getMonth(), date.getDate());
}

export interface AgeParts {
  months: number;
  days: number;
}

/** Whole calendar months, and the days since the last month-day. */
export function ageParts(birth: Date, at: Date = new Date()): AgeParts {
  const monthsApart = (at.getFullYear() - birth.getFullYear()) * 12 + at.getMonth() - birth.getMonth();
  const months = Math.max(0, at.getDate() < birth.getDate() ? monthsApart - 1 : monthsApart);
  const monthDay = new Date(birth.getFullYear(), birth.getMonth() + months, birth.getDate());
  return { months, days: Math.max(0, calendarDaysBetween(monthDay, at)) };
}

/** The start of the day so many months after a birth; the last of a month that is too short for it. */
export function monthiversary(birth: Date, months: number): Date {
  const [year, month] = [birth.getFullYear(), birth.getMonth() + months];
  const lastDay = new Date(year, month + 1, 0).getDate();
  return new Date(year, month, Math.min(birth.getDate(), lastDay));
}

/** What a clock without seconds shows. */
export function startOfMinute(time: Date | number): number {
  return Math.floor(Number(time) / MINUTE) * MINUTE;
}

/** From one time to another as a clock shows the two, for a length that stands beside them. */
export function secondsByClock(from: Date, to: Date): number {
  const shown = startOfMinute(to) - startOfMinute(from);
  return (shown || to.getTime() - from.getTime()) / 1000;
}

export function twoDigits(value: number): string {
  return String(value).padStart(2, '0');
}
