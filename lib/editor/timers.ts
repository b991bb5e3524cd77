import type { BreastFeedData, BreastSide, DiaperData, Entry } from '@/data/entry/entry';
import { settle } from '@/data/entry/timer-measures';
import {
  createEntry,
  getEntry,
  lastEntryOfKind,
  listEntriesBetween,
  updateEntry,
} from '@/data/records/entries';
import { timestamp } from '@/data/records/stored-values';
import type { Undo } from '@/data/records/undo';
import { changeRows } from '@/data/records/write-row';
import type { Database } from '@/platform/database/database-types';

/** A feed at the breast, which is the only kind of feed that can run. */
export type BreastFeed = Entry<'feed'> & { data: BreastFeedData };

/** The latest sleep, as long as it has no end; an older open sleep is left over from something. */
export async function findRunningSleep(db: Database, babyId: string): Promise<Entry<'sleep'> | null> {
  const sleep = await lastEntryOfKind(db, babyId, 'sleep');
  return sleep?.endedAt ? null : sleep;
}

/**
 * Starts a sleep, or ends `running`: the sleep that was on the screen when the button was pressed. When another
 * phone was quicker, nothing is written and the result is none.
 */
export async function toggleSleep(
  db: Database,
  babyId: string,
  running: Entry<'sleep'> | null,
  at: Date = new Date(),
): Promise<{ id: string; started: boolean } | null> {
  const latest = await lastEntryOfKind(db, babyId, 'sleep');
  const runningNow = latest?.endedAt ? null : latest;
  if (runningNow?.id !== running?.id) return null;
  if (runningNow) {
    await updateEntry(db, runningNow.id, { endedAt: later(at, runningNow.startedAt) });
    await dropOrphanSleeps(db, babyId);
    return { id: runningNow.id, started: false };
  }
  const startedAt = latest?.endedAt ? later(at, latest.endedAt) : at;
  const id = await createEntry(db, { babyId, kind: 'sleep', startedAt, endedAt: null, data: {} });
  return { id, started: true };
}

/** Deletes open sleeps that a finished one has overtaken. */
export function dropOrphanSleeps(db: Database, babyId: string): Promise<void> {
  return changeRows(
    db,
    'entries',
    { deleted_at: timestamp() },
    `baby_id = ? AND kind = 'sleep' AND deleted_at IS NULL AND ended_at IS NULL
       AND started_at < (SELECT max(ended_at) FROM entries
                         WHERE baby_id = ? AND kind = 'sleep' AND deleted_at IS NULL)`,
    babyId,
    babyId,
  );
}

/** Gives the wakings as they were, for Undo. The stored sleep is read again: it may have changed since. */
export async function addNightWaking(
  db: Database,
  sleep: Entry<'sleep'>,
  at: Date = new Date(),
): Promise<string[]> {
  const current = (await getEntry(db, sleep.id, 'sleep')) ?? sleep;
  const wakings = current.data.wakings ?? [];
  await setNightWakings(db, current, [...wakings, timestamp(at)]);
  return wakings;
}

export async function setNightWakings(db: Database, sleep: Entry<'sleep'>, wakings: string[]): Promise<void> {
  await updateEntry(db, sleep.id, { data: { ...sleep.data, wakings } });
}

export function logDiaper(
  db: Database,
  babyId: string,
  data: DiaperData,
  at: Date = new Date(),
): Promise<string> {
  return createEntry(db, { babyId, kind: 'diaper', startedAt: at, endedAt: at, data });
}

/** The latest feed, when it runs. */
export async function findRunningBreastFeed(db: Database, babyId: string): Promise<BreastFeed | null> {
  const feed = await lastEntryOfKind(db, babyId, 'feed');
  return isRunningFeed(feed) ? feed : null;
}

export function isBreastFeed(feed: Entry<'feed'>): feed is BreastFeed {
  return feed.data.method === 'breast';
}

