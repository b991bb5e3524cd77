import { readPreference, writePreference } from '@/data/diary/preferences';
import { onUncaughtError } from '@/platform/app/uncaught-errors';

import { isValidKey, screenKey } from '@/ui/frame/screen-key';

const PREFERENCE = 'usage.day';
const MOST_KEYS = 60;
export const MOST_COUNTED = 99_999;

export type Counts = Record<string, number>;

/** What was used on one day of the universal time. */
export interface UsageDay {
  day: string;
  screens: Counts;
  /** From the first one of the day on. */
  events?: Counts;
}

let cached: UsageDay | null = null;
let reading: Promise<UsageDay> | null = null;

export function utcDay(date: Date = new Date()): string {
  return date.toISOString().slice(0, 10);
}

/** The day's one record, which all counting changes. What was counted on earlier days is dropped. */
export async function usageToday(): Promise<UsageDay> {
  if (cached?.day === utcDay()) return cached;
  reading ??= readToday().finally(() => {
    reading = null;
  });
  return reading;
}

async function readToday(): Promise<UsageDay> {
  const stored = await readPreference<UsageDay | null>(PREFERENCE, null);
  const day = utcDay();
  cached = stored?.day === day ? stored : { day, screens: {} };
  return cached;
}

/** Counts a visit. */
export function countScreen(path: string): void {
  void count('screens', screenKey(path));
}

export function countEvent(name: string): void {
  void count('events', name);
}

/** Gives the way to stop, since nothing is counted for a user who no longer wants it. */
export function countUncaughtErrors(): () => void {
  return onUncaughtError((fatal) => countEvent(fatal ? 'err.fatal' : 'err.js'));
}

async function count(bucket: 'screens' | 'events', key: string | null): Promise<void> {
  if (key === null || !isValidKey(key)) return;
  const today = await usageToday();
  const counts = (today[bucket] ??= {});
  const before = Object.hasOwn(counts, key) ? counts[key]! : 0;
  if (before === 0 && isFull(counts)) return;
  counts[key] = Math.min(MOST_COUNTED, before + 1);
  void writePreference(PREFERENCE, today);
}

export function isFull(counts: Counts): boolean {
  return Object.keys(counts).length >= MOST_KEYS;
}
