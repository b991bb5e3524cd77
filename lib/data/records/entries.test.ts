/*
 * Runs the entry queries and writes against a diary that each test opens for itself, and compares
 * what comes back with results worked out in plain code or by hand. Entries go in through
 * createEntry or importEntries, and raw SQL then spoils stored data where a test needs a damaged
 * record. Some tests change the time zone or the clock for the whole process, so these are set
 * back afterwards.
 */
import type { Database } from '@/platform/database/database-types';
import { openDiary } from '@tests/open-diary';
import { seededRandom } from '@tests/seeded-random';
import { setTimeZone } from '@tests/time-zone';

import type { ActivityKind, SolidsData } from '../entry/entry';
import { addDays, HOUR, startOfDay } from '../time/dates';
import { createBaby } from './babies';
import {
  countEntries,
  createEntry,
  deleteEntry,
  type EntryInput,
  getEntry,
  type ImportedEntry,
  importEntries,
  lastEntryOfKind,
  listEntriesBetween,
  listEntriesOfDay,
  listEntriesOfKinds,
  listEntryStartsSince,
  listSolidsEntries,
  listStoredMilk,
  listToothEntries,
  updateEntry,
} from './entries';

const NOON = new Date('2025-06-01T12:00:00Z');

/**
 * An entry of a single moment, as its end is its start. An empty baby id is passed where the
 * caller or the import fills in the real one.
 */
function walk(babyId: string, startedAt = NOON): EntryInput {
  return { babyId, kind: 'routine', startedAt, endedAt: startedAt, data: { routine: 'walk' } };
}

describe('the window of a day', () => {
  // No list at all means all kinds. No health entry is stored here, so that choice has to find
  // nothing.
  const KINDS: (ActivityKind[] | undefined)[] = [undefined, ['sleep'], ['sleep', 'routine'], ['health']];
  // The lengths lie around the 24 hours at which listEntriesBetween changes from its first lookup
  // to the second. A start 30 hours before the day with a length of 80 reaches into it and can
  // come only from the second.
  const HOURS = [0, 0, 1, 9, 23, 24, 24.5, 80];

  /** A year of entries that begin and end at half hours, many of them at the very edge of a day. */
  async function storeRandomYear(db: Database, babyIds: string[]) {
    const random = seededRandom(1);
    const oneOf = <Item>(items: readonly Item[]) => items[Math.floor(random() * items.length)]!;
    const stored: (EntryInput & { id: string })[] = [];
    for (let count = 0; count < 2000; count++) {
      // A year has 365 × 48 half hours, and Date carries surplus minutes over into hours and days:
      // number 49 gives 1470 minutes, which is 2 January, 00:30 local time.
      const startedAt = new Date(2025, 0, 1, 0, 30 * Math.floor(random() * 365 * 48));
      const endedAt = random() < 0.01 ? null : new Date(startedAt.getTime() + oneOf(HOURS) * HOUR);
      const nap = { kind: 'sleep', data: {} } as const;
      // The spread has to come first, so that the baby and the times drawn here replace those of
      // the walk.
      const entry = { ...oneOf([walk(''), nap]), babyId: oneOf(babyIds), startedAt, endedAt };
      const id = await createEntry(db, entry);
      // Deleted entries are not put into `stored`, so one that turned up in a list would make the
      // comparison fail.
      if (random() < 0.1) await deleteEntry(db, id);
      else stored.push({ ...entry, id });
    }
    return stored;
  }

  afterAll(() => setTimeZone(undefined));

  // Both zones change their clocks during 2025, so some days last 23 or 25 hours. In Santiago the
  // change comes at midnight, which leaves one day without a 00:00.
  test.each(['Europe/Madrid', 'America/Santiago'])('holds what a plain filter finds, in %s', async (zone) => {
    setTimeZone(zone);
    const { db, babyId } = await openDiary();
    const twin = await createBaby(db, { name: 'Leo', sex: 'boy', birthDate: NOON });
    // The baby is named twice to get about two thirds of the entries; those of the twin must
    // neither show up nor end the baby's sleeps. One transaction spares a commit for each of the
    // 2000 entries.
    const stored = await db.transaction((tx) => storeRandomYear(tx, [babyId, babyId, twin.id]));
    const lastSleep = await lastEntryOfKind(db, babyId, 'sleep');
    // A sleep that nobody ended says nothing once another has begun.
    const entries = stored.filter(
      ({ id, kind, endedAt }) => kind !== 'sleep' || endedAt || id === lastSleep?.id,
    );

    for (let day = 0; day < 365; day++) {
      const from = addDays(new Date(2025, 0, 1), day);
      const to = addDays(from, 1);
      // The start of the day belongs to it, its end does not. A sleep from 23:00 to 00:00 counts
      // only for the day it began, while a walk at 00:00 counts for the day that begins then,
      // though it has no length.
      const touching = entries.filter(
        (entry) =>
          entry.babyId === babyId &&
          entry.startedAt < to &&
          (entry.startedAt >= from || !entry.endedAt || entry.endedAt > from),
      );
      for (const kinds of KINDS) {
        const expected = touching.filter((entry) => !kinds || kinds.includes(entry.kind));
        const found = await listEntriesBetween(db, babyId, from, to, kinds);
        const starts = found.map((entry) => entry.startedAt.getTime());
        // The query orders by start alone, so entries that share one may come in any order. That
        // is why ids are compared sorted, and the order is checked on the starts.
        expect(found.map((entry) => entry.id).sort()).toEqual(expected.map((entry) => entry.id).sort());
        expect(starts).toEqual(starts.toSorted((a, b) => b - a));
      }
    }
  });
});

