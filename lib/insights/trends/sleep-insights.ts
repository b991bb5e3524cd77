/*
 * Compares the averages of two periods and returns the changes in sleep most worth telling. A
 * table gives each kind of change its threshold, its weight and the function that measures it, and
 * one loop applies them all. A positive result means more, later or longer than before.
 */
import { roundToTenth } from '@/data/values/statistics';
import { clockShift } from '../clock-minutes';
import type { Averages } from './averages';

const SHOWN = 3;

/** What can change: the words for more and for less, the least change worth telling, and what a unit of it weighs. */
const CHANGES = [
  { more: 'moreSleep', less: 'lessSleep', least: 20, weight: 1, of: minutesOf('sleepSeconds') },
  { more: 'laterBed', less: 'earlierBed', least: 15, weight: 1.2, of: bedtimeShift },
  { more: 'moreWakings', less: 'fewerWakings', least: 0.5, weight: 40, of: wakingsChange },
  { more: 'longerStretch', less: null, least: 30, weight: 1, of: minutesOf('longestSleepSeconds') },
  { more: 'longerNaps', less: 'shorterNaps', least: 10, weight: 1.5, of: napChange },
] as const;

export interface SleepInsight {
  key: NonNullable<(typeof CHANGES)[number]['more' | 'less']> | 'steady';
  /** Minutes, or wakings a night. */
  n: number;
}

/** What has changed most; none unless both periods have sleep. */
export function sleepInsights(current: Averages, previous: Averages): SleepInsight[] | null {
  // A period with 0 seconds of sleep counts as one without data, not as a drop to nothing.
  if (!current.sleepSeconds || !previous.sleepSeconds) return null;
  const insights = CHANGES.flatMap(({ more, less, least, weight, of }) => {
    const change = of(current, previous);
    // A shorter longest stretch has no wording, so its key is null and it is dropped. No change at
    // all falls to `less`, but 0 stays under every threshold.
    const key = change > 0 ? more : less;
    const n = Math.abs(change);
    // Weights make minutes and wakings comparable: 1 waking weighs 40 and so comes before 30
    // minutes more sleep, which weigh 30.
    return key && n >= least ? [{ key, n, weight: n * weight }] : [];
  })
    .sort((a, b) => b.weight - a.weight)
    .slice(0, SHOWN)
    .map(({ key, n }) => ({ key, n }));
  return insights.length > 0 ? insights : [{ key: 'steady', n: 0 }];
}

/**
 * Must stay a function declaration: the table above calls it while the module loads, which works
 * because declarations are hoisted.
 */
function minutesOf(field: 'sleepSeconds' | 'longestSleepSeconds' | 'avgNapSeconds') {
  return (current: Averages, previous: Averages) =>
    Math.round(difference(current[field], previous[field]) / 60);
}

/**
 * A missing figure on either side counts as no change, so it never reaches a threshold.
 */
function difference(value: number | null, before: number | null): number {
  return value === null || before === null ? 0 : value - before;
}

function bedtimeShift({ bedtime }: Averages, { bedtime: before }: Averages): number {
  return bedtime === null || before === null ? 0 : clockShift(bedtime, before);
}

function wakingsChange(current: Averages, previous: Averages): number {
  // Rounded before the threshold is applied, so a change of 0.46 becomes 0.5 and is told.
  return roundToTenth(difference(current.nightWakings, previous.nightWakings));
}

function napChange(current: Averages, previous: Averages): number {
  // An average of 0 means there was no nap; without this check the first naps would pass for
  // longer ones.
  return current.avgNapSeconds && previous.avgNapSeconds ? minutesOf('avgNapSeconds')(current, previous) : 0;
}
