/*
 * Runs the profile functions against a diary database: deletion with its Undo, updates with and
 * without the weeks of gestation, and the reading of damaged texts. Undo depends on the time that
 * the deletion returns, since the profile and the entries deleted with it share it.
 */
import { openDiary } from '@tests/open-diary';

import {
  babyDeletedAt,
  deleteBaby,
  listBabies,
  restoreBaby,
  updateBaby,
  updateBabyPregnancy,
} from './babies';
import { createEntry, deleteEntry, listEntriesOfKinds } from './entries';

const NOON = new Date('2025-06-01T12:00:00Z');
const nap = { kind: 'sleep', startedAt: NOON, endedAt: NOON, data: {} } as const;

test('Undo brings back what was deleted with the profile, and nothing that was deleted before', async () => {
  const { db, babyId } = await openDiary();
  const kept = await createEntry(db, { babyId, ...nap });
  await deleteEntry(db, await createEntry(db, { babyId, ...nap }));
  // Entries are brought back by their deletion time. If the nap deleted first had the same time as
  // the profile, Undo would bring back both.
  await new Promise((resolve) => setTimeout(resolve, 2));

  const deletedAt = await deleteBaby(db, babyId);
  expect(await deleteBaby(db, babyId)).toBe(deletedAt);
  expect([await babyDeletedAt(db, babyId), await listBabies(db)]).toEqual([deletedAt, []]);

  await restoreBaby(db, babyId, deletedAt);
  expect([await babyDeletedAt(db, babyId), await babyDeletedAt(db, 'nobody')]).toEqual([null, undefined]);
  expect(await listEntriesOfKinds(db, babyId, ['sleep'])).toMatchObject([{ id: kept }]);
});

// Weeks left out mean two things: updateBaby writes null, while updateBabyPregnancy hands on
// undefined, which leaves the stored 34 alone.
test('the weeks of gestation go with the details of the baby, and stay with those of the pregnancy', async () => {
  const { db, baby } = await openDiary();
  const weeks = async () => (await listBabies(db))[0]?.gestationWeeks;
  await updateBaby(db, { ...baby, gestationWeeks: 34 });
  await updateBabyPregnancy(db, baby.id, { dueDate: '2025-02-10' }, NOON);
  expect(await weeks()).toBe(34);
  await updateBaby(db, { id: baby.id, name: ' Vera ', sex: null, birthDate: NOON });
  expect(await weeks()).toBeNull();
});

test.each(['{"dueDate', '[]', '{"dueDate":20251008}', 'null', ''])(
  '%j is no pregnancy, and no harm',
  async (text) => {
    const { db } = await openDiary();
    // The text goes into both columns, so the medical card has to get through the same damage
    // without throwing.
    await db.run('UPDATE babies SET pregnancy = ?, medical = ?', text, text);
    expect(await listBabies(db)).toMatchObject([{ name: 'Vera', pregnancy: null }]);
  },
);
