import type { Entry } from '@/data/entry/entry';
import { findOverlap, validateTimes } from '@/data/entry/validate-entry';
import type { TextKey } from '@/i18n/keys';

import { wakingsOutside } from './wakings';

interface CheckedSleep {
  start: Date;
  /** None for a sleep that runs. */
  end: Date | null;
  wakings: readonly Date[];
  /** The sleep as it was opened; none for a new one. */
  entry: Entry<'sleep'> | null;
  birthDate: Date;
  /** Those around it, newest start first. */
  sleeps: readonly Entry<'sleep'>[];
  now: Date;
}

interface SleepProblems {
  startError: TextKey | null;
  endError: TextKey | null;
  /** Another sleep at the same time. */
  overlap: Entry<'sleep'> | null;
  /** Whether it can't be saved like this. */
  any: boolean;
}

const END_ERRORS: readonly TextKey[] = ['entry.endInFuture', 'entry.endBeforeStart', 'entry.tooLong'];

export function checkSleep(sleep: CheckedSleep): SleepProblems {
  const { start, end, wakings, entry, birthDate, sleeps, now } = sleep;
  // A sleep that was over may run again unless it would be too long by now: it is checked as if it ended now.
  const until = end ?? (entry?.endedAt ? now : null);
  const error = validateTimes({ kind: 'sleep', start, end: until, birthDate, now });
  const ofEnd = error !== null && END_ERRORS.includes(error);
  const overlap = error ? null : findOverlap(start, end, sleeps, entry?.id);
  return {
    startError: ofEnd ? null : error,
    endError: ofEnd ? error : null,
    overlap,
    any: Boolean(error ?? overlap) || wakingsOutside(wakings, start, end ?? now),
  };
}
