/*
 * Tests saving against a real diary: what an edit keeps of changes that came in while its form was
 * open, and which siblings get a copy of a new entry. Most tests put the conflicting entries into
 * the diary first, then call `saveNewEntry` or `saveEditedEntry` and read the diary again. The
 * result names the babies that got the entry and carries an `undo`, which several tests use to
 * check that the diary is as it was just before the save.
 */
import type { EntryContent, SleepData, VaccineData } from '@/data/entry/entry';
import { createBaby } from '@/data/records/babies';
import { createEntry, deleteEntry, getEntry, listEntriesOfKinds, updateEntry } from '@/data/records/entries';
import { HOUR } from '@/data/time/dates';
import { openDiary } from '@tests/open-diary';

import { saveEditedEntry, saveNewEntry } from './save-entry';
import { startBreastSide } from './timers';

/**
 * Hours of 1 June 2025, local time; 24 gives midnight of the next day.
 */
const at = (hours: number, seconds = 0) => new Date(2025, 5, 1, hours, 0, seconds);
const waking = (hours: number) => at(hours).toISOString();

interface Sleep {
  startedAt: Date;
  endedAt: Date | null;
  data: SleepData;
}

const OPENED: Sleep = { startedAt: at(1), endedAt: null, data: {} };

// After the title come what was stored while the form was open, what the form says, and what must
// be in the diary after saving. The first two are laid over OPENED, so a field that is left out is
// unchanged. In the last row the form starts at 7 and the end that came in is 6, so the sleep
// stays open.
test.each<[string, Partial<Sleep>, Partial<Sleep>, Partial<Sleep>]>([
  [
    'an end and a waking that came in, when the form says nothing of them',
    { endedAt: at(6), data: { wakings: [waking(3)] } },
    { data: { wakings: [], place: 'crib' } },
    { endedAt: at(6), data: { wakings: [waking(3)], place: 'crib' } },
  ],
  [
    'what the form has changed itself',
    { endedAt: at(6), data: { wakings: [waking(3)] } },
    { endedAt: at(5), data: { wakings: [waking(4)] } },
    { endedAt: at(5), data: { wakings: [waking(4)] } },
  ],
  [
    'no end before the start that the form has chosen',
    { endedAt: at(6) },
    { startedAt: at(7) },
    { startedAt: at(7), endedAt: null },
  ],
])('an edited sleep keeps %s', async (_, meanwhile, form, expected) => {
  const { db, babyId } = await openDiary();
  const id = await createEntry(db, { ...OPENED, kind: 'sleep', babyId });
  // Has to be read before the update below: the save gets the entry as the form knew it, while the
  // diary already holds something newer.
  const opened = (await getEntry(db, id, 'sleep'))!;
  await updateEntry(db, id, meanwhile);

  const saved = await saveEditedEntry(db, opened, { ...OPENED, kind: 'sleep', ...form });
  expect(await getEntry(db, id)).toMatchObject({ ...OPENED, ...expected });
  await saved.undo(db);
  // Undoing leads back to what came in meanwhile, not to the entry as it was opened.
  expect(await getEntry(db, id)).toMatchObject({ ...OPENED, ...meanwhile });
});

test('a sleep is copied to the twins who have none of their own at that time', async () => {
  const { db, babyId } = await openDiary();
  const names = ['awake', 'asleep', 'forgotten'] as const;
  const twins = await Promise.all(names.map((name) => createBaby(db, { name, sex: null, birthDate: at(0) })));
  const [awake, asleep, forgotten] = twins.map(({ id }) => id) as [string, string, string];
  const own = async (twin: string, from: number, to: number | null) => {
    // An end gets 27 seconds more, so the sleep from 5 to 10 runs a little into the copy that
    // starts at 10 and must still count as touching it.
    const endedAt = to === null ? null : at(to, 27);
    await createEntry(db, { babyId: twin, kind: 'sleep', startedAt: at(from), endedAt, data: {} });
  };
  // Touching isn't overlapping, whatever seconds a button has added.
  await own(awake, 5, 10);
  await own(awake, 12, 13);
  // Open since 11 with no later sleep, so it overlaps the copy from 10 to 12 and this twin gets
  // none.
  await own(asleep, 11, null);
  // An open sleep that was left over stands in nobody's way.
  await own(forgotten, 3, null);
  await own(forgotten, 4, 5);
  const sleeps = async () => {
    const lists = await Promise.all(twins.map(({ id }) => listEntriesOfKinds(db, id, ['sleep'])));
    return lists.map((list) => list.map(({ startedAt, endedAt }) => [startedAt, endedAt]));
  };
  const before = await sleeps();

  const form = { kind: 'sleep', startedAt: at(10), endedAt: at(12), data: {} } as const;
  const saved = await saveNewEntry(db, babyId, form, [awake, asleep, forgotten]);
  expect(saved.babyIds).toEqual([babyId, awake, forgotten]);
  const copy = [at(10), at(12)];
  // The lists run from the latest start to the earliest. The copy from 10 lies between the sleeps
  // of 12 and 5 for the first twin, and ahead of those of 4 and 3 for the last.
  expect(await sleeps()).toEqual([[before[0]![0], copy, before[0]![1]], before[1], [copy, ...before[2]!]]);
  await saved.undo(db);
  expect(await sleeps()).toEqual(before);
});

