import type { Entry } from '@/data/entry/entry';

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
  /** Seconds since the last sleep ended; 0 while one runs, and on any day but today. */
  awakeNow: number;
}

/** `entries` come newest start first. */
export function awakeWindows(entries: readonly Entry[], now: number, today: boolean): AwakeWindows {
  const sleeps = entries.filter((entry): entry is Entry<'sleep'> => entry.kind === 'sleep');
  const before = new Map<string, AwakeWindow>();
  sleeps.forEach((sleep, index) => {
    const next = sleeps[index - 1];
    if (!next || !sleep.endedAt) return;
    const secs = secondsBetween(sleep.endedAt, next.startedAt.getTime());
    if (secs >= MIN_AWAKE_SECONDS) before.set(sleep.id, { secs, from: sleep.endedAt, to: next.startedAt });
  });
  const lastSleep = sleeps[0] ?? null;
  const awakeNow = today && lastSleep?.endedAt ? secondsBetween(lastSleep.endedAt, now) : 0;
  return { before, lastSleep, awakeNow };
}

function secondsBetween(from: Date, to: number): number {
  return (to - from.getTime()) / 1000;
}
