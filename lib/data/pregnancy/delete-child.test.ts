/*
 * Follows the diary of a triplet pregnancy while one child after another is deleted. The first
 * child starts with the pregnancy record, a belly entry with two photos and a sleep; its siblings
 * have none of these. After the deletions and undos, kept reads what the children hold, and the
 * result is compared by position with DIARY, NONE, or null for a deleted child.
 */
import type { Database } from '@/platform/database/database-types';
import { openPregnancy } from '@tests/open-pregnancy';

import { createBaby, getBaby } from '../records/babies';
import { createEntry } from '../records/entries';
import { readSeries } from '../records/photo-series';
import { addPhoto } from '../records/photos';
import { deleteChild } from './delete-child';
import { siblingId } from './siblings';

const BIRTH = new Date(2026, 3, 1, 12);

async function openTriplets() {
  const lists = { bag: ['towel'] };
  const { db, babyId } = await openPregnancy({ dueDate: '2026-05-01', bornAt: BIRTH.toISOString(), lists });
  const siblings = [2, 3].map((n) => siblingId(babyId, n));
  for (const id of siblings) await createBaby(db, { id, name: id, sex: null, birthDate: BIRTH });
  const at = { babyId, startedAt: new Date(2026, 1, 1), endedAt: new Date(2026, 1, 1) };
  const entryId = await createEntry(db, { ...at, kind: 'pregnancy', data: { type: 'belly', week: 27 } });
  // Belongs to the child and not to the pregnancy, so it must not be handed on.
  await createEntry(db, { ...at, kind: 'sleep', data: {} });
  for (const localName of ['a.jpg', 'b.jpg']) await addPhoto(db, { entryId, localName });
  return { db, ids: [babyId, ...siblings] };
}

/** For each child who is left: the list of the bag, and the photos of the belly. */
async function kept(db: Database, ids: string[]) {
  const children = await Promise.all(ids.map((id) => getBaby(db, id)));
  return Promise.all(
    children.map(
      async (child) =>
        child && [
          child.pregnancy?.lists?.bag,
          (await readSeries(db, child.id, 'week')).map(({ n, cover, count }) => [n, cover, count]),
        ],
    ),
  );
}

/**
 * Week 27 with two photos, of which the one added last is the cover.
 */
const DIARY = [['towel'], [[27, 'b.jpg', 2]]];
const NONE = [undefined, []];

test('the diary of a pregnancy stays with whoever is left of its children', async () => {
  const { db, ids } = await openTriplets();
  const [first, second, third] = ids as [string, string, string];
  expect(await kept(db, ids)).toEqual([DIARY, NONE, NONE]);

  const undo = await deleteChild(db, first);
  expect(await kept(db, ids)).toEqual([null, DIARY, NONE]);
  await undo(db);
  expect(await kept(db, ids)).toEqual([DIARY, NONE, NONE]);

  await deleteChild(db, first);
  // Hands on what were copies already, so the third child gets copies of copies.
  await deleteChild(db, second);
  expect(await kept(db, ids)).toEqual([null, null, DIARY]);
  // The query doesn't leave out deleted rows, so a count of one means that no sibling got a copy
  // of the sleep.
  expect(await db.first("SELECT count(*) AS sleeps FROM entries WHERE kind = 'sleep'")).toEqual({
    sleeps: 1,
  });
  // Nobody is left to take the diary, so this undo only has to bring back the third child, with
  // the diary it held.
  await (
    await deleteChild(db, third)
  )(db);
  expect(await kept(db, ids)).toEqual([null, null, DIARY]);
});
