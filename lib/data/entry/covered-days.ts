import { addDays, ageParts, calendarDaysBetween, dayKey, HOUR, later } from '../time/dates';
import { sum } from '../values/statistics';
import type { Entry, QUICK_LOG_KINDS } from './entry';
import { LONGEST_AWAKE } from './timer-measures';

/** No baby goes a day without any of these: a day that has none of a kind is one on which nobody logged it. */
export type DailyKind = (typeof QUICK_LOG_KINDS)[number];

export interface Stretch {
  from: Date;
  to: Date;
}

/** Whole days, each with every hour of the clock, since half a day may be all night. */
export interface CoveredDays extends Stretch {
  days: number;
  /** When the stretch of the diary began that they are of. */
  loggedSince: Date;
}

/** A day, also where the clocks go forward. */
const PAUSE = 23 * HOUR;
/**
 * Who goes longer without a kind wasn't logged, by the age in months. Above it some sleep through, do without the nap or
 * the evening's milk, or have their last diaper early and the next one late.
 */
const LONGEST_SILENCES: Record<DailyKind, readonly { below: number; silence: number }[]> = {
  sleep: [
    { below: 18, silence: LONGEST_AWAKE },
    { below: Infinity, silence: 18 * HOUR },
  ],
  feed: [
    { below: 2, silence: 10 * HOUR },
    { below: 12, silence: 15 * HOUR },
  ],
  diaper: [
    { below: 12, silence: 15 * HOUR },
    { below: 24, silence: 18 * HOUR },
  ],
};
/** Who logs a kind once a day, as a toddler's last diaper, doesn't do so on the minute. */
const ONCE_A_DAY = { silence: 18 * HOUR, pause: 36 * HOUR };

/** A period with so much around it that a pause at its edges shows. */
export function withSurroundings({ from, to }: Stretch): Stretch {
  return { from: addDays(from, -2), to: addDays(to, 2) };
}

/** The times around a period in which a kind was logged: each from its first entry to the last before a pause. */
export function loggedStretches(
  entries: readonly Entry[],
  kind: DailyKind,
  period: Stretch,
  now: number,
  birthDate: Date | undefined,
): Stretch[] {
  const around = withSurroundings(period);
  const [since, until] = [around.from.getTime(), Math.min(around.to.getTime(), now)];
  const logged = entries
    .filter((entry) => entry.kind === kind)
    .map(({ startedAt, endedAt }) => {
      const from = startedAt.getTime();
      return { from, to: kind === 'sleep' ? Math.min(endedAt?.getTime() ?? until, until) : from };
    })
    .filter(({ from }) => from >= since && from < until)
    .sort((a, b) => a.from - b.from);
  const silences = logged.map(({ to }, index) => ({ from: to, to: logged[index + 1]?.from ?? until }));
  const ended = silences.slice(0, -1);
  const long = ended.filter(({ from, to }) => to - from >= ONCE_A_DAY.silence).length;
  // A single long one, as after a first bottle, is no habit.
  const least = long > 1 && long > ended.length / 2 ? ONCE_A_DAY.pause : PAUSE;
  const isHalfDay = ({ from, to }: (typeof silences)[number]) =>
    to - from >= longestWithout(kind, birthDate, from) && to - from < least;
  // Who never logs the nights, or a meal, has averages of what is logged.
  const days = new Set(logged.map(({ from }) => dayKey(new Date(from)))).size;
  const usual = ended.filter(isHalfDay).length >= days / 2;
  const pauses = silences.filter((silence, index) => {
    // Nothing may come after the last one: a whole day of it would be one without an entry.
    const isPause = silence.to - silence.from >= (index < ended.length ? least : PAUSE);
    return isPause || (!usual && isHalfDay(silence));
  });

  return [...logged.slice(0, 1), ...pauses.map(({ to }) => ({ from: to }))].map(({ from }, index) => ({
    from: new Date(from),
    to: new Date(pauses[index]?.from ?? until),
  }));
}

function longestWithout(kind: DailyKind, birthDate: Date | undefined, at: number): number {
  const months = birthDate ? ageParts(birthDate, new Date(at)).months : Infinity;
  return LONGEST_SILENCES[kind].find(({ below }) => months < below)?.silence ?? Infinity;
}

/** The days of a period over which an average is taken: as many as the logged stretches have room for. */
export function coveredDays(logged: readonly Stretch[], period: Stretch): CoveredDays[] {
  return logged.flatMap((stretch) => {
    const from = later(stretch.from, period.from);
    const ended = stretch.to < period.to;
    const to = ended ? stretch.to : period.to;
    const apart = calendarDaysBetween(from, to);
    const days = addDays(to, -apart) < from ? apart - 1 : apart;
    // Counted back from the last entry, a day would lack that one, which may be its only one.
    const whole = ended ? { from, to: addDays(from, days) } : { from: addDays(to, -days), to };
    return days > 0 ? { ...whole, days, loggedSince: stretch.from } : [];
  });
}

export function countDays(covered: readonly CoveredDays[]): number {
  return sum(covered.map(({ days }) => days));
}

/** Whether a kind is logged again, or for the first time, but not for a whole day yet. */
export function isFirstDay(logged: readonly Stretch[], now: number): boolean {
  const begins = logged.at(-1)?.from;
  if (!begins || begins.getTime() >= now || addDays(begins, 1).getTime() <= now) return false;
  // Who notes a kind every few days would wait for that day in vain.
  return logged.length < 3 || logged.slice(0, -1).some(({ from, to }) => addDays(from, 1) <= to);
}
