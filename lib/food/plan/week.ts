import { addDaysTo, parseDay, toDay } from '@/data/time/calendar-day';
import { daysSinceMonday } from '@/data/time/dates';

const DAY_FORM = /^\d{4}-\d{2}-\d{2}$/;

/** Stored days, Monday to Sunday. */
export type Week = readonly [string, string, string, string, string, string, string];

/** The week of the date, moved by `offset` weeks. */
export function weekDays(date: Date, offset = 0): Week {
  const toMonday = 7 * offset - daysSinceMonday(date);
  const day = (index: number) => toDay(addDaysTo(date, toMonday + index));
  return [day(0), day(1), day(2), day(3), day(4), day(5), day(6)];
}

/** For a day that comes in a link: none unless the calendar has it. */
export function realDay(text: string | undefined): string | null {
  return text && DAY_FORM.test(text) && toDay(parseDay(text)) === text ? text : null;
}
