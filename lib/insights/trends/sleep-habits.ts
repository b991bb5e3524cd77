import type { Entry, SleepData } from '@/data/entry/entry';

export const HABIT_GROUPS = ['fellAsleep', 'place', 'wokeUp'] as const;

type HabitGroup = (typeof HABIT_GROUPS)[number];

/** Most frequent first. */
export type SleepHabits = Record<HabitGroup, { value: string; count: number }[]>;

/** Of the sleeps that start from `from` up to `to`; none when nothing was noted with any of them. */
export function sleepHabits(entries: readonly Entry[], from: Date, to: Date): SleepHabits | null {
  const sleeps = entries.flatMap((entry) =>
    entry.kind === 'sleep' && entry.startedAt >= from && entry.startedAt < to ? [entry.data] : [],
  );
  const habits = {
    fellAsleep: tally(sleeps, 'fellAsleep'),
    place: tally(sleeps, 'place'),
    wokeUp: tally(sleeps, 'wokeUp'),
  };
  return HABIT_GROUPS.some((group) => habits[group].length > 0) ? habits : null;
}

function tally(sleeps: readonly SleepData[], group: HabitGroup): SleepHabits[HabitGroup] {
  const counts = new Map<string, number>();
  for (const { [group]: value } of sleeps) {
    if (value) counts.set(value, (counts.get(value) ?? 0) + 1);
  }
  return [...counts].map(([value, count]) => ({ value, count })).sort((a, b) => b.count - a.count);
}
