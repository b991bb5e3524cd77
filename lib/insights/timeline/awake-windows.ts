import type { Entry } from '@/data/entry/entry';
import { LONGEST_AWAKE } from '@/data/entry/timer-measures';
import { secondsByClock } from '@/data/time/dates';

/** Shorter than this it isn't worth telling. */
export const MIN_AWAKE_SECONDS = 60;

/** The time between two sleeps. */
interface AwakeWindow {
  secs: number;
  from: Date;
  to: Date;
}

export interface AwakeWindows {
  /** By the id of the sleep that each window follows. */
  before: ReadonlyMap<string, AwakeWindow>;
  lastSleep: Entry<'sleep'> | null;
  /** Seconds since the last sleep ended; 0 while one runs, after the longest time awake, and on any day but today. */
  awakeNow: number;
}

/** `entries` come newest start first. */
export function awakeWindows(entries: readonly Entry[], now: number, today: boolean): AwakeWindows {
  const sleeps = entries.filter((entry): entry is Entry<'sleep'> => entry.kind === 'sleep');
  const before = new Map<string, AwakeWindow>();
  sleeps.forEach((sleep, index) => {
    const next = sleeps[index - 1];
    if (!next || !sleep.endedAt) return;
    const [from, to] = [sleep.endedAt, next.startedAt];
    if (to.getTime() - from.getTime() < MIN_AWAKE_SECONDS * 1000) return;
    before.set(sleep.id, { secs: secondsByClock(from, to), from, to });
  });
  const lastSleep = sleeps[0] ?? null;
  const since = today ? lastSleep?.endedAt : null;
  const awakeNow = since && now - since.getTime() <= LONGEST_AWAKE ? secondsByClock(since, new Date(now)) : 0;
  return { before, lastSleep, awakeNow };
}