describe('an import', () => {
  const item = (id: string, legacyId?: string): ImportedEntry => {
    const { startedAt, ...content } = walk('');
    // The end is set again because a walk may have none by its type, while an imported entry needs
    // a date.
    return { ...content, id, legacyId, startedAt, endedAt: startedAt };
  };

  test('that fails takes nothing else along: a quick log saved meanwhile stays', async () => {
    const { db, babyId } = await openDiary();
    const items = Array.from({ length: 1000 }, (_, index) => item(`imported-${index}`));
    // With 400 rows to a batch this one falls into the third, so 800 rows are already written when
    // its date can't be turned into text. They have to go with the transaction.
    items[900] = { ...item('broken'), startedAt: new Date(NaN) };

    const importing = importEntries(db, babyId, items);
    // Not awaiting the import first is the point: the log is saved while the import is still under
    // way.
    const quickLog = createEntry(db, walk(babyId));
    await expect(importing).rejects.toThrow(RangeError);

    expect(await countEntries(db, babyId)).toBe(1);
    expect(await getEntry(db, await quickLog)).not.toBeNull();
  });

  test('stores only what is new, however often it is repeated', async () => {
    const { db, babyId } = await openDiary();
    await importEntries(db, babyId, [item('known'), item('old id')]);
    // The row stays stored with its deletion time, so the import still finds it by its id.
    await deleteEntry(db, 'old id');

    // Only one of the four is new: 'known' is there already, 'new id' is held back by its legacy
    // id although that entry was deleted, and the second 'new' repeats the first.
    const items = [item('known'), item('new id', 'old id'), item('new'), item('new')];
    expect(await importEntries(db, babyId, items)).toBe(1);
    expect(await importEntries(db, babyId, items)).toBe(0);
    expect(await countEntries(db, babyId)).toBe(2);
    expect(await countEntries(db, babyId, 1)).toBe(1);
  });
});

test('a damaged record is left out of every list, and left as it is stored', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const { db, babyId } = await openDiary();
  const whole = await createEntry(db, walk(babyId));
  // An hour later than the whole one, so it would be the last of its kind. lastEntryOfKind must
  // pass over it in the query; dropping it after reading would leave no entry at all.
  const damaged = await createEntry(db, walk(babyId, new Date(NOON.getTime() + HOUR)));
  await db.run(`UPDATE entries SET data = '{"rout' WHERE id = ?`, damaged);

  const lists = [
    await listEntriesBetween(db, babyId, NOON, addDays(NOON, 1)),
    await listEntriesOfKinds(db, babyId, ['routine']),
    [await lastEntryOfKind(db, babyId, 'routine')],
  ];
  for (const entries of lists) expect(entries.map((entry) => entry?.id)).toEqual([whole]);
  await updateEntry(db, damaged, { note: 'Who knows' });
  expect(await db.first('SELECT data, note FROM entries WHERE id = ?', damaged)).toEqual({
    data: '{"rout',
    note: 'Who knows',
  });
});

// A part that can't be used is dropped and a missing list of symptoms becomes empty. Where the
// value the log is about is missing or of the wrong type, as with a weight stored as text, the
// whole entry is left out.
test.each([
  [{ type: 'symptoms', mood: 2 }, [{ type: 'symptoms', symptoms: [], mood: 2 }]],
  [{ type: 'symptoms', symptoms: ['nausea', {}], mood: 'low' }, [{ type: 'symptoms', symptoms: ['nausea'] }]],
  [{ type: 'weight', kg: '64' }, []],
  [{ type: 'exercise', activity: {}, minutes: 30 }, []],
  [{ type: 'exercise', activity: 'walk' }, []],
  [{ type: 'belly', week: null }, []],
  [{ type: 'kicks', count: 9 }, [{ type: 'kicks', count: 9 }]],
])('a pregnancy’s log that came as %j reads as %j', async (stored, read) => {
  jest.spyOn(console, 'warn').mockImplementation();
  const { db, babyId } = await openDiary();
  await createEntry(db, walk(babyId));
  // Rewrites the walk in place, as the types of createEntry would not accept such data.
  await db.run(`UPDATE entries SET kind = 'pregnancy', data = ?`, JSON.stringify(stored));
  expect((await listEntriesOfKinds(db, babyId, ['pregnancy'])).map(({ data }) => data)).toEqual(read);
});

