/*
 * Takes one pumped container out of the stash in a freshly opened diary, tries to take it again,
 * edits the entry and then runs the undo. The steps depend on their order, as they all work on the
 * same stored entry.
 */
import type { PumpData } from '@/data/entry/entry';
import { createEntry, getEntry, updateEntry } from '@/data/records/entries';
import { openDiary } from '@tests/open-diary';

import { takeFromStash } from './take-from-stash';

test('a container is taken once, and given back as it is by then', async () => {
  const { db, babyId } = await openDiary();
  const now = new Date();
  const stored: PumpData = { mode: 'total', leftMl: 0, rightMl: 0, totalMl: 90, stash: { place: 'fridge' } };
  const id = await createEntry(db, { babyId, kind: 'pump', startedAt: now, endedAt: now, data: stored });
  const data = async () => (await getEntry(db, id, 'pump'))!.data;

  const undo = await takeFromStash(db, id);
  const used = await data();
  expect(used).toEqual({ ...stored, stash: { place: 'fridge', usedAt: expect.any(String) } });
  // Another phone uses it as well: only the first may give it back.
  expect(await takeFromStash(db, id)).toBeUndefined();

  // The total goes from 90 to 95 after the taking, so the undo has to remove usedAt and still keep
  // the later edit.
  await updateEntry(db, id, { data: { ...used, totalMl: 95 } });
  await undo!(db);
  expect(await data()).toEqual({ ...stored, totalMl: 95 });
});
