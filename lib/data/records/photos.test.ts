/*
 * Fills one diary with photos that differ in what they lack, and checks that the album, the
 * monthly list and the counts each leave out the right ones.
 */
import { openDiary } from '@tests/open-diary';

import { createEntry, deleteEntry } from './entries';
import { addPhoto, countPhotosByEntry, deletePhoto, listBabyPhotos, listMonthlyPhotos } from './photos';

test('the album holds the live photos of live entries that are on this phone', async () => {
  const { db, babyId } = await openDiary();
  const addMoment = (day: number, month: number) => {
    const at = new Date(2025, 5, day);
    const data = { title: 'Hello', month };
    return createEntry(db, { babyId, kind: 'firsts', startedAt: at, endedAt: at, data });
  };
  const older = await addMoment(1, 3);
  const newer = await addMoment(2, 4);
  const deleted = await addMoment(3, 3);
  const add = (entryId: string, localName: string) => addPhoto(db, { entryId, localName });
  await add(older, 'first');
  await add(older, 'second');
  await deletePhoto(db, await add(older, 'removed'));
  const away = 'UPDATE photos SET local_name = NULL, remote_path = ? WHERE id = ?';
  // With a remote path but no file here, it counts for its entry and stays out of the album: 3
  // counted for the older entry, 2 shown.
  await db.run(away, 'there', await add(older, 'on the other phone'));
  await db.run(away, null, await add(newer, 'lost with the old phone'));
  await add(newer, 'third');
  await add(deleted, 'gone with its entry');
  await deleteEntry(db, deleted);
  // On JSON that is cut off, json_extract would fail the whole monthly query, so json_valid has to
  // come first. The album doesn't read data and still shows this entry's photo.
  await db.run(`UPDATE entries SET data = '{"mon' WHERE id = ?`, newer);

  const album = await listBabyPhotos(db, babyId);
  expect(album.map((photo) => photo.localName)).toEqual(['third', 'first', 'second']);
  expect(await listMonthlyPhotos(db, babyId, 3)).toEqual(['second', 'first']);
  const counts = await countPhotosByEntry(db, [older, newer, 'none']);
  expect(Object.fromEntries(counts)).toEqual({ [older]: 3, [newer]: 1 });
});
