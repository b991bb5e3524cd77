import type { Entry } from '@/data/entry/entry';
import { calendarDaysBetween, DAY, HOUR, isSameDay } from '@/data/time/dates';

/** Among fewer, the longest is no feat. */
export const SLEEPS_FOR_A_RECORD = 6;
const LEAST_RECORD = 3 * HOUR;
const WHOLE_NIGHT = 6 * HOUR;
/** From a birth at term. Until then a long sleep may be a missed feed, for which a newborn is to be woken. */
const NEWS_FROM_DAY = 28;

function finishedSleeps(entries: readonly Entry[]) {
  return entries
    .filter((entry) => entry.kind === 'sleep')
    .flatMap(({ id, startedAt, endedAt: end, data }) =>
      end ? { id, end, length: end.getTime() - startedAt.getTime(), wakings: data.wakings?.length ?? 0 } : [],
    );
}

/**
 * The sleep without a waking that is longer than every other one, if it ended within the last 24 hours. Its hours, in
 * tenths, are told as hours in a row.
 */
export function sleepRecord(
  entries: readonly Entry[],
  term: Date,
  now: Date,
): { id: string; hours: number } | null {
  const sleeps = finishedSleeps(entries)
    .filter(({ wakings }) => wakings === 0)
    .sort((a, b) => b.length - a.length);
  const [longest, second] = sleeps;
  if (!longest || sleeps.length < SLEEPS_FOR_A_RECORD) return null;
  const isRecord = longest.length >= LEAST_RECORD && longest.length !== second?.length;
  if (!isRecord || !isWithin(DAY, longest.end, now) || isNewborn(term, longest.end)) return null;
  return { id: longest.id, hours: Math.round((10 * longest.length) / HOUR) / 10 };
}

/** Whether this morning ended a night without a waking. */
export function sleptThrough(entries: readonly Entry[], term: Date, now: Date): boolean {
  if (isNewborn(term, now)) return false;
  return finishedSleeps(entries).some(({ end, length, wakings }) => {
    const morning = isSameDay(end, now) && end.getHours() >= 4 && end.getHours() < 12;
    return morning && length >= WHOLE_NIGHT && wakings === 0;
  });
}

function isNewborn(term: Date, at: Date): boolean {
  return calendarDaysBetween(term, at) < NEWS_FROM_DAY;
}

/** Whether `time` is less than `span` ago. */
export function isWithin(span: number, time: Date, now: Date): boolean {
  return time <= now && now.getTime() - time.getTime() < span;
}
