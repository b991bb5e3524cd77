/*
 * Tests the shared state of a diary against a real test database: what a write leaves behind when
 * a part of it fails, how choices made during the start meet the stored ones, and which profiles a
 * scope shows. Most tests begin with a started state whose only profile is Vera, and read the
 * outcome from the snapshot, the revisions and the database.
 */
import { openDiary } from '@tests/open-diary';

import { createBaby, listBabies } from '../records/babies';
import type { Baby } from '../records/baby';
import { createDataState, ReadOnlyError, visibleProfiles } from './data-state';
import { readPreference, writePreference } from './preferences';

const LEO = { name: 'Leo', sex: null, birthDate: new Date(2025, 0, 1) };

async function start() {
  const { db } = await openDiary();
  const state = createDataState(db);
  await state.start();
  return { db, state, names: () => state.getSnapshot().profiles?.map((baby) => baby.name) };
}

test('a write that fails halfway leaves nothing behind', async () => {
  const { db, state } = await start();
  const failing = state.write(async (tx) => {
    await createBaby(tx, LEO);
    throw new Error('no storage left');
  });
  await expect(failing).rejects.toThrow('no storage left');
  expect(await listBabies(db)).toHaveLength(1);
  // The revision is counted only after the transaction has succeeded, so nobody is told to read
  // again after a rollback.
  expect(state.revisions.get()).toBe(0);
});

test('a write stands when only the profiles can not be read again', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const { db, state, names } = await start();
  // Only the next read of the list fails. The state catches that and warns, so the write still
  // resolves and counts as revision 1, with the old names until the next write reads them again.
  jest.spyOn(db, 'all').mockRejectedValueOnce(new Error('busy'));
  expect(await state.write((tx) => createBaby(tx, LEO))).toMatchObject({ name: 'Leo' });
  expect([state.revisions.get(), names()]).toEqual([1, ['Vera']]);
  await state.write(async () => undefined);
  expect(names()).toEqual(['Vera', 'Leo']);
});

test('who may only look changes nothing', async () => {
  const { state } = await start();
  state.setReadOnly(true);
  const change = jest.fn();
  await expect(state.write(change)).rejects.toThrow(new ReadOnlyError());
  expect(change).not.toHaveBeenCalled();
  expect(state.getSnapshot().readOnlyAttempts).toBe(1);
});

test('what is chosen while the app starts holds against what was stored', async () => {
  await writePreference('activeBabyId', 'old');
  await writePreference('data.scope', { familyId: 'old', readOnly: true });
  const { db } = await openDiary();
  const state = createDataState(db);
  const started = state.start();
  // Both choices fall before the stored ones have arrived. Null counts as chosen, unlike
  // undefined, so the stored family 'old' doesn't return, while readOnly was left alone and is
  // taken from storage. The merged scope is then written back.
  state.chooseBaby('new');
  state.setFamilyScope(null);
  await started;
  expect(state.getSnapshot()).toMatchObject({ chosenId: 'new', familyId: null, readOnly: true });
  expect(await readPreference('data.scope', null)).toEqual({ familyId: null, readOnly: true });
});

describe('the visible profiles', () => {
  const profile = (id: string, familyId: string | null, closedAt?: string) =>
    ({ id, familyId, pregnancy: closedAt ? { dueDate: '2025-10-08', closedAt } : null }) as Baby;
  const profiles = [
    profile('own', null),
    profile('ours', 'us'),
    profile('theirs', 'them'),
    profile('lost', 'us', '2025-06-01T12:00:00.000Z'),
    profile('theirs lost', 'bereft', '2025-06-01T12:00:00.000Z'),
  ];

  // Signed out and without a family, everything is visible; signed in, only what is on this
  // device. A read-only family hides the own profiles only if it has an open one: 'us' does, while
  // 'new' has none and 'bereft' only a closed one, so 'own' stays.
  test.each([
    { familyId: null, readOnly: false, babies: ['own', 'ours', 'theirs'], archived: ['lost', 'theirs lost'] },
    { familyId: null, readOnly: false, signedIn: true, babies: ['own'], archived: [] },
    { familyId: 'us', readOnly: false, babies: ['ours', 'own'], archived: ['lost'] },
    { familyId: 'us', readOnly: true, babies: ['ours'], archived: ['lost'] },
    { familyId: 'new', readOnly: true, babies: ['own'], archived: [] },
    { familyId: 'bereft', readOnly: true, babies: ['own'], archived: ['theirs lost'] },
  ])('of family $familyId, read-only $readOnly', ({ babies, archived, ...scope }) => {
    const visible = visibleProfiles(profiles, scope);
    expect(visible.babies.map(({ id }) => id)).toEqual(babies);
    expect(visible.archivedBabies.map(({ id }) => id)).toEqual(archived);
  });
});
