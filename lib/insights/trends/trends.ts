import type { Entry } from '@/data/entry/entry';
import { listEntriesBetween } from '@/data/records/entries';
import { addDays, DAY, HOUR, startOfDay } from '@/data/time/dates';
import type { Database } from '@/platform/database/database-types';
import type { NightHours } from '@/ui/theme/night';

import { computeTrendMetrics, type TrendMetrics } from './trend-metrics';

/** The lengths of a period that can be chosen, in days. */
export const TREND_RANGES = [1, 7, 14, 30] as const;

/** A pumping gives no figure, but it shows that the diary was kept. */
const KINDS = ['sleep', 'feed', 'diaper', 'pump'] as const;

export interface Period {
  from: Date;
  to: Date;
}

export interface TrendPeriods {
  current: Period;
  previous: Period;
}

/** The entries with what they were read for, so that figures never mix one period with the entries of another. */
export interface TrendDiary {
  days: number;
  now: number;
  entries: Entry[];
}

export interface Trends extends TrendDiary {
  periods: TrendPeriods;
  current: TrendMetrics;
  previous: TrendMetrics;
  /** What the averages begin with, where the period reaches further back. */
  since: 'birth' | 'firstEntry' | null;
}

/** One bar of a chart. */
export interface Bucket {
  from: Date;
  metrics: TrendMetrics;
}

/** Whole days of 24 hours back from now. */
function trendPeriods(days: number, now: number = Date.now()): TrendPeriods {
  const back = (periods: number) => new Date(now - periods * days * DAY);
  return { current: { from: back(1), to: back(0) }, previous: { from: back(2), to: back(1) } };
}

export async function readTrendDiary(
  db: Database,
  babyId: string,
  days: number,
  now: number,
): Promise<TrendDiary> {
  const from = addDays(trendPeriods(days, now).previous.from, -1);
  return { days, now, entries: await listEntriesBetween(db, babyId, from, new Date(now + 1), KINDS) };
}

/** Days before the birth, or before the diary began, would water the averages down, also those compared with. */
export function trendsOf(diary: TrendDiary, birthDate: Date | undefined, nightHours: NightHours): Trends {
  const { days, now, entries } = diary;
  const periods = trendPeriods(days, now);
  const periodStart = periods.current.from.getTime();
  const dayOf = (time: Date | number) => startOfDay(new Date(time)).getTime();

  const earliest = entries.reduce((least, { startedAt }) => Math.min(least, startedAt.getTime()), Infinity);
  const firstEntryDay = entries.length > 0 ? dayOf(earliest) : -Infinity;
  const birthDay = birthDate ? dayOf(birthDate) : -Infinity;
  const firstDay = Math.max(firstEntryDay, birthDay);
  const metricsOf = ({ from, to }: Period) =>
    computeTrendMetrics(entries, new Date(Math.max(from.getTime(), firstDay)), to, nightHours, now);

  const since = birthDay > firstEntryDay ? 'birth' : 'firstEntry';
  return {
    ...diary,
    periods,
    current: metricsOf(periods.current),
    previous: metricsOf(periods.previous),
    since: firstDay > periodStart ? since : null,
  };
}

/** The hours of one day, or the calendar days of a longer period. The last is still running. */
export function bucketsOf({ days, now, entries }: TrendDiary, nightHours: NightHours): Bucket[] {
  const hourly = days === 1;
  const count = hourly ? 24 : days;
  const today = startOfDay(new Date(now));
  const startOf = (back: number) =>
    hourly ? new Date((Math.floor(now / HOUR) - back) * HOUR) : addDays(today, -back);

  return Array.from({ length: count }, (_, index) => {
    const from = startOf(count - 1 - index);
    return { from, metrics: computeTrendMetrics(entries, from, startOf(count - 2 - index), nightHours, now) };
  });
}
