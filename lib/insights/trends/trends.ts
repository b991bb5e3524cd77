import {
  type CoveredDays,
  countDays,
  coveredDays,
  isFirstDay,
  loggedStretches,
} from '@/data/entry/covered-days';
import type { Entry } from '@/data/entry/entry';
import { listForAverages } from '@/data/records/list-for-averages';
import { addDays, HOUR, later, startOfDay } from '@/data/time/dates';
import type { Database } from '@/platform/database/database-types';
import type { NightHours } from '@/ui/theme/night';

import { type Averages, averagesOver, ofEachKind } from './averages';
import { computeTrendMetrics, type TrendMetrics } from './trend-metrics';
import { type Section, SECTIONS } from './trend-rows';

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
  current: Averages;
  /** Of each kind only where that period has as many days of it: with less, the two couldn't be compared. */
  previous: Averages;
  /** The days that the current averages of each kind are over. */
  covered: Record<Section, readonly CoveredDays[]>;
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
  const { previous, current } = trendPeriods(days, now);
  return { days, now, entries: await listForAverages(db, babyId, previous.from, current.to, SECTIONS) };
}

export function trendsOf(diary: TrendDiary, birthDate: Date | undefined, nightHours: NightHours): Trends {
  const { days, now, entries } = diary;
  const periods = trendPeriods(days, now);
  const born = startOfDay(birthDate ?? new Date(0));
  const both = { from: periods.previous.from, to: periods.current.to };
  const logged = ofEachKind((kind) => loggedStretches(entries, kind, both, now));
  const daysOf = (kind: Section, { from, to }: Period) =>
    coveredDays(logged[kind], { from: later(from, born), to });
  const covered = ofEachKind((kind) => daysOf(kind, periods.current));
  const count = (kind: Section) => countDays(covered[kind]);
  const coveredBefore = ofEachKind((kind) => {
    const before = daysOf(kind, periods.previous);
    return countDays(before) >= count(kind) ? before : [];
  });
  const previous = averagesOver(coveredBefore, entries, nightHours, now);
  // Among more nights there is a longer one.
  if (countDays(coveredBefore.sleep) > count('sleep')) previous.longestSleepSeconds = null;

  const most = SECTIONS.reduce<Section>((a, b) => (count(b) > count(a) ? b : a), 'sleep');
  const [first, pause] = logged[most];
  return {
    ...diary,
    periods,
    isFirstDay: SECTIONS.some((kind) => isFirstDay(logged[kind], now)),
    current: averagesOver(covered, entries, nightHours, now),
    previous,
    covered,
    since: count(most) === days || !first || pause ? null : first.from < born ? 'birth' : 'firstEntry',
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
