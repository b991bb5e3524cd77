import { type BreastFeed, isBreastFeed } from '@/data/entry/end-timer';
import type { BreastFeedData, BreastSide, DiaperData, Entry } from '@/data/entry/entry';
import { settle } from '@/data/entry/timer-measures';
import { changeEntry } from '@/data/records/change-entry';
import {
  createEntry,
  deleteEntry,
  getEntry,
  lastEntryOfKind,
  listEntriesBetween,
  restoreEntry,
  updateEntry,
} from '@/data/records/entries';
import { nextStart } from '@/data/records/overtaken';
import { timestamp } from '@/data/records/stored-values';
import type { Undo } from '@/data/records/undo';
import { justAfter, later, latestNow, MINUTE } from '@/data/time/dates';
import type { Database } from '@/platform/database/database-types';

export type RemovedEntry = Pick<Entry, 'id' | 'kind'>;
export type MovableEntry = Pick<Entry, 'id' | 'babyId' | 'kind' | 'startedAt'>;

/** Two starts this close are one, pressed on two phones. */
const SAME_SLEEP = 15 * MINUTE;

export interface ToggledSleep {
  id: string;
  started: boolean;
  undo: Undo;
}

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
): Promise<ToggledSleep | null> {
  const latest = await lastEntryOfKind(db, babyId, 'sleep');
  const runningNow = latest?.endedAt ? null : latest;
  if (runningNow?.id !== running?.id) return null;
  return runningNow ? endSleep(db, runningNow, at) : startSleep(db, babyId, latest, at);
}

/** After `latest`, the baby's last sleep. */
export async function startSleep(
  db: Database,
  babyId: string,
  latest: Entry<'sleep'> | null,
  at: Date,
): Promise<ToggledSleep> {
  const startedAt = latest ? later(at, later(earliestToggle(latest), justAfter(latest.startedAt))) : at;
  const id = await createEntry(db, { babyId, kind: 'sleep', startedAt, endedAt: null, data: {} });
  const overlaps = latest?.endedAt && latest.endedAt > startedAt;
  const shortened = overlaps ? await endSleep(db, latest, startedAt) : null;
  return {
    id,
    started: true,
    async undo(tx) {
      await removeEntry(tx, { id, kind: 'sleep' });
      await shortened?.undo(tx);
    },
  };
}

export async function endSleep(db: Database, sleep: Entry<'sleep'>, at: Date): Promise<ToggledSleep> {
  const undo = await changeEntry(db, sleep.id, { endedAt: at });
  return { id: sleep.id, started: false, undo };
}

/** Before this the next sleep can't start, nor a running one end. An end that lies ahead is none yet. */
export function earliestToggle({ startedAt, endedAt }: Entry<'sleep'>): Date {
  return endedAt && endedAt <= latestNow() ? endedAt : startedAt;
}

/** Notes a waking on a sleep that still runs; none when another phone has ended it. */
export async function addNightWaking(
  db: Database,
  { id }: Entry<'sleep'>,
  at: Date = new Date(),
): Promise<{ count: number; undo: Undo } | null> {
  const sleep = await getEntry(db, id, 'sleep');
  if (!sleep || sleep.endedAt) return null;
  const wakings = [...(sleep.data.wakings ?? []), timestamp(later(at, sleep.startedAt))];
  const undo = await changeEntry(db, id, { data: { ...sleep.data, wakings } });
  return { count: wakings.length, undo };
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

/** The latest pumping, as long as it has no end. */
export async function findRunningPump(db: Database, babyId: string): Promise<Entry<'pump'> | null> {
  const pump = await lastEntryOfKind(db, babyId, 'pump');
  return pump?.endedAt ? null : pump;
}

/** Whether a side is timed or the feed is paused. */
export function isRunningFeed(feed: Entry<'feed'> | null): feed is BreastFeed {
  return feed !== null && !feed.endedAt && isBreastFeed(feed);
}

export async function lastBreastSide(db: Database, babyId: string): Promise<BreastSide | null> {
  const feed = await lastEntryOfKind(db, babyId, 'feed');
  return (feed && isBreastFeed(feed) && feed.data.lastSide) || null;
}

/** Starts a feed, or times this side of the running one; only a new feed takes the start and the note. */
export async function startBreastSide(
  db: Database,
  babyId: string,
  side: BreastSide,
  { startedAt = new Date(), note }: { startedAt?: Date; note?: string } = {},
): Promise<string> {
  const feed = await findRunningBreastFeed(db, babyId);
  if (feed) {
    await timeBreastSide(db, feed, side);
    return feed.id;
  }
  const start = await afterOtherFeeds(db, babyId, startedAt, latestNow());
  const data: BreastFeedData = {
    method: 'breast',
    leftSeconds: 0,
    rightSeconds: 0,
    firstSide: side,
    lastSide: side,
    running: { side, since: timestamp(start) },
  };
  return createEntry(db, { babyId, kind: 'feed', startedAt: start, endedAt: null, data, note });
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

/** While nothing is counted, the side being timed began with the feed. What is counted fits in after the start. */
export async function setBreastFeedStart(db: Database, feed: BreastFeed, startedAt: Date): Promise<void> {
  const { leftSeconds, rightSeconds, running } = feed.data;
  const counted = (leftSeconds + rightSeconds) * 1000;
  const countedUntil = running ? Date.parse(running.since) : Date.now();
  const latest = new Date(counted > 0 ? countedUntil - counted : Date.now());
  const wanted = startedAt < latest ? startedAt : latest;
  const start = await afterOtherFeeds(db, feed.babyId, wanted, feed.startedAt);
  const data =
    running && counted === 0 ? { ...feed.data, running: { ...running, since: timestamp(start) } } : feed.data;
  await updateEntry(db, feed.id, { startedAt: start, data });
}

/** Only the latest feed can run, so one that is timed never begins before the others that are there. */
async function afterOtherFeeds(db: Database, babyId: string, startedAt: Date, until: Date): Promise<Date> {
  const feeds = await listEntriesBetween(db, babyId, startedAt, until, ['feed']);
  const latest = feeds.find((feed) => feed.startedAt >= startedAt);
  return latest ? justAfter(latest.startedAt) : startedAt;
}

/**
 * For a form. A sleep that two phones have timed goes as one: else the other phone's timer would run on. What ran beside
 * one that is over is another sleep, and stays.
 */
export async function removeWithDouble(db: Database, entry: MovableEntry): Promise<Undo> {
  const sleep = await getEntry(db, entry.id, 'sleep');
  if (!sleep) return removeEntry(db, entry);
  const another = sleep.endedAt ? await findRunningSleep(db, entry.babyId) : null;
  const undo = await removeEntry(db, entry);
  const double = await findRunningSleep(db, entry.babyId);
  if (!double || double.id === another?.id) return undo;
  if (Math.abs(double.startedAt.getTime() - entry.startedAt.getTime()) > SAME_SLEEP) return undo;
  await deleteEntry(db, double.id);
  return async (tx) => {
    // With the double there, one that ran would take it for what has followed.
    await undo(tx);
    await restoreEntry(tx, double.id);
  };
}

/** With Undo a timer runs on, unless another has followed: then it ended when that one began. */
export async function removeEntry(db: Database, { id, kind }: RemovedEntry): Promise<Undo> {
  await deleteEntry(db, id);
  return async (tx) => {
    await restoreEntry(tx, id);
    if (kind !== 'sleep') return;
    const sleep = await getEntry(tx, id, 'sleep');
    const next = sleep?.endedAt ? null : await nextStart(tx, id);
    if (next) await changeEntry(tx, id, { endedAt: next });
  };
}
