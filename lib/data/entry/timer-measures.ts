import { HOUR, MINUTE } from '../time/dates';
import { type BottleFeedData, type BreastFeedData, type Entry, KIND_RULES, type PumpData } from './entry';

export const TUMMY_GOAL_MINUTES = 30;
/** Until this age in calendar months the goal is shown. */
export const TUMMY_GOAL_MONTHS = 7;

/** Nobody stays awake for longer: a sleep after that wasn't logged. */
export const LONGEST_AWAKE = 12 * HOUR;

/** Whether the entry is a timer that still counts. Contractions have rules of their own. */
export function isRunning(entry: Entry): boolean {
  if (entry.endedAt || !KIND_RULES[entry.kind].timed) return false;
  return entry.kind !== 'feed' || entry.data.method === 'breast';
}

/** Whole seconds on each side, the run being timed now included. */
export function breastTotals(data: BreastFeedData, now: number): { left: number; right: number } {
  const timed = (side: 'left' | 'right') =>
    data.running?.side === side
      ? Math.max(0, Math.floor((now - new Date(data.running.since).getTime()) / 1000))
      : 0;
  return { left: data.leftSeconds + timed('left'), right: data.rightSeconds + timed('right') };
}

/** Banks the run being timed, so that nothing runs any more and no second is lost. */
export function settle(data: BreastFeedData, at: Date): BreastFeedData {
  const { running, ...banked } = data;
  if (!running) return data;
  const { left, right } = breastTotals(data, at.getTime());
  return { ...banked, leftSeconds: left, rightSeconds: right };
}

/** For a field: whole minutes, whatever was timed. */
export function minutesOf(seconds: number): number {
  return Math.round(seconds / 60);
}

/** What a stopwatch adds to a field of minutes: whole ones, and at least one. */
export function timedMinutes(since: number, now: number): number {
  return Math.max(1, Math.round((now - since) / MINUTE));
}

export function tummyMinutes(entries: readonly Entry[]): number {
  return entries.reduce((sum, { kind, data }) => {
    const isTummyTime = kind === 'routine' && data.routine === 'tummyTime';
    return isTummyTime ? sum + (data.minutes ?? 0) : sum;
  }, 0);
}

export function bottleTotalMl(milk: Pick<BottleFeedData, 'breastMilkMl' | 'formulaMl'>): number {
  return milk.breastMilkMl + milk.formulaMl;
}

export function pumpTotalMl(data: PumpData): number {
  return data.mode === 'sides' ? data.leftMl + data.rightMl : data.totalMl;
}
