import { unbroken } from '@/i18n/line-breaks';

const FORMS = {
  clock: { hour: 'numeric', minute: '2-digit' },
  weekday: { weekday: 'narrow' },
  shortWeekday: { weekday: 'short' },
  weekdayAndDay: { weekday: 'long', day: 'numeric' },
  monthAndYear: { month: 'long', year: 'numeric' },
  month: { month: 'long' },
  shortMonth: { month: 'short' },
  date: { day: 'numeric', month: 'long', year: 'numeric' },
  digits: { day: 'numeric', month: 'numeric', year: 'numeric' },
  dayMonthYear: { day: 'numeric', month: 'short', year: 'numeric' },
  dayAndMonth: { day: 'numeric', month: 'short' },
  shortDate: { weekday: 'short', day: 'numeric', month: 'short' },
  weekdayAndDate: { weekday: 'long', day: 'numeric', month: 'long' },
  weekdayAndShortMonth: { weekday: 'long', day: 'numeric', month: 'short' },
  fullDate: { weekday: 'long', day: 'numeric', month: 'long', year: 'numeric' },
} as const satisfies Record<string, Intl.DateTimeFormatOptions>;

/** "Sep 16, 2026" or "9:20 AM", in letters. */
const SHORT = 12;
/** Between these a longer date may go on in the next line: after the weekday, and before the year. */
const PARTS = /(?<=,) | (?=del? \d{4})/;

/** Kept for the whole run: a formatter is slow to make and quick to use, and a calendar needs dozens of texts. */
const formatters = new Map<string, Intl.DateTimeFormat>();

export function calendarText(date: Date, form: keyof typeof FORMS, language: string): string {
  const key = `${language} ${form}`;
  const formatter =
    formatters.get(key) ?? new Intl.DateTimeFormat(language, { ...FORMS[form], timeZone: 'UTC' });
  formatters.set(key, formatter);
  const text = formatter.format(asUtc(date));
  return text.length > SHORT ? text.split(PARTS).map(unbroken).join(' ') : unbroken(text);
}

/**
 * What clock and calendar show here, as if it were UTC. A formatter keeps the time zone it was made in, and the phone may
 * have travelled since.
 */
function asUtc(date: Date): number {
  return Date.UTC(date.getFullYear(), date.getMonth(), date.getDate(), date.getHours(), date.getMinutes());
}

export function capitalized(text: string, language: string): string {
  return text.slice(0, 1).toLocaleUpperCase(language) + text.slice(1);
}

/** For names that stand alone: some languages write them small, or shorten them with a point. */
export function asHeading(name: string, language: string): string {
  return capitalized(name.replace('.', ''), language);
}
