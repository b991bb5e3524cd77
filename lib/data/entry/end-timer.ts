import { justAfter, later, MINUTE } from '../time/dates';
import { type BreastFeedData, type Entry, KIND_RULES, type SleepData } from './entry';
import { minutesOf, settle } from './timer-measures';

/** A feed at the breast, which is the only kind of feed that can run. */
export type BreastFeed = Entry<'feed'> & { data: BreastFeedData };

export function isBreastFeed(entry: Pick<Entry, 'kind'> & { data: object }): entry is BreastFeed {
  return entry.kind === 'feed' && 'method' in entry.data && entry.data.method === 'breast';
}

interface SleepTimes {
  startedAt: Date;
  endedAt: Date | null;
  data: SleepData;
}

/**
 * The sleep as its own form would take it: not over before it began, nor longer than can be typed. Whoever makes it
 * shorter takes the wakings with it that lie outside then.
 */
export function fittingSleep({ startedAt, endedAt, data }: SleepTimes): SleepTimes {
  const latest = startedAt.getTime() + KIND_RULES.sleep.longest;
  const end = endedAt && later(new Date(Math.min(endedAt.getTime(), latest)), justAfter(startedAt));
  if (!data.wakings) return { startedAt, endedAt: end, data };
  const wakings = data.wakings.filter((text) => {
    const waking = new Date(text);
    return waking >= startedAt && (!end || waking <= end);
  });
  return { startedAt, endedAt: end, data: { ...data, wakings } };
}

/**
 * The feed when it ends at a time: with the side being timed, up to as much as can be typed, and never shorter than what
 * was counted.
 */
export function endedFeed({ startedAt, data }: Pick<BreastFeed, 'startedAt' | 'data'>, at: Date) {
  // The form counts each side in whole minutes, and may round both up.
  const longest = KIND_RULES.feed.longest - MINUTE;
  const since = data.running ? new Date(data.running.since) : startedAt;
  const room = data.running ? longest - fedFor(data) : longest;
  const end = new Date(Math.min(at.getTime(), since.getTime() + room));
  const settled = settle(data, end);
  return { endedAt: later(end, new Date(startedAt.getTime() + fedFor(settled))), data: settled };
}

/** Whether a timer that ends at this time has counted more than can be typed: it was forgotten, and only the user knows. */
export function wasForgotten(entry: Entry<'sleep'> | BreastFeed, at: Date): boolean {
  return lengthAt(entry, at) > KIND_RULES[entry.kind].longest;
}

function lengthAt(entry: Entry<'sleep'> | BreastFeed, at: Date): number {
  if (entry.kind === 'sleep') return at.getTime() - entry.startedAt.getTime();
  const { leftSeconds, rightSeconds } = settle(entry.data, at);
  return (minutesOf(leftSeconds) + minutesOf(rightSeconds)) * MINUTE;
}

/** In milliseconds. */
function fedFor({ leftSeconds, rightSeconds }: BreastFeedData): number {
  return (leftSeconds + rightSeconds) * 1000;
}
