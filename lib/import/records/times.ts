/** Every date is taken apart by hand: the phone's `Date.parse` knows few forms, and lets 31 February pass. */
import { startOfDay } from '@/data/time/dates';
import type { Work } from '@/platform/runtime/in-slices';

const MONTHS = ['jan', 'feb', 'mar', 'apr', 'may', 'jun', 'jul', 'aug', 'sep', 'oct', 'nov', 'dec'];
/** Stored times have a year of four digits. */
const EARLIEST = Date.UTC(1000, 0);
const LATEST = Date.UTC(10_000, 0) - 1;

const ISO =
  /^(\d{4})-(\d\d)-(\d\d)(?:[T ](\d\d):(\d\d)(?::(\d\d(?:\.\d+)?))?\s*(?:(Z)|([+-])(\d\d):?(\d\d)?)?)?$/i;

/** The pattern of a time of day, whose groups `localTime` knows by their names. Seconds are passed over. */
export const CLOCK = '(?<hour>\\d{1,2}):(?<minute>\\d\\d)(?::\\d\\d)?\\s*(?<half>[AP]M)?';

/** As they are written; a month may be an English name. */
export type TimeParts = Partial<Record<'year' | 'month' | 'day' | 'hour' | 'minute' | 'half', string>>;

/** When what a file tells can have happened: between the baby's birth and now. */
export interface Lifetime {
  from: Date;
  to: Date;
}

export function isStorable(time: Date): boolean {
  return time.getTime() >= EARLIEST && time.getTime() <= LATEST;
}

/** By the phone's clock. None for a day or time that doesn't exist. */
export function localTime(parts: TimeParts | undefined): Date | null {
  if (!parts) return null;
  const written = Number(parts.year);
  const year = written < 100 ? 2000 + written : written;
  const month = Number(parts.month) || MONTHS.indexOf(parts.month?.slice(0, 3).toLowerCase() ?? '') + 1;
  const [day, hour, minute] = [Number(parts.day), hourOf(parts), Number(parts.minute)];
  return exists(year, month, day, hour, minute)
    ? storable(new Date(year, month - 1, day, hour, minute))
    : null;
}

/** Without an offset the time is the phone's; a day alone begins at midnight UTC. */
export function isoTime(text: string): Date | null {
  const match = ISO.exec(text);
  if (!match) return null;
  const at = (group: number) => Number(match[group] ?? 0);
  const [year, month, day, hour, minute, seconds] = [at(1), at(2), at(3), at(4), at(5), at(6)];
  if (!exists(year, month, day, hour, minute) || seconds >= 60 || at(9) > 23 || at(10) > 59) return null;

  const local = match[4] && !match[7] && !match[8];
  const offset = (match[8] === '-' ? -1 : 1) * (at(9) * 60 + at(10));
  const wholeMinute = local
    ? new Date(year, month - 1, day, hour, minute).getTime()
    : Date.UTC(year, month - 1, day, hour, minute - offset);
  return storable(new Date(wholeMinute + Math.round(seconds * 1000)));
}

/** Of milliseconds since 1970. */
export function epochTime(milliseconds: number): Date | null {
  return milliseconds > 0 ? storable(new Date(milliseconds)) : null;
}

/**
 * Whether a whole file has day and month the other way round from `partsOf`, as a phone of another country writes
 * them: a number above 12 shows it, and none shows the contrary. Where all could be either, it is the order in which
 * more of the days lie in the baby's life.
 */
export function* isSwapped<Item>(
  items: Iterable<Item>,
  partsOf: (item: Item) => TimeParts | undefined,
  { from, to }: Lifetime,
): Work<boolean> {
  const onlyADay = (one: number, other: number) => one > 12 && one <= 31 && other <= 12;
  const fits = (parts: TimeParts | undefined) => {
    const noon = localTime(parts && { ...parts, hour: '12', minute: '0', half: undefined });
    return Number(noon !== null && noon >= startOfDay(from) && startOfDay(noon) <= to);
  };
  let swapped = false;
  let fitting = 0;
  for (const item of items) {
    const parts = partsOf(item);
    const [month, day] = [Number(parts?.month), Number(parts?.day)];
    if (onlyADay(day, month)) return false;
    swapped ||= onlyADay(month, day);
    if (!swapped && day !== month) fitting += fits(parts) - fits(swap(parts, true));
    yield;
  }
  return swapped || fitting < 0;
}

export function swap(parts: TimeParts | undefined, swapped: boolean): TimeParts | undefined {
  return parts && swapped ? { ...parts, month: parts.day, day: parts.month } : parts;
}

function hourOf(parts: TimeParts): number {
  const hour = Number(parts.hour);
  const half = parts.half?.toUpperCase();
  if (half === 'PM' && hour < 12) return hour + 12;
  return half === 'AM' && hour === 12 ? 0 : hour;
}

function exists(year: number, month: number, day: number, hour: number, minute: number): boolean {
  const inMonth = day <= 28 || day <= new Date(Date.UTC(year, month, 0)).getUTCDate();
  return year >= 1000 && month >= 1 && month <= 12 && day >= 1 && inMonth && hour <= 23 && minute <= 59;
}

function storable(time: Date): Date | null {
  return isStorable(time) ? time : null;
}
