import { validateTimes } from '@/data/entry/validate-entry';
import { DAY, MINUTE } from '@/data/time/dates';
import type { TextKey } from '@/i18n/keys';

/** Any number of minutes can be typed, also one that leads out of the calendar. */
const LONGEST = DAY;

export interface BreastSpan {
  startedAt: Date;
  endedAt: Date;
}

/**
 * When a feed of so many minutes was. Unless its start was chosen it began with its stopwatch, or else ends now;
 * either way it ends by now, though stopwatches round up.
 */
export function breastSpan(
  chosenStart: Date | null,
  minutes: number,
  now: number,
  timedSince: number = now,
): BreastSpan {
  const length = Math.min(minutes * MINUTE, LONGEST);
  const startedAt = chosenStart ?? new Date(Math.min(timedSince, now - length));
  return { startedAt, endedAt: new Date(startedAt.getTime() + length) };
}

export function breastSpanError(
  { startedAt, endedAt }: BreastSpan,
  birthDate: Date,
  now: number,
): TextKey | null {
  if (endedAt.getTime() - startedAt.getTime() >= LONGEST) return 'entry.tooManyMinutes';
  const end = endedAt > startedAt ? endedAt : null;
  return validateTimes({
    kind: 'feed',
    start: startedAt,
    end,
    byMinutes: true,
    birthDate,
    now: new Date(now),
  });
}
