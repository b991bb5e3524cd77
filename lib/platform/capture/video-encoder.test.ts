/*
 * Runs the phone's writer against a mocked native module and mocked captures, to pin down when a
 * frame's file is released. One frame is taken and the next is refused, and both files have to be
 * gone afterwards.
 */
import { requireOptionalNativeModule } from 'expo';
import type { HostInstance } from 'react-native';
import { captureRef, releaseCapture } from 'react-native-view-shot';

import { startVideo } from './video-encoder';

jest.mock('expo', () => {
  // Made once, outside the function, so that the test and the code it tests get the same two
  // mocks.
  const encoder = { start: jest.fn(), appendFrame: jest.fn() };
  return { requireOptionalNativeModule: () => encoder };
});
jest.mock('expo-file-system', () => ({
  Paths: { cache: 'file:///cache' },
  File: jest.fn((folder: string, name: string) => ({ uri: `${folder}/${name}` })),
}));
jest.mock('react-native-view-shot', () => ({ captureRef: jest.fn(), releaseCapture: jest.fn() }));

test('a frame’s file is deleted once the encoder has taken it, or failed to', async () => {
  const encoder = requireOptionalNativeModule<{ start: jest.Mock; appendFrame: jest.Mock }>('VideoExport')!;
  const view = {} as HostInstance;
  jest.mocked(captureRef).mockResolvedValueOnce('first.jpg').mockResolvedValueOnce('second.jpg');
  // Checked while the frame is being appended: a file released too early would make the first
  // `add` reject.
  encoder.appendFrame
    .mockImplementationOnce(async () => expect(releaseCapture).not.toHaveBeenCalled())
    .mockRejectedValueOnce(new Error('full'));

  const writer = await startVideo(720, 406, 30, 0.12);
  await writer.add(view);
  await expect(writer.add(view)).rejects.toThrow('full');

  expect(encoder.start).toHaveBeenCalledWith('/cache/zelto-baby.mp4', 720, 406, 30, 0.12);
  expect(jest.mocked(releaseCapture).mock.calls).toEqual([['first.jpg'], ['second.jpg']]);
});
