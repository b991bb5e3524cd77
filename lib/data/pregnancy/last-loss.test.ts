/*
 * Checks which ends of a pregnancy lastLoss reports, and on which day. Each row opens a pregnancy,
 * moves the fake clock on by an hour to NOW, ends the pregnancy in its own way and expects either
 * that day or null. A birth is no loss, yet deleting the profile after it is one.
 */
import type { Database } from '@/platform/database/database-types';
import { openPregnancy } from '@tests/open-pregnancy';

import { deleteBaby, deleteBabyAndData, restoreBaby, updateBabyPregnancy } from '../records/babies';
import { toDay } from '../time/calendar-day';
import { HOUR } from '../time/dates';
import { lastLoss } from './last-loss';

const NOW = new Date(2026, 4, 1, 12);
const TIME = NOW.toISOString();

beforeEach(() => jest.useFakeTimers({ now: NOW.getTime() - HOUR }));
afterEach(() => jest.useRealTimers());

/**
 * Gives a function that takes the same arguments as deleteBaby, so that a row can hold either.
 */
const set = (changes: object) => (db: Database, id: string) =>
  updateBabyPregnancy(db, id, { dueDate: '2026-08-01', ...changes }, NOW);

test.each<[string, boolean, (db: Database, id: string) => Promise<unknown>]>([
  ['closed', true, set({ closedAt: TIME })],
  ['deleted', true, deleteBaby],
  ['deleted for good', true, deleteBabyAndData],
  ['born', false, set({ bornAt: TIME })],
  [
    'born, and its profile deleted',
    true,
    (db, id) => set({ bornAt: TIME })(db, id).then(() => deleteBaby(db, id)),
  ],
  ['deleted and brought back', false, async (db, id) => restoreBaby(db, id, await deleteBaby(db, id))],
])('a pregnancy that is %s is a loss: %s', async (_what, isLoss, end) => {
  const { db, babyId } = await openPregnancy();
  expect(await lastLoss(db)).toBeNull();
  jest.setSystemTime(NOW);
  await end(db, babyId);
  const loss = await lastLoss(db);
  expect(loss && toDay(loss)).toBe(isLoss ? toDay(NOW) : null);
});

test('a pregnancy that was added by mistake and taken back at once is none', async () => {
  const { db, babyId } = await openPregnancy();
  // The clock stands still here, so the deletion falls on the very moment of opening, not an hour
  // later as in the rows above.
  await deleteBaby(db, babyId);
  expect(await lastLoss(db)).toBeNull();
});
