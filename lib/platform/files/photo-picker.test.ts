/*
 * Checks with a mocked library what `pickPhotos` makes of a picker that throws: an unsupported
 * file type turns into an entry that is no image, while another error reaches the caller.
 */
import { launchImageLibraryAsync } from 'expo-image-picker';

import { pickPhotos } from './photo-picker';

jest.mock('expo-image-picker', () => ({ launchImageLibraryAsync: jest.fn() }));

test('a file that a browser’s picker fails on comes as no image', async () => {
  jest.mocked(launchImageLibraryAsync).mockRejectedValueOnce(new Error('Unsupported file type: text/plain'));
  const [file] = await pickPhotos(6);
  expect(file?.mimeType).not.toMatch(/^image/);
  jest.mocked(launchImageLibraryAsync).mockRejectedValueOnce(new Error('No room'));
  await expect(pickPhotos(6)).rejects.toThrow('No room');
});