test('a feed tells of the breast feed that it ends after more than can be typed, a twin’s too', async () => {
  const { db, babyId } = await openDiary();
  const { id: twinId } = await createBaby(db, { name: 'twin', sex: null, birthDate: at(0) });
  const ago = (hours: number) => new Date(Date.now() - hours * HOUR);
  const bottle = { method: 'bottle', breastMilkMl: 0, formulaMl: 90 } as const;
  const log = () =>
    saveNewEntry(db, babyId, { kind: 'feed', startedAt: ago(0), endedAt: ago(0), data: bottle }, [twinId]);
  // Who is at the breast, for how many hours, and whether the save must report that feed as
  // forgotten. One hour isn't reported and five are, also when the feed is the twin's.
  for (const [fedId, hours, isForgotten] of [
    [babyId, 1, false],
    [babyId, 5, true],
    [twinId, 5, true],
  ] as const) {
    const id = await startBreastSide(db, fedId, 'left', { startedAt: ago(hours) });
    const { forgotten, undo } = await log();
    expect(forgotten?.id).toBe(isForgotten ? id : undefined);
    // Takes back the bottle, and then the breast feed goes too, so that the next row starts with
    // neither.
    await undo(db);
    await deleteEntry(db, id);
  }
});

test('a bottle for both ends no feed of the twin who is at the breast', async () => {
  const { db, babyId } = await openDiary();
  const { id: twinId } = await createBaby(db, { name: 'twin', sex: null, birthDate: at(0) });
  // A feed of 15 minutes is still going on. The twin is passed over and the feed stays open,
  // unlike the one of five hours in the test before.
  const id = await startBreastSide(db, twinId, 'left', { startedAt: new Date(Date.now() - HOUR / 4) });
  const [startedAt, data] = [new Date(), { method: 'bottle', breastMilkMl: 0, formulaMl: 90 } as const];
  const form = { kind: 'feed', startedAt, endedAt: startedAt, data } as const;
  expect((await saveNewEntry(db, babyId, form, [twinId])).babyIds).toEqual([babyId]);
  expect(await getEntry(db, id)).toMatchObject({ endedAt: null });
});

test('a sibling gets nothing from before the own birth', async () => {
  const { db, babyId } = await openDiary();
  const born = async (name: string, birthDate: Date) =>
    (await createBaby(db, { name, sex: null, birthDate })).id;
  const twin = await born('twin', at(0));
  // Later on the same day: a day of birth has no hour.
  const newborn = await born('newborn', at(12));
  // Born at midnight after the entries from 8 to 9, so on a later day and left out, whereas the
  // one born at noon of the same day gets them.
  const younger = await born('younger', at(24));
  const contents: EntryContent[] = [
    { kind: 'sleep', data: {} },
    { kind: 'feed', data: { method: 'bottle', breastMilkMl: 0, formulaMl: 90 } },
    { kind: 'diaper', data: { wet: true, dirty: false } },
    { kind: 'routine', data: { routine: 'bath' } },
    { kind: 'health', data: { type: 'vaccine', vaccines: ['flu'], customVaccines: [] } },
  ];
  for (const content of contents) {
    const form = { ...content, startedAt: at(8), endedAt: at(9) };
    const { babyIds } = await saveNewEntry(db, babyId, form, [twin, newborn, younger]);
    // The kind is compared along with the babies so that a failure says which kind it was.
    expect([content.kind, babyIds]).toEqual([content.kind, [babyId, twin, newborn]]);
  }
});

test('the vaccines of a sibling tick no visit of another age', async () => {
  const { db, baby, babyId } = await openDiary();
  const born = async (birthDate: Date) => (await createBaby(db, { name: 'Leo', sex: null, birthDate })).id;
  // The first is as old as the baby and keeps the visit. The second, born in 2022, gets the same
  // vaccines without it.
  const siblings = [await born(baby.birthDate), await born(new Date(2022, 0, 1))];
  const data: VaccineData = { type: 'vaccine', vaccines: ['mmr'], customVaccines: [], visit: 'vaccines-12' };
  await saveNewEntry(db, babyId, { kind: 'health', startedAt: at(8), endedAt: at(8), data }, siblings);
  const visits = siblings.map(async (id) => (await listEntriesOfKinds(db, id, ['health']))[0]?.data);
  // `toEqual` takes an undefined field for a missing one, so it doesn't matter whether the copy
  // lacks `visit` or holds undefined.
  expect(await Promise.all(visits)).toEqual([data, { ...data, visit: undefined }]);
});