test('a running sleep reaches into the next day, a contraction that nobody ended does not', async () => {
  const { db, babyId } = await openDiary();
  const open = { babyId, startedAt: NOON, endedAt: null };
  await createEntry(db, { ...open, kind: 'sleep', data: {} });
  await createEntry(db, { ...open, kind: 'pregnancy', data: { type: 'contraction' } });
  const day = startOfDay(NOON);
  expect(await listEntriesOfDay(db, babyId, day)).toHaveLength(2);
  // Both entries are without an end, but listEntriesOfDay drops a pregnancy entry of that sort
  // when it started before the day.
  expect(await listEntriesOfDay(db, babyId, addDays(day, 1))).toMatchObject([{ kind: 'sleep' }]);
});

test('a change is later than the one before, also when the clock was set back', async () => {
  jest.useFakeTimers({ now: NOON });
  const { db, babyId } = await openDiary();
  const id = await createEntry(db, walk(babyId));
  const changes = [NOON.getTime()];
  // The same millisecond as the creation gives one more than it, an hour back gives one more than
  // the change before, and an hour ahead is taken as it is.
  for (const now of [NOON.getTime(), NOON.getTime() - HOUR, NOON.getTime() + HOUR]) {
    jest.setSystemTime(now);
    await updateEntry(db, id, { note: `${now}` });
    changes.push(Date.parse((await getEntry(db, id))!.updatedAt));
  }
  expect(changes).toEqual([0, 1, 2, HOUR].map((later) => NOON.getTime() + later));
  jest.useRealTimers();
});

test('an update changes only what it names, and an end of none lets the entry run again', async () => {
  const { db, babyId } = await openDiary();
  const id = await createEntry(db, { ...walk(babyId), note: 'In the park' });
  // None is written as a value, while a field left out of the patch leaves its column alone.
  await updateEntry(db, id, { endedAt: null });
  expect(await getEntry(db, id)).toMatchObject({ startedAt: NOON, endedAt: null, note: 'In the park' });
  await updateEntry(db, id, { note: null });
  expect(await getEntry(db, id)).toMatchObject({ endedAt: null, note: null, data: { routine: 'walk' } });
});

test('of every day with entries the first start is known', async () => {
  const { db, babyId } = await openDiary();
  const other = await createBaby(db, { name: 'Pau', sex: 'boy', birthDate: NOON });
  const today = startOfDay(new Date());
  const at = (daysAgo: number, hours: number) => new Date(addDays(today, -daysAgo).getTime() + hours * HOUR);
  // Saved out of order. Of yesterday's two only the one at 0:00 may be listed, and the one four
  // days ago lies before the day asked for.
  for (const start of [at(0, 0), at(1, 22), at(1, 0), at(3, 9), at(4, 23)])
    await createEntry(db, walk(babyId, start));
  // Were deleted entries counted, this one at 8 would take the place of the one at 9.
  await deleteEntry(db, await createEntry(db, walk(babyId, at(3, 8))));
  await createEntry(db, walk(other.id, at(2, 9)));
  expect(await listEntryStartsSince(db, babyId, at(3, 0))).toEqual([at(3, 9), at(1, 0), at(0, 0)]);
});

test('all solid meals, oldest first, also where many share their time', async () => {
  const { db, babyId } = await openDiary();
  const data: SolidsData = { method: 'solids', meal: 'lunch', foods: [], customFoods: [] };
  // Seven meals share each time, except the oldest, which has six. The first slice of 500 thus
  // ends inside a group (6 + 70 × 7 + 4), and the other three are found only because the query
  // goes on by rowid too.
  const meals = Array.from({ length: 1000 }, (_, index): ImportedEntry => {
    const time = addDays(NOON, -Math.floor(index / 7));
    return { id: `${index}`, kind: 'feed', data, startedAt: time, endedAt: time };
  });
  await importEntries(db, babyId, meals);
  // toSorted is stable, so meals of the same time keep the order of their import, which the query
  // gets from the rowid.
  const oldestFirst = meals.toSorted((a, b) => a.startedAt.getTime() - b.startedAt.getTime());
  expect((await listSolidsEntries(db, babyId)).map(({ id }) => id)).toEqual(oldestFirst.map(({ id }) => id));
});

test('only the firsts that are teeth', async () => {
  const { db, babyId } = await openDiary();
  // JSON leaves out an undefined field, so the first record is stored without any tooth.
  for (const tooth of [undefined, 'l-r-ci']) {
    await createEntry(db, { ...walk(babyId), kind: 'firsts', data: { title: 'First', tooth } });
  }
  const teeth = await listToothEntries(db, babyId);
  expect(teeth.map(({ data }) => data.tooth)).toEqual(['l-r-ci']);
});

test('only the milk that is put away and not used', async () => {
  const { db, babyId } = await openDiary();
  const pump = { mode: 'total', leftMl: 0, rightMl: 0, totalMl: 90 } as const;
  // Never put away, waiting in the fridge, and already used: only the second may be listed.
  const stashes = [undefined, { place: 'fridge' }, { place: 'freezer', usedAt: NOON.toISOString() }] as const;
  for (const stash of stashes) {
    await createEntry(db, { ...walk(babyId), kind: 'pump', data: { ...pump, stash } });
  }
  const milk = await listStoredMilk(db, babyId);
  expect(milk.map(({ data }) => data.stash?.place)).toEqual(['fridge']);
});
