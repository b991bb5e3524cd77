import { coveredDays, DAILY_KINDS, diaryBegins } from '@/data/entry/covered-days';
import type { Entry } from '@/data/entry/entry';
import { listForAverages } from '@/data/records/list-for-averages';
import { addDays, HOUR, startOfDay } from '@/data/time/dates';
import type { Database } from '@/platform/database/database-types';
import type { NightHours } from '@/ui/theme/night';

import { averagesOver, computeTrendMetrics, type TrendMetrics } from './trend-metrics';

/** The lengths of a period that can be chosen, in days. */
export const TREND_RANGES = [1, 7, 14, 30] as const;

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
  /** Until it is over there are no averages. */
  isFirstDay: boolean;
  current: TrendMetrics;
  /** Without data unless the diary covers all of that period: with less, the two couldn't be compared. */
  previous: TrendMetrics;
  /** What the averages begin with, where the period reaches further back. */
  since: 'birth' | 'firstEntry' | null;
}

/** One bar of a chart. */
export interface Bucket {
  from: Date;
  metrics: TrendMetrics;
}

/** Whole days back from now. */
function trendPeriods(days: number, now: number = Date.now()): TrendPeriods {
  const back = (periods: number) => addDays(new Date(now), -periods * days);
  return { current: { from: back(1), to: back(0) }, previous: { from: back(2), to: back(1) } };
}

export async function readTrendDiary(
  db: Database,
  babyId: string,
  days: number,
  now: number,
): Promise<TrendDiary> {
  const from = addDays(trendPeriods(days, now).previous.from, -1);
  return { days, now, entries: await listForAverages(db, babyId, from, new Date(now + 1), DAILY_KINDS) };
}

export function trendsOf(diary: TrendDiary, birthDate: Date | undefined, nightHours: NightHours): Trends {
  const { days, now, entries } = diary;
  const periods = trendPeriods(days, now);
  const begins = diaryBegins(entries, birthDate);
  const current = coveredDays(begins, periods.current.to, days);
  const previous = coveredDays(begins, periods.previous.to, days);
  const sinceBirth = birthDate && begins?.getTime() === startOfDay(birthDate).getTime();
  return {
    ...diary,
    periods,
    isFirstDay: begins !== null && current === null,
    current: averagesOver(current, entries, nightHours, now),
    previous: averagesOver(previous?.days === days ? previous : null, entries, nightHours, now),
    since: current?.days === days ? null : sinceBirth ? 'birth' : 'firstEntry',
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
