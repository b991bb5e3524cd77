import type { Entry, FirstsData } from '@/data/entry/entry';
import { HOUR } from '@/data/time/dates';
import { currentStreak } from '@/insights/current-streak';

/** What achievements are earned with. */
export interface BabyStats {
  diapers: number;
  /** Of milk. */
  feeds: number;
  /** Without those on top of a breast feed. */
  bottles: number;
  lateWakings: number;
  /** Different ones. */
  foods: number;
  /** Without teeth and monthly photos. */
  firsts: number;
  /** Of the sleeps that have ended; not rounded. */
  sleepHours: number;
  baths: number;
  teeth: number;
  steps: boolean;
  streak: number;
  growth: number;
}

/** Of entries that are at hand. A whole diary is counted by `readStats`. */
export function buildStats(entries: readonly Entry[], now: Date = new Date()): BabyStats {
  const feeds = entries.filter((entry) => entry.kind === 'feed').map(({ data }) => data);
  const meals = feeds.filter((feed) => feed.method === 'solids');
  const sleeps = entries.filter((entry) => entry.kind === 'sleep');
  const slept = sleeps.reduce(
    (sum, { startedAt, endedAt }) => sum + (endedAt ? endedAt.getTime() - startedAt.getTime() : 0),
    0,
  );
  return {
    diapers: entries.filter(({ kind }) => kind === 'diaper').length,
    feeds: feeds.length - meals.length,
    bottles: feeds.filter(({ method }) => method === 'bottle').length,
    lateWakings: countLateWakings(sleeps.flatMap(({ data }) => data.wakings ?? [])),
    foods: countFoods(meals.flatMap(({ foods, customFoods }) => [...foods, ...customFoods])),
    sleepHours: slept / HOUR,
    baths: entries.filter(({ kind, data }) => kind === 'routine' && data.routine === 'bath').length,
    ...countFirsts(entries.filter((entry) => entry.kind === 'firsts').map(({ data }) => data)),
    streak: currentStreak(
      entries.map(({ startedAt }) => startedAt),
      now,
    ),
    growth: entries.filter(({ kind }) => kind === 'growth').length,
  };
}

/** Those from two until four at night. */
export function countLateWakings(times: readonly string[]): number {
  return times.filter((time) => [2, 3].includes(new Date(time).getHours())).length;
}

export function countFoods(names: readonly string[]): number {
  return new Set(names.map((name) => name.toLowerCase())).size;
}

export function countFirsts(firsts: readonly FirstsData[]): Pick<BabyStats, 'firsts' | 'teeth' | 'steps'> {
  return {
    firsts: firsts.filter(({ tooth, month }) => !tooth && month === undefined).length,
    teeth: new Set(firsts.flatMap(({ tooth }) => tooth || [])).size,
    steps: firsts.some(({ key }) => key === 'steps'),
  };
}
