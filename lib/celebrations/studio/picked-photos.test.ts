import { readPreference, writePreference } from '@/data/preferences';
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
  await sweepPickedPhotos();
  expect(jest.mocked(removePhotoFile).mock.calls.map(([name]) => name)).toEqual(['tried.jpg']);
  expect(await readPreference('celebrations:pickedPhotos', [])).toEqual(['saved.jpg', 'new.jpg']);
});
