/*
 * Holds the counting in SQL against the counting in JavaScript: `readStats` has to give what
 * `buildStats` gives for the same entries, apart from the cap on the streak. Both tests start from
 * `diaryOf`, which opens a database with a second baby in it, and write through its `log`.
 */
import { unlocked } from '@/celebrations/achievements';
import type { EntryContent } from '@/data/entry/entry';
import { createBaby } from '@/data/records/babies';
import { createEntry, deleteEntry, importEntries, listEntriesBetween } from '@/data/records/entries';
import { addDays, HOUR, startOfDay } from '@/data/time/dates';
import { openDiary } from '@tests/open-diary';

import { sampleDiary } from '../../../tools/sample-diary';
import { buildStats } from './baby-stats';
import { readStats } from './read-stats';

/**
 * The birth is at noon, while `log` starts its entries at the midnight before. They only count
 * because the stats begin with the day of the birth and not with its hour.
 */
async function diaryOf(days: number) {
  const { db, babyId: otherId } = await openDiary();
  const birthDay = addDays(startOfDay(new Date()), -days);
  const birthDate = new Date(birthDay.getTime() + 12 * HOUR);
  const baby = await createBaby(db, { name: 'Leo', sex: 'boy', birthDate });
  const log = (content: EntryContent, hours = 0, babyId = baby.id) =>
    createEntry(db, {
      ...content,
      babyId,
      startedAt: birthDay,
      endedAt: new Date(birthDay.getTime() + hours * HOUR),
    });
  return { db, baby, otherId, birthDay, log };
}

const daysAgo = (days: number) => addDays(startOfDay(new Date()), -days).toISOString();

const DIAPER = { kind: 'diaper', data: { wet: true, dirty: false } } as const;

const meal = (foods: string[], customFoods: string[]): EntryContent => ({
  kind: 'feed',
  data: { method: 'solids', meal: 'lunch', foods, customFoods, customFoodIds: ['own'] },
});

test('the database counts what the rules count, whatever else lies in it', async () => {
  const { db, baby, otherId, birthDay, log } = await diaryOf(200);
  const { entries } = sampleDiary(birthDay, 200);
  await importEntries(db, baby.id, entries);
  for (const { id } of entries.filter((_, index) => index % 7 === 0)) await deleteEntry(db, id);
  await log(DIAPER, 0, otherId);

  // Built from local hours and stored as UTC, so the late wakings come out the same in whatever
  // time zone the test runs.
  const at = (hour: number) => new Date(2026, 0, 5, hour, 59).toISOString();
  await log({ kind: 'sleep', data: { wakings: [at(1), at(2), at(3), at(4)] } }, 6);
  // The two spellings of the custom food differ in the capital Ñ, which SQLite's own lower-casing
  // would miss.
  await log(meal(['mango'], ['Ñoquis']));
  await log(meal([], ['ñoquis', 'Mango']));
  // The same tooth twice has to count once, hence `teeth: 1` below.
  for (const data of [{ tooth: 'l-r-ci' }, { tooth: 'l-r-ci' }, { month: 1 }, { key: 'steps' }]) {
    await log({ kind: 'firsts', data: { title: 'First', ...data } });
  }
  // Each kind is damaged in two ways, one for each half of `READABLE`: `{"broken` starts like an
  // object but is no valid JSON, and `[]` is valid JSON but no object.
  for (const content of [DIAPER, meal(['fig'], []), { kind: 'sleep', data: {} } as const]) {
    await db.run('UPDATE entries SET data = ? WHERE id = ?', '{"broken', await log(content, 1));
    await db.run('UPDATE entries SET data = ? WHERE id = ?', '[]', await log(content, 1));
  }

  const warn = jest.spyOn(console, 'warn').mockImplementation();
  const all = await listEntriesBetween(db, baby.id, birthDay, new Date());
  warn.mockRestore();
  const stats = await readStats(db, baby);
  expect(stats).toEqual({ ...buildStats(all), streak: 103 });
  expect(stats).toMatchObject({ lateWakings: 2, foods: 10, teeth: 1, steps: true });

  // A gap about 60 days back brings the streak below the cap of 103, so here it can be compared
  // with the one from `buildStats` directly.
  await db.run('DELETE FROM entries WHERE started_at BETWEEN ? AND ?', daysAgo(62), daysAgo(60));
  const sinceGap = all.filter(({ startedAt }) => startedAt.toISOString() > daysAgo(60));
  expect((await readStats(db, baby)).streak).toBe(buildStats(sinceGap).streak);
});

test('an achievement is earned with the last of its hours, and not before', async () => {
  const { db, baby, log } = await diaryOf(3);
  expect(unlocked(await readStats(db, baby))).toEqual([]);
  // 99 sleeps of 10.1 hours make 999.9, just short of the thousand. The last 0.1 makes it exactly
  // 1000, which a sum with rounding errors could miss.
  for (let sleep = 0; sleep < 99; sleep++) await log({ kind: 'sleep', data: {} }, 10.1);
  expect(unlocked(await readStats(db, baby))).toEqual([]);
  await log({ kind: 'sleep', data: {} }, 0.1);
  expect(unlocked(await readStats(db, baby))).toEqual(['sleepyHead']);
});
