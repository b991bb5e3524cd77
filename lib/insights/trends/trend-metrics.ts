import type { CoveredDays, Stretch } from '@/data/entry/covered-days';
import { type DaySummary, summarizeDay } from '@/data/entry/day-summary';
import type { Entry } from '@/data/entry/entry';
import { LONGEST_AWAKE } from '@/data/entry/timer-measures';
import { addDays, DAY, HOUR, MINUTE, startOfDay, startOfMinute } from '@/data/time/dates';
import { mean, sum } from '@/data/values/statistics';
import { isNight, type NightHours } from '@/ui/theme/night';

import { clockMinutes, eveningMinutes, withinDay } from '../clock-minutes';

/** The figures of a stretch of time, unrounded. Totals and counts are per day. */
export interface TrendMetrics {
  sleepSeconds: number;
  daySleepSeconds: number;
  nightSleepSeconds: number;
  longestSleepSeconds: number;
  naps: number;
  avgNapSeconds: number;
  avgWakeSeconds: number;
  feeds: number;
  bottleMl: number;
  breastSeconds: number;
  solids: number;
  diapers: number;
  wet: number;
  dirty: number;
  /** A sleep, a feed or a diaper falls into it. */
  hasData: boolean;
  /** In minutes after midnight; none without a night. */
  bedtime: number | null;
  wakeUp: number | null;
  /** Per night. */
  nightWakings: number;
}

/** Times and lengths in milliseconds. */
interface Sleep {
  start: number;
  end: number;
  length: number;
  running: boolean;
  wakings: number;
}

interface Night {
  start: number;
  end: number;
  wakings: number;
  /** When the baby has woken up and the night hours have ended. */
  over: number;
}

const SHORTEST_NIGHT_PART = 20 * MINUTE;
const SHORTEST_NIGHT = 4 * HOUR;

/**
 * From `from` up to `to`. Nothing counts beyond `now`, which is also where running timers end. How long a sleep or a
 * night was belongs to where it ends: until then it isn't known.
 */
export function computeTrendMetrics(
  entries: readonly Entry[],
  from: Date,
  to: Date,
  nightHours: NightHours,
  now: number = Date.now(),
): TrendMetrics {
  return metricsOver([{ from, to }], entries, nightHours, now);
}

/** The same over several stretches, as if nothing lay between them. */
export function metricsOver(
  stretches: readonly (Stretch & Partial<CoveredDays>)[],
  entries: readonly Entry[],
  nightHours: NightHours,
  now: number,
): TrendMetrics {
  const ranges = stretches.map(({ from, to }) => {
    const start = startOfMinute(from);
    const end = startOfMinute(Math.min(to.getTime(), now));
    const days = Math.max(1, Math.round((to.getTime() - start) / DAY));
    return { start, end, days, totals: summarizeDay(entries, new Date(start), new Date(end), now) };
  });
  const days = sum(ranges.map((range) => range.days));
  const total = (field: keyof DaySummary) => sum(ranges.map(({ totals }) => totals[field]));

  const sleeps = sleepsOf(entries, now).filter(({ length }) => length > 0);
  const beginsWithin = (sleep: Sleep) =>
    ranges.some(({ start, end }) => sleep.start >= start && sleep.start < end);
  const isOverWithin = (time: number) => ranges.some(({ start, end }) => time > start && time <= end);
  const isNap = (sleep: Sleep) => !isNight(new Date(sleep.start), nightHours);
  const ended = sleeps.filter((sleep) => !sleep.running && isOverWithin(sleep.end));
  const awake = sleeps
    .map((sleep, index) => (beginsWithin(sleep) ? sleep.start - (sleeps[index - 1]?.end ?? Infinity) : 0))
    .filter((gap) => gap > 0 && gap <= LONGEST_AWAKE);
  const within = ranges.flatMap(({ start, end }) =>
    sleeps
      .filter((sleep) => sleep.end > start && sleep.start < end)
      .map((sleep) => [Math.max(sleep.start, start), Math.min(sleep.end, end)] as const),
  );
  const sleepSeconds = sum(within.map(([from, until]) => until - from)) / 1000;
  const nightSeconds = sum(
    within.map(([from, until]) => nightSecondsBetween(new Date(from), new Date(until), nightHours)),
  );
  // With the first sleep that was logged a night may have been half over.
  const begins = stretches.map(({ loggedSince }) => loggedSince && startOfMinute(loggedSince));
  const nights = nightsOf(sleeps, nightHours).filter(
    (night) => isOverWithin(night.over) && !begins.includes(night.start),
  );

  return {
    sleepSeconds: sleepSeconds / days,
    daySleepSeconds: (sleepSeconds - nightSeconds) / days,
    nightSleepSeconds: nightSeconds / days,
    longestSleepSeconds: Math.max(0, ...ended.map(({ length }) => length)) / 1000,
    naps: sleeps.filter((sleep) => beginsWithin(sleep) && isNap(sleep)).length / days,
    avgNapSeconds: mean(ended.filter(isNap).map(({ length }) => length)) / 1000,
    avgWakeSeconds: mean(awake) / 1000,
    feeds: total('feeds') / days,
    bottleMl: total('bottleMl') / days,
    breastSeconds: total('breastSeconds') / days,
    solids: total('solids') / days,
    diapers: total('diapers') / days,
    wet: total('wet') / days,
    dirty: total('dirty') / days,
    hasData: sleepSeconds > 0 || total('feeds') > 0 || total('diapers') > 0,
    bedtime: meanClock(nights.map((night) => eveningMinutes(new Date(night.start)))),
    wakeUp: meanClock(nights.map((night) => clockMinutes(new Date(night.end)))),
    nightWakings: mean(nights.map(({ wakings }) => wakings)),
  };
}

