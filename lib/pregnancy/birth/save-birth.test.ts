/*
 * Saves births, goes back and corrects them on a database that each test opens for itself, and
 * then reads the rows back. Most tests follow one order: save, perhaps go back and save again,
 * then run the Undo and compare with what was there before. Profiles are compared as short text
 * lines, so that stage, preterm weeks and measures are seen together. The last test needs no
 * database and checks the limits of the form.
 */
import { getBaby, listBabies, updateBaby } from '@/data/records/babies';
import { createEntry, listEntriesOfKinds, updateEntry } from '@/data/records/entries';
import { saveBabyDetails } from '@/data/records/save-baby-details';
import { addDaysTo, parseDay } from '@/data/time/calendar-day';
import type { Database } from '@/platform/database/database-types';
import { openPregnancy } from '@tests/open-pregnancy';

import { birthTimeError, isSound, type Newborn } from './birth-draft';
import { backToPregnancy, saveBirth } from './save-birth';

const dueDate = '2025-10-08';
/**
 * The due date is day 280. The birth below is on 16 September (months count from 0), 22 days
 * earlier, so on day 258, which is 36 weeks and 6 days.
 */
const DUE = parseDay(dueDate);
/** 36+6. */
const BIRTH = new Date(2025, 8, 16, 4, 30);
/**
 * The spaces around the name are there to be trimmed: the tests expect 'Ona'. A measure of 0, as
 * in the length below, stands for not measured and is not stored.
 */
const ONA: Newborn = { name: ' Ona ', sex: 'girl', weightKg: 2.45, lengthCm: 46.5 };
const PAU: Newborn = { name: 'Pau', sex: 'boy', weightKg: 2.6, lengthCm: 0 };

/** Each profile in a line, with what was measured. */
async function family(db: Database): Promise<string[]> {
  const lines = [];
  for (const { id, name, gestationWeeks, pregnancy } of await listBabies(db)) {
    // The values of one entry become a list, which the outer join writes with a comma: 2450 g and
    // 465 mm give '2450,465'.
    const measures = (await listEntriesOfKinds(db, id, ['growth'])).map(({ data }) => Object.values(data));
    // Only the first baby carries the pregnancy, so a sibling reads 'baby' also right after the
    // birth.
    const stage = pregnancy ? (pregnancy.bornAt ? 'born' : 'expected') : 'baby';
    // The filter drops weeks that are null, as for a birth at term.
    lines.push([name, stage, gestationWeeks, ...measures].filter(Boolean).join(' '));
  }
  return lines;
}

test('twins are born into two profiles, and Undo leaves the pregnancy as it was', async () => {
  const { db, baby, babyId } = await openPregnancy({ dueDate, babies: 2 });
  const undo = await saveBirth(db, babyId, BIRTH, [ONA, PAU]);
  expect(await family(db)).toEqual(['Ona born 36 2450,465', 'Pau baby 36 2600']);
  expect((await listBabies(db)).map(({ birthDate }) => birthDate)).toEqual([BIRTH, BIRTH]);
  // The pregnancy is no longer expected, so a second save gives null, and there is nothing to
  // undo.
  expect(await saveBirth(db, babyId, BIRTH, [ONA, PAU])).toBeNull();

  await undo?.(db);
  expect(await listBabies(db)).toEqual([baby]);
  expect(await family(db)).toEqual(['Baby expected']);

  // One day later is 37 weeks, no longer preterm, so the 36 is gone. The sibling's id follows from
  // the pregnancy's, so this is the profile that the Undo has just deleted, back under another
  // name. With neither weight nor length it gets no growth entry.
  await saveBirth(db, babyId, addDaysTo(BIRTH, 1), [ONA, { ...PAU, name: 'Pol', weightKg: 0 }]);
  expect(await family(db)).toEqual(['Ona born 2450,465', 'Pol baby']);
});

test('born again after going back they are still two, and that Undo keeps what was there before it', async () => {
  const { db, babyId, stored } = await openPregnancy({ dueDate, babies: 2 });
  await saveBirth(db, babyId, BIRTH, [ONA, PAU]);
  const pauId = (await listBabies(db))[1]!.id;
  // Something logged for the sibling between the two births, which neither going back nor the
  // later Undo may take away.
  await createEntry(db, { babyId: pauId, kind: 'sleep', startedAt: BIRTH, endedAt: null, data: {} });
  await backToPregnancy(db, babyId);
  // An expected baby has the due date as its birth date. The name given at the birth stays.
  expect(await stored()).toMatchObject({ name: 'Ona', birthDate: DUE, gestationWeeks: null });

  // The sibling's profile is still there, so this save opens none, and its Undo deletes none: it
  // only puts back the name, the 36 weeks and the 2600 g of the first birth.
  const undo = await saveBirth(db, babyId, DUE, [ONA, { ...PAU, name: 'Pol', weightKg: 3 }]);
  expect(await family(db)).toEqual(['Ona born 2450,465', 'Pol baby 3000']);
  await undo?.(db);
  expect(await family(db)).toEqual(['Ona expected 2450,465', 'Pau baby 36 2600']);
  expect(await listEntriesOfKinds(db, pauId, ['sleep'])).toHaveLength(1);
});

