import { addDays, DAY } from '@/data/time/dates';

import {
  DAY_AFTER_TOMORROW,
  isEnglish,
  MONTH_WORDS,
  OTHER_DAY,
  PLACE_WORD,
  TODAY,
  TOMORROW,
  WEEKDAY,
  WEEKDAY_WORDS,
} from './message-words';

/** A day without a year that is longer ago than this is next year's. */
const LONG_AGO = 120 * DAY;
/** "Tuesday the 12th" lies no more days ahead than this. */
const NEXT_MONTHS = 62;

const MONTH = `(${MONTH_WORDS.flat()
  .sort((a, b) => b.length - a.length)
  .join('|')})`;
/** The minutes of a time begin no date. */
const START = String.raw`\b(?<!\d:)`;
const ORDINAL = String.raw`(?:st|nd|rd|th|\.?[º°])?`;

/** Before a month's name, and before its year: "24 de sep de 2026", "24-sep-2026". */
const OF = String.raw`(?:\s+(?:de\s+|d['’]|of\s+)?|[/-])`;

const YEAR_FIRST = /\b(\d{4})[/.-](\d\d?)[/.-](\d\d?)\b/g;
const NUMERIC = new RegExp(String.raw`${START}(\d\d?)([/.-])(\d\d?)(?:[/.-](\d{2,4}))?\b`, 'g');
const DAY_MONTH = new RegExp(String.raw`${START}(\d\d?)${ORDINAL}${OF}${MONTH}(?:\.?${OF}(\d{4}))?\b`, 'g');
/** Not where the day begins a date of its own: "Mar. 13/10" is a Tuesday, and "Abril 13/10" tells of a girl. Nor a time. */
const MONTH_DAY = new RegExp(
  String.raw`\b${MONTH}\.?\s+(?:the\s+)?(\d\d?)${ORDINAL}(?:,?\s+(\d{4}))?\b(?![/:]\d|[.-]\d\d?[.-]\d|\s+de\s)`,
  'g',
);
const SHORT_TUESDAY = new RegExp(String.raw`(?<!${START}\d\d?${OF})\bmar\b\.?(?=\s+\d)`, 'g');
/** "Martes 12", "Tuesday the 12th", "día 12", but not "martes 12 h". */
const DAY_OF_MONTH = new RegExp(
  String.raw`(?:${WEEKDAY.source}[.,]?|\bdia)\s+(?:dia\s+|the\s+)?(\d\d?)${ORDINAL}\b(?![:.]\d|[/-]|\s*(?:h|hrs?|horas|[ap]\.?\s?m|de la|o['’]clock)\b)`,
  'g',
);
const OTHER_DATE = new RegExp(
  String.raw`${OTHER_DAY.source}(?:[\s:,]|\b(?:el|la|del|de|dia|on|the|of|${WEEKDAY_WORDS.flat().join('|')})\b)*$`,
);

/** What is named after a day: the hospital "12 de Octubre", or the street "2 de Mayo". */
const BEFORE_A_NAME = new RegExp(
  String.raw`(?:${PLACE_WORD.source}|\b(?:calle|avenida|avda|plaza)\b|\bc/)\.?\s*(?:universitario\s+)?$`,
);

const BEFORE_A_TIME = /\b(?:a las|a les|at)\s+$/;
/** Not "hora": it names the time that follows. */
const AFTER_A_TIME = /^\s*(?:h|hrs?|horas)\b/;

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

type Candidate = WrittenDate & Pick<FoundDate, 'date'>;

/** The date that a folded text spells out, or else the day that it names. */
export function findDate(message: string, today: Date, monthFirst: boolean): FoundDate | null {
  // "Mar 13" is in March in English, and a Tuesday in Spanish.
  const text = isEnglish(message) ? message : message.replace(SHORT_TUESDAY, 'martes');
  const dates = writtenDates(text, monthFirst)
    .flatMap((written) => {
      const date = dayOf(written, today);
      return date ? { ...written, date } : [];
    })
    .sort((a, b) => a.match.index - b.match.index)
    // In "12 de mayo 10:30" the month goes with its day, and not with the hour.
    .filter(({ match }, place, all) => !all.slice(0, place).some((before) => endOf(before) > match.index));
  const outsideNames = dates.filter((date) => !isInName(date));
  if (outsideNames.length > 0) return appointmentDate(text, outsideNames);
  const days = daysAhead(text, today);
  return days === null ? appointmentDate(text, dates) : { date: addDays(today, days), rest: text };
}

/** None where several days are named and nothing tells them apart: a wrong appointment is worse than none. */
function appointmentDate(text: string, dates: readonly Candidate[]): FoundDate | null {
  const meant = dates.filter(({ match }) => !OTHER_DATE.test(text.slice(0, match.index)));
  const [first, ...others] = meant.length > 0 ? meant : dates;
  if (!first) return null;
  if (others.some((other) => isCertain(other) && other.date.getTime() !== first.date.getTime())) return null;

  // A later one without a year may well be the time.
  const certain = dates.filter((other) => other === first || other.year);
  const rest = certain.reduce((blanked, { match }) => blankOut(blanked, match), text);
  // What stands before it may be the time of the other day.
  return { date: first.date, rest: first === dates[0] ? rest : rest.slice(first.match.index) };
}

function isInName({ match: { index, input, 0: whole } }: WrittenDate): boolean {
  return whole.includes(' de ') && BEFORE_A_NAME.test(input.slice(0, index));
}

function endOf({ match: { index, 0: whole } }: WrittenDate): number {
  return index + whole.length;
}

/** "10.11" may be a time, and "24/7" is always. */
function isCertain({ match: [whole], year }: WrittenDate): boolean {
  return year !== undefined || (/[a-z/]/.test(whole) && whole !== '24/7');
}

/** For what may be called like a month. Every character stays where it was. */
export function withoutDates(text: string): string {
  return [YEAR_FIRST, NUMERIC, DAY_MONTH, MONTH_DAY].reduce(
    (rest, pattern) => rest.replace(pattern, (date) => '·'.repeat(date.length)),
    text,
  );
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
  const [dayOfMonth, ...others] = text.matchAll(DAY_OF_MONTH);
  const isAnotherDay = ({ index, 1: day }: RegExpExecArray) =>
    day !== dayOfMonth?.[1] && !OTHER_DATE.test(text.slice(0, index));
  if (others.some(isAnotherDay)) return null;
  const weekday = weekdayIn(dayOfMonth?.[0] ?? '') ?? weekdayIn(text);
  if (dayOfMonth && weekday !== null) return daysUntil(weekday, Number(dayOfMonth[1]), today);
  if (DAY_AFTER_TOMORROW.test(text)) return 2;
  const tomorrow = TOMORROW.exec(text);
  // "La mañana" is the morning.
  if (tomorrow && !/\bla\s+$/.test(text.slice(0, tomorrow.index))) return 1;
  if (TODAY.test(text)) return 0;
  return weekday === null ? null : (weekday - today.getDay() + 7) % 7 || 7;
}

/** From Sunday on, as `Date` counts. */
function weekdayIn(text: string): number | null {
  const [word] = WEEKDAY.exec(text) ?? [];
  return word ? WEEKDAY_WORDS.findIndex((words) => words.includes(word)) : null;
}

/** None when no such day is near. */
function daysUntil(weekday: number, dayOfMonth: number, today: Date): number | null {
  for (let days = 0; days <= NEXT_MONTHS; days++) {
    const date = addDays(today, days);
    if (date.getDate() === dayOfMonth && date.getDay() === weekday) return days;
  }
  return null;
}
