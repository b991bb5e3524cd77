import { type DaySummary, summarizeDay } from '@/data/entry/day-summary';
import type { Entry } from '@/data/entry/entry';
import type { Baby } from '@/data/records/baby';
import { addDays, startOfDay } from '@/data/time/dates';
import { clamp01 } from '@/ui/kit/easings';

/** The stored times have four digits for the year. */
const LAST_YEAR = 9998;
/** Of the strip's width, so that the shortest nap shows. */
const LEAST_BLOCK = 0.008;

/** One day of a baby, as its card and its text tell it. */
export interface Day {
  baby: Pick<Baby, 'name' | 'birthDate'>;
  start: Date;
  end: Date;
  now: number;
  /** Oldest first, with what reaches in from the day before. */
  entries: Entry[];
  totals: DaySummary;
}

/** What the card has besides the totals. */
export type Included = Record<'strip' | 'list' | 'notes', boolean>;

/** The start of the day that a time in milliseconds lies in; of today, where that is no time. */
export function dayStartOf(time: string | undefined, now: number): number {
  const date = new Date(time?.trim() ? Number(time) : NaN);
  const year = date.getFullYear();
  return startOfDay(year >= 1000 && year <= LAST_YEAR ? date : new Date(now)).getTime();
}

/** Without the logs of the pregnancy: on the day of the birth they stand beside the baby's, and are the mother's own. */
export function dayOf(baby: Day['baby'], logged: readonly Entry[], dayStart: number, now: number): Day {
  const entries = logged.filter(({ kind }) => kind !== 'pregnancy');
  const start = new Date(dayStart);
  const end = addDays(start, 1);
  return {
    baby,
    start,
    end,
    now,
    entries: entries.sort((a, b) => a.startedAt.getTime() - b.startedAt.getTime()),
    totals: summarizeDay(entries, start, end, now),
  };
}

/** Where things lie on the day's strip, from 0 to 1. */
export function stripOf({ start, end, now, entries }: Day) {
  const place = (time: number) => (time - start.getTime()) / (end.getTime() - start.getTime());
  const dots = (wanted: 'feed' | 'diaper') =>
    entries
      .filter(({ kind, startedAt }) => kind === wanted && startedAt >= start)
      .map(({ startedAt }) => place(startedAt.getTime()));
  const sleeps = entries
    .filter(({ kind }) => kind === 'sleep')
    .map(({ startedAt, endedAt }) => {
      const from = clamp01(place(startedAt.getTime()));
      return { from, length: Math.max(LEAST_BLOCK, clamp01(place(endedAt?.getTime() ?? now)) - from) };
    });
  return { sleeps, feed: dots('feed'), diaper: dots('diaper') };
}
