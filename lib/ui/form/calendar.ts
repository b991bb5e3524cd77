import { daysSinceMonday, startOfDay } from '@/data/time/dates';

/** `month` is the index from 0 for January to 11 for December. */
export interface Month {
  year: number;
  month: number;
}

const WEEK = 7;

/** The weeks of a month, Monday first; its days stand at noon, and the cells before and after them are empty. */
export function monthGrid(year: number, month: number): (Date | null)[][] {
  const blanks = daysSinceMonday(new Date(year, month, 1));
  const days = new Date(year, month + 1, 0).getDate();
  const cell = (index: number) => {
    const day = index - blanks + 1;
    return day >= 1 && day <= days ? new Date(year, month, day, 12) : null;
  };
  return Array.from({ length: Math.ceil((blanks + days) / WEEK) }, (_, week) =>
    Array.from({ length: WEEK }, (_, column) => cell(week * WEEK + column)),
  );
}

/** Whether a day may be picked; a limit allows its whole day, and one that is absent doesn't limit. */
export function dayInRange(date: Date, minimum?: Date, maximum?: Date): boolean {
  return spanInRange(date, date, minimum, maximum);
}

export function monthInRange({ year, month }: Month, minimum?: Date, maximum?: Date): boolean {
  return spanInRange(new Date(year, month, 1), new Date(year, month + 1, 0), minimum, maximum);
}

export function yearInRange(year: number, minimum?: Date, maximum?: Date): boolean {
  return spanInRange(new Date(year, 0, 1), new Date(year, 11, 31), minimum, maximum);
}

function spanInRange(first: Date, last: Date, minimum?: Date, maximum?: Date): boolean {
  if (minimum && startOfDay(last) < startOfDay(minimum)) return false;
  return !maximum || startOfDay(first) <= startOfDay(maximum);
}

export function addMonths(year: number, month: number, months: number): Month {
  const first = new Date(year, month + months, 1);
  return { year: first.getFullYear(), month: first.getMonth() };
}

/** A time on the day of `date`, moved to the limit that it lies beyond. */
export function withTime(date: Date, hours: number, minutes: number, minimum?: Date, maximum?: Date): Date {
  const time = new Date(date.getFullYear(), date.getMonth(), date.getDate(), hours, minutes);
  return withinLimits(time, minimum, maximum);
}

/** The time itself, or the limit that it lies beyond. */
export function withinLimits(time: Date, minimum?: Date, maximum?: Date): Date {
  const notLate = maximum && time > maximum ? maximum : time;
  return minimum && notLate < minimum ? minimum : notLate;
}
