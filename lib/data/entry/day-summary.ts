/*
 * Adds up a list of entries into the totals of one stretch of time. `summarizeDay` goes over the
 * list once with a fresh summary, and `count` and `countFeed` add to that same object. Sleep is
 * cut to the part that overlaps the range, whereas an entry's counts and feeding amounts depend on
 * its start alone. One `now` serves the whole pass, so timers that still run are measured up to
 * the same moment.
 */
import { secondsByClock } from '../time/dates';
import type { Entry, FeedData } from './entry';
import { bottleTotalMl, breastTotals } from './timer-measures';

export interface DaySummary {
  /** Sleep within the range, wherever it began, by the minutes that its times show; everything else counts where it started. */
  sleepSeconds: number;
  sleeps: number;
  wakings: number;
  feeds: number;
  breastSeconds: number;
  bottleMl: number;
  solids: number;
  diapers: number;
  wet: number;
  dirty: number;
}

export function summarizeDay(
  entries: readonly Entry[],
  from: Date,
  to: Date,
  now: number = Date.now(),
): DaySummary {
  const summary: DaySummary = {
    sleepSeconds: 0,
    sleeps: 0,
    wakings: 0,
    feeds: 0,
    breastSeconds: 0,
    bottleMl: 0,
    solids: 0,
    diapers: 0,
    wet: 0,
    dirty: 0,
  };
  for (const entry of entries) {
    if (entry.kind === 'sleep') summary.sleepSeconds += secondsWithin(entry, from, to, now);
    // The start belongs to the range and the end doesn't, so an entry that begins exactly at `to`
    // falls to the next range and isn't counted twice.
    if (entry.startedAt >= from && entry.startedAt < to) count(summary, entry, now);
  }
  return summary;
}

function secondsWithin(entry: Entry, from: Date, to: Date, now: number): number {
  const start = Math.max(entry.startedAt.getTime(), from.getTime());
  const end = Math.min(entry.endedAt?.getTime() ?? now, to.getTime());
  // A sleep outside the range leaves the end at or before the start, which must give 0 rather than
  // a negative span.
  return end > start ? secondsByClock(new Date(start), new Date(end)) : 0;
}

function count(summary: DaySummary, entry: Entry, now: number): void {
  if (entry.kind === 'sleep') {
    summary.sleeps += 1;
    summary.wakings += entry.data.wakings?.length ?? 0;
  } else if (entry.kind === 'feed') {
    summary.feeds += 1;
    countFeed(summary, entry.data, now);
  } else if (entry.kind === 'diaper') {
    summary.diapers += 1;
    summary.wet += Number(entry.data.wet);
    summary.dirty += Number(entry.data.dirty);
  }
}

function countFeed(summary: DaySummary, feed: FeedData, now: number): void {
  switch (feed.method) {
    case 'solids':
      summary.solids += 1;
      break;
    case 'bottle':
      summary.bottleMl += bottleTotalMl(feed);
      break;
    case 'combined':
      summary.breastSeconds += feed.leftSeconds + feed.rightSeconds;
      summary.bottleMl += bottleTotalMl(feed);
      break;
    // What remains is a feed at the breast, whose running side counts up to `now`.
    default: {
      const { left, right } = breastTotals(feed, now);
      summary.breastSeconds += left + right;
    }
  }
}
