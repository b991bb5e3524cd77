import { isRecord } from '@/data/records/stored-values';

/** What the device remembers of its suggestions. Times are in milliseconds. */
export interface DiscoverState {
  /** The first start of the app. */
  since: number;
  off: boolean;
  snoozedUntil: number;
  /** When `current` began to be suggested; 0 for never. */
  lastShown: number;
  /** The steps that were dismissed or toured. */
  done: readonly string[];
  current?: string;
}

export function newState(now: number): DiscoverState {
  return { since: now, off: false, snoozedUntil: 0, lastShown: 0, done: [] };
}

export function isDiscoverState(stored: unknown): stored is DiscoverState {
  return (
    isRecord(stored) &&
    [stored.since, stored.snoozedUntil, stored.lastShown].every(Number.isFinite) &&
    typeof stored.off === 'boolean' &&
    isTextList(stored.done) &&
    (stored.current === undefined || typeof stored.current === 'string')
  );
}

export function isTextList(stored: unknown): stored is string[] {
  return Array.isArray(stored) && stored.every((item) => typeof item === 'string');
}
