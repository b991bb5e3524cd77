/*
 * Plays through the life of two pregnancies, one only on this phone and one of the family, and
 * checks when the first counts as forgotten. The steps from openBoth share one database and one
 * fake clock; each moves the clock, changes the profiles and then returns what
 * forgottenPregnancies makes of them. That call also stores the losses it sees, so the order of
 * steps matters: a loss has to be read once before its profile goes.
 */
import { openPregnancy } from '@tests/open-pregnancy';

import { writePreference } from '../diary/preferences';
import { createBaby, deleteBabyAndData, listBabies, updateBabyPregnancy } from '../records/babies';
import { DAY } from '../time/dates';
import { forgottenPregnancies } from './forgotten-pregnancies';

const DUE = new Date(2026, 7, 1);
const RECORD = { dueDate: '2026-08-01' };

beforeEach(async () => {
  jest.useFakeTimers({ now: new Date(2026, 1, 1) });
  // The losses heard of are kept as a preference and not in the database, so a new database alone
  // wouldn't clear them.
  await writePreference('diary.familyLosses', []);
});
afterEach(() => jest.useRealTimers());

/** A pregnancy that is only on this phone, and another one; each step comes a day later. */
async function openBoth(familyId: string | null = 'us') {
  const { db, babyId } = await openPregnancy();
  const { id } = await createBaby(db, {
    name: 'Bean',
    sex: null,
    birthDate: DUE,
    pregnancy: RECORD,
    familyId,
  });
  const aDayLater = async (step: () => Promise<unknown>) => {
    // A pregnancy is forgotten only if it was created strictly before the loss. The day in between
    // makes that clear: created on 1 February, closed on 2 February.
    jest.setSystemTime(Date.now() + DAY);
    await step();
    return forgottenPregnancies(await listBabies(db));
  };
  return {
    db,
    babyId,
    close: () =>
      aDayLater(() => updateBabyPregnancy(db, id, { ...RECORD, closedAt: new Date().toISOString() }, DUE)),
    reopen: () => aDayLater(() => updateBabyPregnancy(db, id, RECORD, DUE)),
    wipe: () => aDayLater(() => deleteBabyAndData(db, id)),
    signOut: () => aDayLater(() => db.run('DELETE FROM babies WHERE family_id IS NOT NULL')),
    beginNext: () =>
      aDayLater(() => createBaby(db, { name: 'Next', sex: null, birthDate: DUE, pregnancy: RECORD })),
  };
}

test.each(['wipe', 'signOut'] as const)(
  'a family’s loss leaves the pregnancy of before forgotten, also after a %s, and no later one',
  async (leave) => {
    const { babyId, close, beginNext, ...life } = await openBoth();
    expect(await close()).toEqual([babyId]);
    // The next pregnancy is created on 3 February, after the loss, and so isn't listed.
    expect(await beginNext()).toEqual([babyId]);
    expect(await life[leave]()).toEqual([babyId]);
  },
);

test('a closing that is taken back is none, though the profile is deleted later', async () => {
  const { babyId, close, reopen, wipe } = await openBoth();
  expect(await close()).toEqual([babyId]);
  // The profile is still here and no longer closed, which overrules the stored loss and drops it
  // from the list. The wipe that follows then finds nothing to remember.
  expect(await reopen()).toEqual([]);
  expect(await wipe()).toEqual([]);
});

test('who has no family goes on with the other pregnancy', async () => {
  const { close } = await openBoth(null);
  // With no family on either profile, the closing isn't a family's loss.
  expect(await close()).toEqual([]);
});

test('an earlier loss outlives the closing of the next pregnancy that is taken back', async () => {
  const { db, babyId, close, wipe } = await openBoth();
  await close();
  await wipe();
  const next = { name: 'Next', sex: null, birthDate: DUE, pregnancy: RECORD, familyId: 'us' };
  const { id } = await createBaby(db, next);
  // Closed in the first round and open again in the second, where the stored loss of the wiped
  // profile is the one that still counts.
  for (const closedAt of [new Date().toISOString(), undefined]) {
    await updateBabyPregnancy(db, id, { ...RECORD, closedAt }, DUE);
    expect(await forgottenPregnancies(await listBabies(db))).toEqual([babyId]);
  }
});