/** Hour by hour of the wall clock, each for as long as it really lasts. */
function nightSecondsBetween(from: Date, to: Date, nightHours: NightHours): number {
  let night = 0;
  for (let at = from; at < to;) {
    const intoHour = at.getMinutes() * MINUTE + at.getSeconds() * 1000 + at.getMilliseconds();
    const next = new Date(Math.min(at.getTime() - intoHour + HOUR, to.getTime()));
    if (isNight(at, nightHours)) night += next.getTime() - at.getTime();
    at = next;
  }
  return night / 1000;
}

/** Earliest first. */
function sleepsOf(entries: readonly Entry[], now: number): Sleep[] {
  return entries
    .filter((entry) => entry.kind === 'sleep')
    .map(({ startedAt, endedAt, data }) => {
      const start = startOfMinute(startedAt);
      const end = startOfMinute(endedAt ?? now);
      return { start, end, length: end - start, running: !endedAt, wakings: data.wakings?.length ?? 0 };
    })
    .sort((a, b) => a.start - b.start);
}

function meanClock(minutes: readonly number[]): number | null {
  return minutes.length > 0 ? withinDay(Math.round(mean(minutes))) : null;
}

/** Each further sleep of a night is one more waking. */
function nightsOf(sleeps: readonly Sleep[], nightHours: NightHours): Night[] {
  const nights = new Map<number, Night>();
  for (const sleep of sleeps) {
    const evening = eveningOf(sleep, nightHours);
    if (!evening || (!sleep.running && sleep.length < SHORTEST_NIGHT_PART)) continue;
    const night = nights.get(evening.getTime());
    const morning = addDays(evening, 1).setHours(nightHours.end);
    nights.set(evening.getTime(), {
      start: night?.start ?? sleep.start,
      end: Math.max(night?.end ?? sleep.end, sleep.end),
      wakings: sleep.wakings + (night ? night.wakings + 1 : 0),
      over: sleep.running ? Infinity : Math.max(night?.over ?? morning, sleep.end),
    });
  }
  return [...nights.values()].filter(({ start, end }) => end - start >= SHORTEST_NIGHT);
}

/** The day whose night a sleep belongs to; none by day. A night may begin an hour early. */
function eveningOf({ start }: Sleep, nightHours: NightHours): Date | null {
  const begins = new Date(start);
  if (!isNight(begins, nightHours) && !isNight(new Date(start + HOUR), nightHours)) return null;
  return addDays(startOfDay(begins), begins.getHours() < 12 ? -1 : 0);
}
