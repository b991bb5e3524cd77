/*
 * Covers the sweep of copied photos against stored preferences, with the file layer mocked so that
 * no real file is touched. The first test follows one run, in which a pick sweeps before it stores
 * its copy. The second loads the module afresh and makes the designs unreadable.
 */
import { readPreference, writePreference } from '@/data/diary/preferences';
import { removePhotoFile } from '@/platform/files/photo-files';

import { keepPickedPhoto, sweepPickedPhotos } from './picked-photos';

jest.mock('@/platform/files/photo-files', () => ({
  storePhoto: async () => 'new.jpg',
  photoUri: (name: string) => `/photos/${name}`,
  removePhotoFile: jest.fn(),
}));

test('photos picked in an earlier run go, unless a saved design shows them; those of this run stay', async () => {
  await writePreference('celebrations:pickedPhotos', ['tried.jpg', 'saved.jpg']);
  await writePreference('celebrations:sharePresets', [
    { id: 'd1', name: 'Mine', look: { photo: '/photos/saved.jpg' } },
  ]);
  expect(await keepPickedPhoto('file:///picked.jpg')).toBe('/photos/new.jpg');
  // Gets the promise of the sweep that the pick began. A second pass would drop new.jpg, which no
  // design shows.
  await sweepPickedPhotos();
  expect(jest.mocked(removePhotoFile).mock.calls.map(([name]) => name)).toEqual(['tried.jpg']);
  expect(await readPreference('celebrations:pickedPhotos', [])).toEqual(['saved.jpg', 'new.jpg']);
});

test('no photo goes while the saved designs cannot be read', async () => {
  await jest.isolateModulesAsync(async () => {
    const { keyValueStore } = jest.requireMock('@/platform/database/key-value-store');
    const files = jest.requireMock('@/platform/files/photo-files');
    files.removePhotoFile.mockClear();
    jest.spyOn(keyValueStore, 'get').mockImplementation(async (key) => {
      // The list has to load: an empty one would end the sweep before the designs are read.
      if (key === 'pref:celebrations:pickedPhotos') return '["saved.jpg"]';
      throw new Error('database is locked');
    });
    await jest.requireActual('./picked-photos').sweepPickedPhotos();
    expect(files.removePhotoFile).not.toHaveBeenCalled();
  });
});
