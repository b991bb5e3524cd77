/*
 * Runs the usage summary against an opened diary and checks its two tallies: all entries that are
 * kept, and today's by kind.
 */
import { createEntry, deleteEntry } from '@/data/records/entries';
import { openDiary } from '@tests/open-diary';

import { summarizeUsage } from './usage-summary';

jest.mock('@/platform/app/phone-build', () => ({ notificationsAllowed: async () => true }));

test('counts the diary, and what was logged today by kind', async () => {
  const { db, baby } = await openDiary();
  const log = (kind: 'sleep' | 'growth') =>
    createEntry(db, { babyId: baby.id, kind, startedAt: new Date(), endedAt: new Date(), data: {} });
  await log('sleep');
  await log('sleep');
  await log('growth');
  await deleteEntry(db, await log('growth'));
  // Growth moves to an earlier day. The one that wasn't deleted still makes the total 3, but
  // today's tally has only the two sleeps.
  await db.run("UPDATE entries SET created_at = '2020-01-01T00:00:00.000Z' WHERE kind = 'growth'");
  expect(await summarizeUsage(db, 1)).toEqual({
    state: { babies: 1, welcome: 0, entries: 3, notif: 1 },
    entries: { sleep: 2 },
  });
});
