import { twoDigits } from './dates';

/** A calendar day is held at noon, so that no change of the clocks moves it. */
export function parseDay(text: string): Date {
  const [year = NaN, month = 1, day = 1] = text.split('-').map((part) => Number.parseInt(part, 10));
  return new Date(year, month - 1, day, 12);
}

/** The stored form of a calendar day, YYYY-MM-DD. */
export function toDay(date: Date): string {
  const month = twoDigits(date.getMonth() + 1);
  const day = twoDigits(date.getDate());
  return `${date.getFullYear()}-${month}-${day}`;
}

export function addDaysTo(date: Date, days: number): Date {
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() + days, 12);
}
