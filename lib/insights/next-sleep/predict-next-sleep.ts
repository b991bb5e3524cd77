import type { Entry } from '@/data/entry/entry';
import { LONGEST_AWAKE } from '@/data/entry/timer-measures';
import { DAY, HOUR, MINUTE } from '@/data/time/dates';
import { clamp, median, quantile } from '@/data/values/statistics';
import { isNight, type NightHours } from '@/ui/theme/night';

import { eveningMinutes } from '../clock-minutes';

export interface SleepPrediction {
  kind: 'nap' | 'night';
  /** The most likely start, and the window around it. */
  at: Date;
  from: Date;
  to: Date;
  /** The usual time awake before this kind of sleep. */
  windowSeconds: number;
  /** How many times awake it rests on. */
  samples: number;
}

/** What the days so far tell. Gaps are times awake, in milliseconds. */
interface Rhythm {
  napGaps: { gap: number; napsBefore: number }[];
  bedtimeGaps: number[];
  /** One for each night, as `eveningMinutes`. */
  bedtimes: number[];
  /** One for each night: the naps before it. */
  napCounts: number[];
  napsToday: number;
}

const LOOK_BACK = 14 * DAY;
const LEAST_NIGHTS = 3;
const LEAST_NAPS = 5;
const GAP = { least: 20 * MINUTE, beforeNap: 8 * HOUR, beforeNight: 14 * HOUR };
/** How far from the usual bedtime a night is still expected. */
const BEDTIME_LEEWAY = 90 * MINUTE;
/** With less time than this left before the night, there is no nap any more. */
const LAST_NAP = 45 * MINUTE;
const HALF_WINDOW = { least: 15 * MINUTE, most: 45 * MINUTE };
const GRID = 5 * MINUTE;

/** From the baby's own sleeps of two weeks; none while one runs, or when they are too few to tell. */
export function predictNextSleep(
  entries: readonly Entry[],
  now: number,
  nightHours: NightHours,
): SleepPrediction | null {
  const sleeps = entries
    .filter(({ kind, startedAt }) => kind === 'sleep' && startedAt.getTime() > now - LOOK_BACK)
    .sort((a, b) => a.startedAt.getTime() - b.startedAt.getTime());
  const lastEnd = sleeps.at(-1)?.endedAt?.getTime();
  if (lastEnd === undefined) return null;

  const rhythm = rhythmOf(sleeps, nightHours);
  const night = nextNight(rhythm, lastEnd);
  if (night && rhythm.napsToday >= Math.round(median(rhythm.napCounts))) return night;

  const nap = nextNap(rhythm, lastEnd);
  if (!nap) return null;
  if (isNight(nap.at, nightHours)) return night;
  return night && night.at.getTime() - nap.at.getTime() < LAST_NAP ? night : nap;
}

/** `sleeps` come earliest first. */
function rhythmOf(sleeps: readonly Entry[], nightHours: NightHours): Rhythm {
  const rhythm: Omit<Rhythm, 'napsToday'> = { napGaps: [], bedtimeGaps: [], bedtimes: [], napCounts: [] };
  let napsBefore = 0;
  sleeps.forEach((sleep, index) => {
    const woke = sleeps[index - 1]?.endedAt;
    const gap = woke ? sleep.startedAt.getTime() - woke.getTime() : 0;
    // A night lay between that nobody logged: the naps before it were yesterday's.
    if (gap > LONGEST_AWAKE) napsBefore = 0;
    if (woke && isBedtime(sleep, woke, nightHours)) {
      if (gap >= GAP.least && gap <= GAP.beforeNight) rhythm.bedtimeGaps.push(gap);
      rhythm.bedtimes.push(eveningMinutes(sleep.startedAt));
      rhythm.napCounts.push(napsBefore);
      napsBefore = 0;
    } else if (isNight(sleep.startedAt, nightHours)) {
      napsBefore = 0;
    } else {
      if (gap >= GAP.least && gap <= GAP.beforeNap) rhythm.napGaps.push({ gap, napsBefore });
      napsBefore += 1;
    }
  });
  return { ...rhythm, napsToday: napsBefore };
}

/** Whether a night begins with this sleep. Going back to sleep after a short while awake at night begins none. */
function isBedtime({ startedAt, endedAt }: Entry, woke: Date, nightHours: NightHours): boolean {
  const leastAwake = (isNight(woke, nightHours) ? 90 : 30) * MINUTE;
  if (startedAt.getTime() - woke.getTime() < leastAwake) return false;
  const hour = startedAt.getHours();
  const long = endedAt !== null && endedAt.getTime() - startedAt.getTime() >= 4 * HOUR;
  return (long && (hour >= 15 || hour < 4)) || isNight(startedAt, nightHours);
}

function nextNight({ bedtimeGaps, bedtimes }: Rhythm, lastEnd: number): SleepPrediction | null {
  if (bedtimeGaps.length < LEAST_NIGHTS) return null;
  const awake = median(bedtimeGaps);
  const usual = nearestClockTime(new Date(lastEnd + awake), Math.round(median(bedtimes)));
  const at = Math.max(lastEnd, clamp(lastEnd + awake, usual - BEDTIME_LEEWAY, usual + BEDTIME_LEEWAY));
  return {
    kind: 'night',
    ...range(at, bedtimeGaps, lastEnd),
    windowSeconds: awake / 1000,
    samples: bedtimeGaps.length,
  };
}

/** By the wall clock: on the day it changes, 19:30 is not nineteen and a half hours after midnight. */
function nearestClockTime(near: Date, minutes: number): number {
  const onDay = (days: number) =>
    new Date(near.getFullYear(), near.getMonth(), near.getDate() + days, 0, minutes).getTime();
  const ahead = onDay(0) - near.getTime();
  return Math.abs(ahead) > DAY / 2 ? onDay(-Math.sign(ahead)) : onDay(0);
}

/** The time awake grows over the day, so the same nap of other days tells most, where there are enough of them. */
function nextNap({ napGaps, napsToday }: Rhythm, lastEnd: number): SleepPrediction | null {
  if (napGaps.length < LEAST_NAPS) return null;
  const alike = napGaps.filter(({ napsBefore }) => napsBefore === napsToday);
  const pool = (alike.length >= LEAST_NAPS ? alike : napGaps).map(({ gap }) => gap);
  const awake = median(pool);
  return {
    kind: 'nap',
    ...range(lastEnd + awake, pool, lastEnd),
    windowSeconds: awake / 1000,
    samples: napGaps.length,
  };
}

/** The more the gaps differ, the wider the window. */
function range(at: number, gaps: readonly number[], notBefore: number) {
  const spread = quantile(gaps, 0.75) - quantile(gaps, 0.25);
  const half = clamp(spread / 2, HALF_WINDOW.least, HALF_WINDOW.most);
  return {
    at: new Date(at),
    from: new Date(Math.max(notBefore, Math.floor((at - half) / GRID) * GRID)),
    to: new Date(Math.ceil((at + half) / GRID) * GRID),
  };
}