test('what was measured at the birth is there after a later birth at which nobody measured', async () => {
  const { db, babyId } = await openPregnancy({ dueDate });
  const measuredAt = async () =>
    (await listEntriesOfKinds(db, babyId, ['growth'])).map((entry) => entry.startedAt);
  await saveBirth(db, babyId, BIRTH, [ONA]);
  await backToPregnancy(db, babyId);
  // Nothing is measured this time, yet the entry from the first birth moves along to the new day,
  // and the Undo moves it back.
  const undo = await saveBirth(db, babyId, addDaysTo(BIRTH, 2), [{ ...ONA, weightKg: 0, lengthCm: 0 }]);
  expect(await measuredAt()).toEqual([addDaysTo(BIRTH, 2)]);
  await undo?.(db);
  expect(await measuredAt()).toEqual([BIRTH]);
});

test('a birth that is corrected takes its measures and the pregnancy along, and one Undo brings back no more than that', async () => {
  const { db, babyId, stored } = await openPregnancy({ dueDate });
  await saveBirth(db, babyId, BIRTH, [ONA]);
  const child = (await stored())!;
  const measures = await listEntriesOfKinds(db, babyId, ['growth']);
  const birthDate = addDaysTo(BIRTH, -4);
  // No measures are handed over here, only the changed date. The stored growth entry and the
  // pregnancy's time of birth have to follow it.
  const undo = await saveBabyDetails(db, { ...child, birthDate });
  expect((await stored())?.pregnancy?.bornAt).toBe(birthDate.toISOString());
  expect(await listEntriesOfKinds(db, babyId, ['growth'])).toMatchObject([
    { startedAt: birthDate, endedAt: birthDate, data: { weightG: 2450 } },
  ]);

  // An edit made between the correction and its Undo. The Undo takes back the times of the entry
  // but must leave the new weight alone.
  await updateEntry(db, measures[0]!.id, { data: { weightG: 2500 } });
  await undo(db);
  expect(await stored()).toEqual(child);
  expect(await listEntriesOfKinds(db, babyId, ['growth'])).toMatchObject([
    { startedAt: BIRTH, endedAt: BIRTH, data: { weightG: 2500 } },
  ]);
});

test('two phones that save the same birth make the same rows', async () => {
  const [here, there] = [await openPregnancy({ dueDate }), await openPregnancy({ dueDate })];
  // Gives both databases the same pregnancy id, as on two phones that share it. The other ids are
  // derived from that one, so they can be compared.
  await there.db.run('UPDATE babies SET id = ?', here.babyId);
  const ids = [];
  for (const { db } of [here, there]) {
    await saveBirth(db, here.babyId, BIRTH, [ONA, PAU]);
    ids.push(await db.all('SELECT id FROM babies UNION SELECT id FROM entries'));
  }
  // Two profiles and one growth entry for each of them.
  expect(ids[0]).toHaveLength(4);
  expect(ids[1]).toEqual(ids[0]);
});

test('the Undo of going back gives the child as it was, with a birth date that was corrected since', async () => {
  const { db, babyId, stored } = await openPregnancy({ dueDate });
  await saveBirth(db, babyId, BIRTH, [ONA]);
  await updateBaby(db, {
    ...(await getBaby(db, babyId))!,
    birthDate: addDaysTo(BIRTH, -9),
    gestationWeeks: 35,
  });
  // Read after the correction: nine days earlier is day 249, or 35 weeks and 4 days. The Undo has
  // to return to this, not to the date that was first saved.
  const child = await stored();
  const undo = await backToPregnancy(db, babyId);
  await undo?.(db);
  expect(await stored()).toEqual(child);
});

test('the form refuses a time or a measure that no birth has', () => {
  const now = DUE.getTime();
  // Up to a minute ahead of now is let through, and one millisecond more is refused. On the early
  // side 126 days before the due date is day 154, exactly 22 weeks, and one day less is too early.
  const errors = [
    new Date(now + 60_000),
    new Date(now + 60_001),
    addDaysTo(DUE, -126),
    addDaysTo(DUE, -127),
  ].map((time) => birthTimeError(time, DUE, now));
  expect(errors).toEqual([null, 'pregnancy.born.future', null, 'pregnancy.born.tooEarly']);
  // A very big baby still passes. The other two are what comes of typing grams or millimetres into
  // fields for kilograms and centimetres.
  const changes = [{ weightKg: 10, lengthCm: 80 }, { weightKg: 3300 }, { lengthCm: 500 }];
  expect(changes.map((fields) => isSound({ ...ONA, ...fields }))).toEqual([true, false, false]);
});
