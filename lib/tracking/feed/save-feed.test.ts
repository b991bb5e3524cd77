/*
 * Runs feeds against an opened diary with two babies and a clock that the tests move by hand.
 * Breast feeds are started, timed and finished through the editor's functions, bottles are logged
 * at chosen minutes, and the entries are then read back. The cases cover how a newly logged feed
 * ends a running one, when a twin gets a copy, and what undo restores. Moving the clock before a
 * call matters, since a running feed is measured against it.
 */
import type { BreastFeed } from '@/data/entry/end-timer';
import type { Entry } from '@/data/entry/entry';
import { createBaby } from '@/data/records/babies';
import { getEntry, listEntriesBetween } from '@/data/records/entries';
import { saveFinishedFeed, saveNewEntry } from '@/editor/save-entry';
import { findRunningBreastFeed, setBreastFeedStart, startBreastSide, timeBreastSide } from '@/editor/timers';
import { openDiary } from '@tests/open-diary';

/**
 * Minutes past 59 roll over into the next hours, so at(240) is 14:00 on the same day.
 */
const at = (minute: number, second = 0) => new Date(2025, 5, 1, 10, minute, second);

async function openFeeds() {
  const { db, babyId } = await openDiary();
  const twin = await createBaby(db, { name: 'Marc', sex: 'boy', birthDate: new Date(2025, 0, 1) });
  // A bottle takes no time: it starts and ends at the same minute, which may lie before the
  // current time of the clock.
  const bottle = (minute: number, twinIds: string[] = []) =>
    saveNewEntry(
      db,
      babyId,
      {
        kind: 'feed',
        startedAt: at(minute),
        endedAt: at(minute),
        data: { method: 'bottle', breastMilkMl: 0, formulaMl: 90 },
      },
      twinIds,
    );
  // Reads only the first hour, from at(0) to at(59); feeds logged later than that are not counted.
  const feedsOf = async (id: string): Promise<Entry<'feed'>[]> =>
    listEntriesBetween(db, id, at(0), at(59), ['feed']);
  // The exclamation mark only quiets the type checker: with no running feed the result is null,
  // and some tests expect just that.
  const running = async (id = babyId): Promise<BreastFeed> => (await findRunningBreastFeed(db, id))!;
  return { db, babyId, twinId: twin.id, bottle, feedsOf, running };
}

// nextTick and setImmediate stay real, so that async work waiting on them can go on while the
// clock stands still.
beforeEach(() => jest.useFakeTimers({ now: at(0), doNotFake: ['nextTick', 'setImmediate'] }));
afterEach(() => jest.useRealTimers());

test('a finished feed has the time of both sides, for the twin too; with Undo it runs on as before', async () => {
  const { db, babyId, twinId, feedsOf, running } = await openFeeds();
  await startBreastSide(db, babyId, 'left');
  // Taken before the change of side, so it still knows only the left one. Finishing with it must
  // nevertheless count both: left from 0:00 to 5:00 is 300 seconds, right from 5:00 to 12:30 is
  // 450.
  const onScreen = await running();
  jest.setSystemTime(at(5));
  await timeBreastSide(db, onScreen, 'right');
  const before = await running();
  jest.setSystemTime(at(12, 30));

  // The screen may still show the feed as it was before the last press.
  const { babyIds, undo } = await saveFinishedFeed(db, onScreen, [twinId]);
  expect(babyIds).toEqual([babyId, twinId]);
  const finished = {
    startedAt: at(0),
    endedAt: at(12, 30),
    data: { method: 'breast', leftSeconds: 300, rightSeconds: 450, firstSide: 'left', lastSide: 'right' },
  };
  expect(await feedsOf(babyId)).toMatchObject([finished]);
  expect(await feedsOf(twinId)).toMatchObject([finished]);

  await undo(db);
  expect(await running()).toMatchObject({ endedAt: null, data: before.data });
  expect(await feedsOf(twinId)).toEqual([]);
});

