import { addDays, calendarDaysBetween, HOUR, later } from '../time/dates';
import { sum } from '../values/statistics';
import type { Entry, QUICK_LOG_KINDS } from './entry';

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

/** Shorter than this, it may have been a night that the baby slept through for once. */
const SHORTEST_PAUSE = 15 * HOUR;

/** A period with so much around it that a pause at its edges shows. */
export function withSurroundings({ from, to }: Stretch): Stretch {
  return { from: addDays(from, -2), to: addDays(to, 2) };
}

/**
 * The times around a period in which a kind was logged: each from its first entry to the last before a pause. Where
 * the diary was silent for much longer than usual, nobody logged.
 */
export function loggedStretches(
  entries: readonly Entry[],
  kind: DailyKind,
  period: Stretch,
  now: number,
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
  const [first, last] = [logged[0], logged.at(-1)];
  if (!first || !last) return [];
  const silences = logged.map(({ to }, index) => ({ from: to, to: logged[index + 1]?.from ?? until }));
  const ended = silences.slice(0, -1).map(({ from, to }) => to - from);
  const days = calendarDaysBetween(new Date(first.from), new Date(last.from)) + 1;
  // One at least as long comes on every second day, or after every second entry where those are fewer.
  const usual = ended.sort((a, b) => b - a)[Math.floor(Math.min(days, logged.length) / 2)] ?? 0;
  const pauses = silences.filter(({ from, to }) => to - from >= Math.max(SHORTEST_PAUSE, 2.5 * usual));

  return [first, ...pauses.map(({ to }) => ({ from: to }))].map(({ from }, index) => ({
    from: new Date(from),
    to: new Date(pauses[index]?.from ?? until),
  }));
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
  return !!begins && begins.getTime() < now && addDays(begins, 1).getTime() > now;
}
