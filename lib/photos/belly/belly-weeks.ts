import { dateAtGestation } from '@/data/pregnancy/pregnancy-calendar';
import { HOUR } from '@/data/time/dates';
import { times } from '@/studio/drawings/lists';

/** The wall runs from this week. An earlier one shows only once it has a photo. */
export const FIRST_BELLY_WEEK = 8;
export const EARLIEST_BELLY_WEEK = 4;
const LAST_BELLY_WEEK = 42;

/** `soon` are those to come that fill the last line. */
export function bellyWeeks(
  current: number,
  perRow: number,
  withPhotos: readonly number[] = [],
): { open: number[]; soon: number[] } {
  const open = weeksFromTo(EARLIEST_BELLY_WEEK, current).filter(
    (week) => week >= FIRST_BELLY_WEEK || withPhotos.includes(week),
  );
  const gap = current < FIRST_BELLY_WEEK ? 0 : (perRow - (open.length % perRow)) % perRow;
  return { open, soon: weeksFromTo(current + 1, current + gap) };
}

function weeksFromTo(first: number, last: number): number[] {
  return times(Math.max(0, Math.min(last, LAST_BELLY_WEEK) - first + 1), (index) => first + index);
}

/** A photo that is added late is dated at the end of its week's first day. */
export function bellyPhotoDate(due: Date, week: number, current: number, now: Date = new Date()): Date {
  if (week === current) return now;
  return new Date(Math.min(now.getTime(), dateAtGestation(due, week - 1).getTime() + 12 * HOUR));
}