test('a feed that is logged later ends the one that runs, until it is taken back', async () => {
  const { db, babyId, bottle, running } = await openFeeds();
  const id = await startBreastSide(db, babyId, 'left');
  jest.setSystemTime(at(30));

  // The clock is at 30, yet the running feed ends when the bottle was given: ten minutes, or 600
  // seconds, on the left.
  const { undo } = await bottle(10);
  expect(await getEntry(db, id)).toMatchObject({ endedAt: at(10), data: { leftSeconds: 600 } });
  expect(await running()).toBeNull();

  await undo(db);
  expect((await running()).data.running).toEqual({ side: 'left', since: at(0).toISOString() });
});

test('a twin who was fed at that time gets no copy of the other’s feed, and a timer runs on', async () => {
  const { db, babyId, twinId, bottle, feedsOf, running } = await openFeeds();
  jest.setSystemTime(at(10));
  await startBreastSide(db, twinId, 'right');
  jest.setSystemTime(at(30));

  // The twin's feed has run since minute 10, so a bottle at 20 falls inside it and only the first
  // baby gets the entry.
  expect((await bottle(20, [twinId])).babyIds).toEqual([babyId]);
  expect((await running(twinId)).data.running).toEqual({ side: 'right', since: at(10).toISOString() });
  // One from before is the twin's too.
  expect((await bottle(5, [twinId])).babyIds).toEqual([babyId, twinId]);

  // The twin's feed now covers 10 to 30. A bottle at 25 still falls inside it, one at 45 does not.
  // With the copy from minute 5 that makes three feeds for the twin.
  await saveFinishedFeed(db, await running(twinId), []);
  expect((await bottle(25, [twinId])).babyIds).toEqual([babyId]);
  jest.setSystemTime(at(50));
  expect((await bottle(45, [twinId])).babyIds).toEqual([babyId, twinId]);
  expect(await feedsOf(twinId)).toHaveLength(3);

  // Forgotten, it stands in nobody's way.
  await startBreastSide(db, twinId, 'left');
  // The feed started at 50 and the bottle is logged at 280. After 230 minutes the running feed no
  // longer keeps the copy away, and is ended by it.
  jest.setSystemTime(at(50 + 4 * 60));
  expect((await bottle(40 + 4 * 60, [twinId])).babyIds).toEqual([babyId, twinId]);
  expect(await running(twinId)).toBeNull();
});

test('a feed that was forgotten is named by the one that ends it, with the length that it got', async () => {
  const { db, babyId, bottle } = await openFeeds();
  const id = await startBreastSide(db, babyId, 'left');
  jest.setSystemTime(at(240));
  // 170 minutes still pass for a real feed, which simply ends at the bottle.
  expect((await bottle(170)).forgotten).toBeFalsy();
  await startBreastSide(db, babyId, 'left', { startedAt: at(180) });
  jest.setSystemTime(at(600));
  // From 180 to 600 would be seven hours, so the feed is cut to 179 minutes and reported. The
  // second bottle finds nothing running and reports nothing.
  expect((await bottle(600)).forgotten).toMatchObject({ startedAt: at(180), endedAt: at(180 + 179) });
  expect((await bottle(600)).forgotten).toBeFalsy();
  expect((await getEntry(db, id))?.endedAt).toEqual(at(170));
});

test('a timed feed never begins before another one, which would end it', async () => {
  const { db, babyId, bottle, running } = await openFeeds();
  jest.setSystemTime(at(20));
  await bottle(10);
  // Minute 5 lies before the bottle at 10, so the start is moved to one millisecond after it.
  await startBreastSide(db, babyId, 'left', { startedAt: at(5) });
  expect((await running()).startedAt).toEqual(new Date(at(10).getTime() + 1));

  await setBreastFeedStart(db, await running(), at(15));
  expect((await running()).startedAt).toEqual(at(15));
  // Changing the start later obeys the same limit: 15 was free and was kept, 0 is pushed past the
  // bottle.
  await setBreastFeedStart(db, await running(), at(0));
  expect((await running()).startedAt > at(10)).toBe(true);
});
