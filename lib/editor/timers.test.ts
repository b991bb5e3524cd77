/*
 * Checks how sleeps and breast feeds give way to one another when they are started, ended, moved,
 * deleted or undone. Each test opens a diary, lays out its past with entries written straight to
 * the records, then calls the timer or form functions and reads back what is stored. Times are
 * minutes before a clock that stands still, so results can be compared exactly. A timer counts as
 * running by its place among the other entries, so most tests check the neighbours as well as the
 * entry that was touched.
 */
import { summarizeDay } from '@/data/entry/day-summary';
import type { BreastFeed } from '@/data/entry/end-timer';
import type { BreastFeedData, EntryContent } from '@/data/entry/entry';
import { changeEntry } from '@/data/records/change-entry';
import { countEntries, createEntry, getEntry, listEntriesOfDay, updateEntry } from '@/data/records/entries';
import { DAY, HOUR, MINUTE, startOfDay } from '@/data/time/dates';
import { openDiary } from '@tests/open-diary';

import { saveEditedEntry, saveNewEntry } from './save-entry';
import { findStretched } from './stretched-feed';
import {
  findRunningBreastFeed,
  findRunningSleep,
  removeEntry,
  removeWithDouble,
  startBreastSide,
  toggleSleep,
} from './timers';

/**
 * The 22 seconds matter: the test of later wakings ends a sleep at 12:10:00, just before a waking
 * at `NOW`.
 */
const NOW = new Date(2025, 5, 10, 12, 10, 22);
/**
 * A negative number lies ahead: `ago(-60)` is 13:10:22.
 */
const ago = (minutes: number) => new Date(NOW.getTime() - minutes * MINUTE);
const BOTTLE: EntryContent<'feed'> = {
  kind: 'feed',
  data: { method: 'bottle', breastMilkMl: 0, formulaMl: 90 },
};

async function openTimers() {
  const { db, babyId } = await openDiary();
  // Writes without asking what runs, so two open sleeps can stand side by side, as after a press
  // on each of two phones.
  const log = (content: EntryContent, from: Date, to: Date | null) =>
    createEntry(db, { ...content, babyId, startedAt: from, endedAt: to });
  const logSleep = (from: Date, to: Date | null, wakings?: Date[]) =>
    log({ kind: 'sleep', data: wakings ? { wakings: wakings.map((at) => at.toISOString()) } : {} }, from, to);
  return { db, babyId, log, logSleep };
}

// `new Date()` in the code under test gives `NOW`. `nextTick` and `setImmediate` stay real, so
// asynchronous work that waits for them still goes on.
beforeEach(() => jest.useFakeTimers({ now: NOW, doNotFake: ['nextTick', 'setImmediate'] }));
afterEach(() => jest.useRealTimers());

test('what lies ahead neither runs, nor moves or hides a timer that is started now', async () => {
  const { db, babyId, log, logSleep } = await openTimers();
  await logSleep(ago(-DAY / MINUTE), ago(-DAY / MINUTE - 60));
  await log(BOTTLE, ago(-DAY / MINUTE), ago(-DAY / MINUTE));
  await toggleSleep(db, babyId, null, NOW);
  const feed = await startBreastSide(db, babyId, 'left');
  expect(await findRunningSleep(db, babyId)).toMatchObject({ startedAt: NOW });
  // The same id means that the bottle of tomorrow did not hide the running feed; otherwise a
  // second one would have been created.
  expect(await startBreastSide(db, babyId, 'right')).toBe(feed);
});

test('a sleep that was to end later ends when the next one starts, until Undo', async () => {
  const { db, babyId, logSleep } = await openTimers();
  const id = await logSleep(ago(60), ago(-60));
  // `null` fits here, as a sleep with an end, even one an hour ahead, is not running. So this
  // starts a sleep at `NOW` and cuts the old one from 13:10:22 to 12:10:22.
  const toggled = await toggleSleep(db, babyId, null, NOW);
  expect(await getEntry(db, id)).toMatchObject({ endedAt: NOW });
  await toggled!.undo(db);
  expect(await getEntry(db, id)).toMatchObject({ endedAt: ago(-60) });
  expect(await findRunningSleep(db, babyId)).toBeNull();
});

test('who ends a sleep earlier takes the later wakings with it, until Undo', async () => {
  const { db, babyId, logSleep } = await openTimers();
  const id = await logSleep(ago(60), null, [ago(30), NOW]);
  const before = await getEntry(db, id, 'sleep');
  // `before` has to be the sleep that runs, or nothing is written. With the end at 12:10:00 the
  // waking at 11:40:22 stays and the one at 12:10:22 goes.
  const toggled = await toggleSleep(db, babyId, before, new Date(2025, 5, 10, 12, 10));
  expect((await getEntry(db, id, 'sleep'))!.data.wakings).toEqual([ago(30).toISOString()]);
  await toggled!.undo(db);
  expect((await getEntry(db, id, 'sleep'))!.data).toEqual(before!.data);
});

