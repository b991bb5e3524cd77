/*
 * Runs `addToSeries` and `setCover` against an opened diary, with a set of names in place of the
 * photo folder. Most tests compare two things: what the wall shows for the month, and which files
 * are left. Together they check that a failed or undone addition leaves neither rows nor copies
 * behind, and that changes made by others meanwhile survive.
 */
import { dataStateOf, ReadOnlyError } from '@/data/diary/data-state';
import { createEntry, deleteEntry, getEntry, updateEntry } from '@/data/records/entries';
import { readSeries } from '@/data/records/photo-series';
import { addPhoto, deletePhoto } from '@/data/records/photos';
import { openDiary } from '@tests/open-diary';

import { setCover } from '../viewer/set-cover';
import { addToSeries, type Destination } from './add-to-series';

/**
 * Jest moves `jest.mock` above the imports and lets its factory use outer variables only if their
 * names begin with "mock".
 */
const mockFolder = new Set<string>();
jest.mock('@/platform/files/photo-files', () => ({
  async storePhoto(uri: string) {
    // The one name that fails, as a full disk would.
    if (uri === 'broken') throw new Error('No room');
    mockFolder.add(uri);
    return uri;
  },
  removePhotoFile: async (name: string) => void mockFolder.delete(name),
}));

/**
 * Its month is the same 2 as the destination's `n`, so an entry made from it belongs to the place
 * being filled.
 */
const FRESH = { kind: 'firsts', data: { title: 'Two', month: 2 }, startedAt: new Date(2025, 2, 1) } as const;

async function diary() {
  // The set is shared by all tests here, so each one has to start with it empty.
  mockFolder.clear();
  const { db, babyId } = await openDiary();
  const state = dataStateOf(db);
  const destination: Destination = { babyId, series: 'month', n: 2, fresh: FRESH };
  return {
    db,
    state,
    wall: () => readSeries(db, babyId, 'month'),
    log: (startedAt = FRESH.startedAt) =>
      createEntry(db, { ...FRESH, babyId, startedAt, endedAt: startedAt }),
    // Without `entryId` it acts like a screen that showed no entry for the month when picking
    // began.
    add(uris: string[], entryId?: string) {
      const images = uris.map((uri) => ({ uri, width: 3, height: 4 }));
      return addToSeries(state.write, { ...destination, entryId }, images);
    },
  };
}

// The error comes while copying, before the `try` in `addToSeries`, so `copyPhotos` itself has to
// remove the copy of "a".
test('a failure at the second file stores nothing and leaves no copy', async () => {
  const { add, wall } = await diary();
  await expect(add(['a', 'broken'])).rejects.toThrow('No room');
  expect([await wall(), mockFolder.size]).toEqual([[], 0]);
});

// Here the copying succeeds and the write is refused. `added` stays 0, so every copy is discarded.
test('neither does a member who may only look', async () => {
  const { add, state, wall } = await diary();
  state.setReadOnly(true);
  await expect(add(['a'])).rejects.toThrow(ReadOnlyError);
  expect([await wall(), mockFolder.size]).toEqual([[], 0]);
});

test('an entry that came in meanwhile is used, whatever its date, up to ten photos', async () => {
  const { db, add, log, wall } = await diary();
  const entryId = await log(new Date(2020, 0, 1));
  for (const localName of '12345678') await addPhoto(db, { entryId, localName });

  // Eight of ten places are taken, so two of the three fit and the copy of "c" is thrown away.
  // Undo takes back just those two.
  const { added, undo } = await add(['a', 'b', 'c']);
  expect([added, [...mockFolder]]).toEqual([2, ['a', 'b']]);
  expect(await wall()).toMatchObject([{ entryId, cover: 'b', count: 10 }]);
  await undo(db);
  expect(await wall()).toMatchObject([{ entryId, cover: '8', count: 8 }]);
});

// A photo with a remote path but no local file counts as coming, not as present.
test('photos that are still on their way are not missing', async () => {
  const { db, add, wall } = await diary();
  await add(['a', 'b']);
  await db.run(`UPDATE photos SET local_name = NULL, remote_path = 'there'`);
  expect(await wall()).toMatchObject([{ cover: null, count: 0, coming: 2 }]);
});

// With neither a local file nor a remote path, ten rows take up no room, and both new photos fit.
test('photos that nobody has any more leave their places free', async () => {
  const { db, add, wall } = await diary();
  await add([...'1234567890']);
  await db.run(`UPDATE photos SET local_name = NULL`);
  expect(await wall()).toMatchObject([{ cover: null, coming: 0 }]);
  expect(await add(['a', 'b'])).toMatchObject({ added: 2 });
  expect(await wall()).toMatchObject([{ cover: 'b', count: 2, coming: 0 }]);
});

// The id of the deleted entry matches nothing, so a new entry is made. Undo removes that one too,
// as it is left without photos.
test('a deleted entry gets no photos', async () => {
  const { db, add, log, wall } = await diary();
  const gone = await log();
  await deleteEntry(db, gone);
  const { undo } = await add(['a'], gone);
  expect(await wall()).toMatchObject([{ cover: 'a', count: 1 }]);
  await undo(db);
  expect(await wall()).toEqual([]);
});

// The second photo joins the entry that the first call created. Undo finds it there and deletes
// only "a".
test('Undo keeps a new entry that has got another photo since', async () => {
  const { db, add, wall } = await diary();
  const { undo } = await add(['a']);
  await add(['b']);
  await undo(db);
  expect(await wall()).toMatchObject([{ cover: 'b', count: 1 }]);
});

test('the cover is the chosen photo while that is there, and its Undo changes nothing else', async () => {
  const { db, log, wall } = await diary();
  await log(new Date(2025, 1, 20));
  const entryId = await log();
  const first = await addPhoto(db, { entryId, localName: 'first' });
  await addPhoto(db, { entryId, localName: 'last' });

  // Without a choice the latest photo is the cover, as the wall shows again once the chosen one is
  // deleted.
  const undo = await setCover(db, entryId, first);
  expect(await wall()).toMatchObject([{ entryId, cover: 'first' }]);
  await deletePhoto(db, first);
  expect(await wall()).toMatchObject([{ entryId, cover: 'last' }]);

  // The entry is renamed after the cover was chosen. Undo must drop `cover` alone and not write
  // back the old title.
  await updateEntry(db, entryId, { data: { title: 'Renamed', month: 2, cover: first } });
  await undo?.(db);
  expect((await getEntry(db, entryId))?.data).toEqual({ title: 'Renamed', month: 2 });
});