/** Whether a side is timed or the feed is paused. */
export function isRunningFeed(feed: Entry<'feed'> | null): feed is BreastFeed {
  return feed !== null && !feed.endedAt && isBreastFeed(feed);
}

export async function lastBreastSide(db: Database, babyId: string): Promise<BreastSide | null> {
  const feed = await lastEntryOfKind(db, babyId, 'feed');
  return (feed && isBreastFeed(feed) && feed.data.lastSide) || null;
}

/** Starts a feed, or times this side of the running one; only a new feed takes `startedAt`. */
export async function startBreastSide(
  db: Database,
  babyId: string,
  side: BreastSide,
  startedAt: Date = new Date(),
): Promise<string> {
  const feed = await findRunningBreastFeed(db, babyId);
  if (feed) {
    await timeBreastSide(db, feed, side);
    return feed.id;
  }
  const start = await afterOtherFeeds(db, babyId, startedAt, new Date());
  const data: BreastFeedData = {
    method: 'breast',
    leftSeconds: 0,
    rightSeconds: 0,
    firstSide: side,
    lastSide: side,
    running: { side, since: timestamp(start) },
  };
  return createEntry(db, { babyId, kind: 'feed', startedAt: start, endedAt: null, data });
}

/** Switches to this side, or goes on with it after a pause. */
export async function timeBreastSide(db: Database, feed: BreastFeed, side: BreastSide): Promise<void> {
  const now = new Date();
  const running = { side, since: timestamp(now) };
  await updateEntry(db, feed.id, { data: { ...settle(feed.data, now), lastSide: side, running } });
}

export async function pauseBreastFeed(db: Database, feed: BreastFeed): Promise<void> {
  await updateEntry(db, feed.id, { data: settle(feed.data, new Date()) });
}

async function finishBreastFeed(db: Database, feed: BreastFeed, at: Date = new Date()): Promise<void> {
  await updateEntry(db, feed.id, { endedAt: at, data: settle(feed.data, at) });
}

/** While nothing is banked, the side being timed began with the feed. */
export async function setBreastFeedStart(db: Database, feed: BreastFeed, startedAt: Date): Promise<void> {
  const start = await afterOtherFeeds(db, feed.babyId, startedAt, feed.startedAt);
  const { leftSeconds, rightSeconds, running } = feed.data;
  const fresh = leftSeconds + rightSeconds === 0;
  const data =
    running && fresh ? { ...feed.data, running: { ...running, since: timestamp(start) } } : feed.data;
  await updateEntry(db, feed.id, { startedAt: start, data });
}

/** Only the latest feed can run, so one that is timed never begins before the others that are there. */
async function afterOtherFeeds(db: Database, babyId: string, startedAt: Date, until: Date): Promise<Date> {
  const feeds = await listEntriesBetween(db, babyId, startedAt, until, ['feed']);
  const latest = feeds.find((feed) => feed.startedAt >= startedAt);
  return latest ? new Date(latest.startedAt.getTime() + 1) : startedAt;
}

/**
 * Ends running breast feeds at the start of the feed that came after them, since only the latest one can run.
 * To be called after a feed was logged.
 */
export async function finishOvertakenFeeds(db: Database, babyId: string): Promise<Undo> {
  const now = new Date();
  const open = (await listEntriesBetween(db, babyId, now, now, ['feed'])).filter(isRunningFeed);
  const overtaken: BreastFeed[] = [];
  for (const feed of open) {
    const since = await listEntriesBetween(db, babyId, feed.startedAt, now, ['feed']);
    const next = since.findLast((other) => other.startedAt > feed.startedAt);
    if (!next) continue;
    await finishBreastFeed(db, feed, next.startedAt);
    overtaken.push(feed);
  }
  return async (tx) => {
    for (const { id, data } of overtaken) await updateEntry(tx, id, { endedAt: null, data });
  };
}

function later(a: Date, b: Date): Date {
  return a > b ? a : b;
}