test('a sleep that two phones have started counts once', async () => {
  const { db, babyId, logSleep } = await openTimers();
  await logSleep(ago(600), null);
  await logSleep(ago(60), null);
  const day = startOfDay(NOW);
  const entries = await listEntriesOfDay(db, babyId, day);
  // The older sleep would be ten hours long by now, but only the one of the last hour counts.
  const { sleeps, sleepSeconds } = summarizeDay(entries, day, new Date(day.getTime() + DAY));
  expect([sleeps, sleepSeconds * 1000]).toEqual([1, HOUR]);
});

test('a sleep without an end is left over once another has begun, or one that began before is over later', async () => {
  const { db, babyId, logSleep } = await openTimers();
  const first = await logSleep(ago(600), null);
  const nap = await logSleep(ago(300), ago(240));
  // Its start is put right after that.
  for (const start of [300, 620]) {
    // 300 leaves the nap where it was. 620 puts its start 20 minutes before `first`, but it still
    // ends six hours after `first` began, so `first` stays left over and uncounted.
    await updateEntry(db, nap, { startedAt: ago(start) });
    expect([await findRunningSleep(db, babyId), await countEntries(db, babyId)]).toEqual([null, 1]);
  }
  await removeEntry(db, { id: nap, kind: 'sleep' });
  expect(await findRunningSleep(db, babyId)).toMatchObject({ id: first });
});

test('a sleep runs on beside one that ended just after it began, and goes with the one that was timed twice', async () => {
  const { db, babyId, logSleep } = await openTimers();
  // Ends three minutes after the night begins, which is too short an overlap to make the night a
  // leftover.
  await logSleep(ago(600), ago(297));
  const night = await logSleep(ago(300), null);
  expect(await findRunningSleep(db, babyId)).toMatchObject({ id: night });

  // Begins one minute before the night and ends 295 minutes after that began, so the night no
  // longer runs or counts: two sleeps remain of three.
  const double = (await getEntry(db, await logSleep(ago(301), ago(5)), 'sleep'))!;
  const sleeps = () => countEntries(db, babyId);
  expect([await findRunningSleep(db, babyId), await sleeps()]).toEqual([null, 2]);
  // Nothing ran before the removal, and the night does after it. Their starts are one minute
  // apart, within the 15 that make them one sleep, so both go.
  const undo = await removeWithDouble(db, double);
  expect([await findRunningSleep(db, babyId), await sleeps()]).toEqual([null, 1]);
  await undo(db);
  expect([await findRunningSleep(db, babyId), await sleeps()]).toEqual([null, 2]);
});

test('who deletes a sleep that was ended by mistake keeps the one that was started right after it', async () => {
  const { db, babyId, logSleep } = await openTimers();
  const mistake = (await getEntry(db, await logSleep(ago(12), ago(10)), 'sleep'))!;
  const running = await logSleep(ago(9), null);
  // The starts are only three minutes apart, so closeness alone would take the running sleep too.
  // It stays because it was already running before the removal.
  await removeWithDouble(db, mistake);
  expect(await findRunningSleep(db, babyId)).toMatchObject({ id: running });
  // As from a form that was still open on the other phone.
  await removeWithDouble(db, mistake);
  // The mistake is gone by now, so the second call looks for no double at all.
  expect(await findRunningSleep(db, babyId)).toMatchObject({ id: running });
});

test('a sleep that two phones time is deleted as one from the form of either, and is one again with Undo', async () => {
  const { db, babyId, logSleep } = await openTimers();
  const both = [await logSleep(ago(31), null), await logSleep(ago(30), null)];
  // The older one is tried first, then the one that runs. Either way the other surfaces as running
  // once the first is deleted, and is deleted with it.
  for (const id of both) {
    const undo = await removeWithDouble(db, (await getEntry(db, id))!);
    expect(await countEntries(db, babyId)).toBe(0);
    await undo(db);
    expect(await countEntries(db, babyId)).toBe(1);
    expect(await findRunningSleep(db, babyId)).toMatchObject({ id: both[1] });
  }
});

test('a breast feed that only a bottle has ended is told of when that is moved or deleted', async () => {
  const { db, log } = await openTimers();
  const id = await log({ kind: 'feed', data: timed(0, ago(100)) }, ago(100), null);
  const read = async (bottleId: string) => (await getEntry(db, bottleId, 'feed'))!;
  // Passes on `null`, so that a feed whose length has not changed shows as such in the list below.
  const minutes = (feed?: BreastFeed | null) =>
    feed && [feed.id, (feed.data.leftSeconds + feed.data.rightSeconds) / 60];
  const bottle = await read(await log(BOTTLE, ago(80), ago(80)));
  const noted = await saveEditedEntry(db, bottle, { ...bottle, note: 'All of it' });
  // The bottle goes from 80 to 55 minutes ago, so the feed that began 100 minutes ago now lasts 45
  // minutes instead of 20.
  const moved = await saveEditedEntry(db, bottle, { ...bottle, startedAt: ago(55), endedAt: ago(55) });
  await log(BOTTLE, ago(10), ago(10));
  // Read again, as `bottle` still has the start from before the move. Once it is deleted, the
  // bottle of 10 minutes ago ends the feed, after 90 minutes.
  const there = await read(bottle.id);
  const deleted = await findStretched(db, there, () => removeEntry(db, there));
  expect([noted.forgotten, moved.forgotten, deleted.stretched].map(minutes)).toEqual([
    null,
    [id, 45],
    [id, 90],
  ]);
});

