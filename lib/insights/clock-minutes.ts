import { twoDigits } from '@/data/time/dates';
import { modulo } from '@/data/values/statistics';

const DAY_MINUTES = 24 * 60;
const NOON = DAY_MINUTES / 2;

/** What the clock on the wall shows, as minutes after midnight. */
export function clockMinutes(date: Date): number {
  return date.getHours() * 60 + date.getMinutes();
}

/** The same, counted on past midnight until noon, so that 00:30 comes after 23:30. */
export function eveningMinutes(date: Date): number {
  const minutes = clockMinutes(date);
  return minutes < NOON ? minutes + DAY_MINUTES : minutes;
}

export function withinDay(minutes: number): number {
  return modulo(minutes, DAY_MINUTES);
}

/** How much later one clock time is than another, the short way round. */
export function clockShift(minutes: number, before: number): number {
  return withinDay(minutes - before + NOON) - NOON;
}

/** HH:MM, in every language. */
export function clockText(minutes: number): string {
  return [Math.floor(minutes / 60), Math.round(minutes % 60)].map(twoDigits).join(':');
}
