import { addDays, DAY } from '@/data/time/dates';

import { DAY_AFTER_TOMORROW, MONTH_WORDS, TODAY, TOMORROW, WEEKDAY, WEEKDAY_WORDS } from './message-words';

/** A day without a year that is longer ago than this is next year's. */
const LONG_AGO = 120 * DAY;

const MONTH = `(${MONTH_WORDS.flat()
  .sort((a, b) => b.length - a.length)
  .join('|')})`;
/** The minutes of a time begin no date. */
const START = String.raw`\b(?<!\d:)`;
const ORDINAL = '(?:st|nd|rd|th)?';

const YEAR_FIRST = /\b(\d{4})-(\d\d)-(\d\d)\b/g;
const NUMERIC = new RegExp(String.raw`${START}(\d\d?)([/.-])(\d\d?)(?:[/.-](\d{2,4}))?\b`, 'g');
const DAY_MONTH = new RegExp(
  String.raw`${START}(\d\d?)${ORDINAL}\s+(?:de\s+|d['’]|of\s+)?${MONTH}\.?(?:\s+(?:de\s+)?(\d{4}))?\b`,
  'g',
);
const MONTH_DAY = new RegExp(
  String.raw`\b${MONTH}\.?\s+(?:the\s+)?(\d\d?)${ORDINAL}(?:,?\s+(\d{4}))?\b`,
  'g',
);

const BEFORE_A_TIME = /\b(?:a las|a les|at)\s+$/;
const AFTER_A_TIME = /^\s*(?:h|hrs?|horas?)\b/;

interface WrittenDate {
  match: RegExpExecArray;
  day: number;
  /** From 1 on. */
  month: number;
  year: string | undefined;
}

interface FoundDate {
  /** The start of the day. */
  date: Date;
  /** The text without the date's digits, which could be taken for a time. */
  rest: string;
}

/** The first date that a folded text spells out, or else the day that it names. */
export function findDate(text: string, today: Date, monthFirst: boolean): FoundDate | null {
  const dates = writtenDates(text, monthFirst)
    .flatMap((written) => {
      const date = dayOf(written, today);
      return date ? { ...written, date } : [];
    })
    .sort((a, b) => a.match.index - b.match.index);
  const [first] = dates;
  if (first) {
    // A later one without a year may well be the time.
    const certain = dates.filter((other) => other === first || other.year);
    return { date: first.date, rest: certain.reduce((rest, { match }) => blankOut(rest, match), text) };
  }
  const days = daysAhead(text, today);
  return days === null ? null : { date: addDays(today, days), rest: text };
}

function writtenDates(text: string, monthFirst: boolean): WrittenDate[] {
  const all = (pattern: RegExp) => [...text.matchAll(pattern)];
  return [
    ...all(YEAR_FIRST).map((match) => ({
      match,
      day: Number(match[3]),
      month: Number(match[2]),
      year: match[1],
    })),
    ...all(NUMERIC)
      .filter((match) => !isTime(match))
      .map((match) => numericDate(match, monthFirst)),
    ...all(DAY_MONTH).map((match) => ({
      match,
      day: Number(match[1]),
      month: monthOf(match[2]),
      year: match[3],
    })),
    ...all(MONTH_DAY).map((match) => ({
      match,
      day: Number(match[2]),
      month: monthOf(match[1]),
      year: match[3],
    })),
  ];
}

/** Such as "10.30", "10.12 h" and "a las 9.10". */
function isTime(match: RegExpExecArray): boolean {
  const [whole, , separator, second, year] = match;
  const { index, input } = match;
  if (year) return false;
  if (AFTER_A_TIME.test(input.slice(index + whole.length))) return true;
  return separator === '.' && (Number(second) > 12 || BEFORE_A_TIME.test(input.slice(0, index)));
}

function numericDate(match: RegExpExecArray, monthFirst: boolean): WrittenDate {
  const [first, second] = [Number(match[1]), Number(match[3])];
  const [day, month] = monthFirst ? [second, first] : [first, second];
  const year = match[4];
  return month > 12 ? { match, day: month, month: day, year } : { match, day, month, year };
}

function monthOf(word = ''): number {
  return MONTH_WORDS.findIndex((words) => words.includes(word)) + 1;
}

/** None when there is no such day. */
function dayOf({ day, month, year }: WrittenDate, today: Date): Date | null {
  const inYear = (fullYear: number) => new Date(fullYear, month - 1, day);
  const thisYear = today.getFullYear();
  const isLongAgo = today.getTime() - inYear(thisYear).getTime() > LONG_AGO;
  const written = Number(year) < 100 ? Number(year) + 2000 : Number(year);
  const date = inYear(year ? written : thisYear + Number(isLongAgo));
  return date.getMonth() === month - 1 && date.getDate() === day ? date : null;
}

function blankOut(text: string, { index, 0: { length } }: RegExpExecArray): string {
  return text.slice(0, index) + '·'.repeat(length) + text.slice(index + length);
}

function daysAhead(text: string, today: Date): number | null {
  if (DAY_AFTER_TOMORROW.test(text)) return 2;
  const tomorrow = TOMORROW.exec(text);
  // "La mañana" is the morning.
  if (tomorrow && !/\bla\s+$/.test(text.slice(0, tomorrow.index))) return 1;
  if (TODAY.test(text)) return 0;
  const [word] = WEEKDAY.exec(text) ?? [];
  if (!word) return null;
  const weekday = WEEKDAY_WORDS.findIndex((words) => words.includes(word));
  return (weekday - today.getDay() + 7) % 7 || 7;
}