test('a breast feed that runs again without its bottle is told of, and one that was moved itself is not', async () => {
  const { db, babyId, log } = await openTimers();
  const id = await log({ kind: 'feed', data: timed(0, ago(600)) }, ago(600), null);
  const bottle = (await getEntry(db, await log(BOTTLE, ago(400), ago(400)), 'feed'))!;
  const { stretched } = await findStretched(db, bottle, () => removeEntry(db, bottle));
  expect(stretched).toMatchObject({ id, endedAt: null });

  const feed = (await getEntry(db, await log({ kind: 'feed', data: timed(10) }, ago(60), ago(50)), 'feed'))!;
  const later = { startedAt: ago(50), endedAt: ago(40) };
  // Looking back from the new start finds this very feed, which is passed over by its id. The one
  // before it keeps its length, so there is nothing to tell.
  expect((await saveEditedEntry(db, feed, { ...feed, ...later })).forgotten).toBeNull();
  expect(await findRunningBreastFeed(db, babyId)).toBeNull();
});

/**
 * With `since` the right side is being timed; without it the feed is paused, or over if it has an
 * end. It has to stand above `test.each`, which calls it while the file loads; the tests further
 * up call it only when they run.
 */
const timed = (leftMinutes: number, since?: Date): BreastFeedData => ({
  method: 'breast',
  leftSeconds: leftMinutes * 60,
  rightSeconds: 0,
  ...(since && { running: { side: 'right', since: since.toISOString() } }),
});

// The numbers are minutes: when the bottle is given, when the feed should end, and how long it
// then was. In the second row 10 minutes are counted from 60 minutes ago, so the end is 50 minutes
// ago, although the bottle came at 55.
test.each([
  ['at the next one', timed(0, ago(60)), 40, 40, 20],
  ['not before what was counted, when a bottle is logged inside it', timed(10), 55, 50, 10],
  ['after as much as can be typed, when it was forgotten', timed(0, ago(600)), 0, 600 - 179, 179],
])('a breast feed that another overtakes ends %s', async (_, data, bottleAgo, endAgo, minutes) => {
  const { db, log } = await openTimers();
  // A side timed from the outset began with the feed; the paused feed of the second row begins 60
  // minutes ago.
  const start = data.running && data.leftSeconds === 0 ? new Date(data.running.since) : ago(60);
  const id = await log({ kind: 'feed', data }, start, null);
  await log(BOTTLE, ago(bottleAgo), ago(bottleAgo));
  const feed = await getEntry(db, id, 'feed');
  expect(feed).toMatchObject({ endedAt: ago(endAgo) });
  const { leftSeconds, rightSeconds } = feed!.data as BreastFeedData;
  expect((leftSeconds + rightSeconds) / 60).toBe(minutes);
});

test('Undo takes back its own change, and nothing that came after it', async () => {
  const { db, babyId, log, logSleep } = await openTimers();
  const sleep = (await getEntry(db, await logSleep(ago(60), null), 'sleep'))!;
  const noted = await saveEditedEntry(db, sleep, { ...sleep, note: 'Restless' });
  // Stands for a change from elsewhere between saving and Undo. Undo may reset only the note, and
  // must leave this end alone.
  await changeEntry(db, sleep.id, { endedAt: ago(10) });
  await noted.undo(db);
  expect(await getEntry(db, sleep.id)).toMatchObject({ note: null, endedAt: ago(10) });

  const feed = await log({ kind: 'feed', data: timed(0, ago(60)) }, ago(60), null);
  const bottle = await saveNewEntry(db, babyId, { ...BOTTLE, startedAt: ago(20), endedAt: ago(20) }, []);
  // The bottle had ended the feed 20 minutes ago; now the end is set by hand to 30. Deleting the
  // bottle must neither bring back the old end nor let the feed run again.
  await updateEntry(db, feed, { endedAt: ago(30), data: timed(25) });
  await bottle.undo(db);
  expect(await getEntry(db, feed)).toMatchObject({ endedAt: ago(30), data: timed(25) });
  expect(await findRunningBreastFeed(db, babyId)).toBeNull();
});

test('a deleted sleep that ran comes back as over, when another has started since', async () => {
  const { db, babyId, logSleep } = await openTimers();
  const id = await logSleep(ago(60), null);
  const undo = await removeEntry(db, { id, kind: 'sleep' });
  // With the first sleep deleted nothing runs, so `null` starts a new one five minutes ago. Undo
  // then ends the restored sleep at that start, or two would be open at once.
  const next = await toggleSleep(db, babyId, null, ago(5));
  await undo(db);
  expect(await getEntry(db, id)).toMatchObject({ endedAt: ago(5) });
  expect(await findRunningSleep(db, babyId)).toMatchObject({ id: next!.id });
});
