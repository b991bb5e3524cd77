/*
 * Finds the celebrated day that a date falls on, by the calendar of the country chosen for the
 * language, and tells whether the Christmas season is on.
 */
import { isSameDay } from '@/data/time/dates';
import type { Language } from '@/i18n/tables-types';

export type SpecialDay = 'mother' | 'father' | 'christmas';

/**
 * Months as `Date` counts them, from 0.
 */
const [MARCH, MAY, JUNE, DECEMBER] = [2, 4, 5, 11];

/** Whose days the readers of a language get. */
const COUNTRIES: Record<Language, 'Spain' | 'United States'> = {
  es: 'Spain',
  ca: 'Spain',
  en: 'United States',
};

export function specialDay(now: Date, lang: Language): SpecialDay | null {
  const year = now.getFullYear();
  const american = COUNTRIES[lang] === 'United States';
  const days: [SpecialDay, Date][] = [
    ['mother', sunday(american ? 2 : 1, MAY, year)],
    ['father', american ? sunday(3, JUNE, year) : new Date(year, MARCH, 19)],
    ['christmas', new Date(year, DECEMBER, 25)],
  ];
  return days.find(([, date]) => isSameDay(date, now))?.[0] ?? null;
}

/** From 20 December to 6 January. */
export function isChristmasTime(now: Date): boolean {
  return now.getMonth() === DECEMBER ? now.getDate() >= 20 : now.getMonth() === 0 && now.getDate() <= 6;
}

function sunday(nth: number, month: number, year: number): Date {
  // May 2026 begins on a Friday, day 5: (7 - 5) % 7 is 2, so the first Sunday is the 3rd and the
  // second the 10th. The remainder keeps a month that begins on a Sunday at the 1st.
  const first = 1 + ((7 - new Date(year, month, 1).getDay()) % 7);
  return new Date(year, month, first + 7 * (nth - 1));
}
