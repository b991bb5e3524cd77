import { render, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { Image } from 'react-native';

import { readPreference } from '@/data/diary/preferences';
import { photoTakenSince } from '@/platform/files/camera-files';
import { takePhoto } from '@/platform/files/photo-picker';

import { CameraReturn, takeBroughtBack, takePhotoForForm } from './camera-trip';

jest.mock('expo-router', () => ({
  usePathname: () => '/entry/bath',
  useGlobalSearchParams: () => ({ id: 'b1' }),
  router: { push: jest.fn() },
}));
jest.mock('@/platform/files/camera-files', () => ({ photoTakenSince: jest.fn(() => null) }));
jest.mock('@/platform/files/photo-picker', () => ({ takePhoto: jest.fn(async () => []) }));

const trip = () => readPreference('photos.cameraTrip', null);

/** The app is ended while the camera is open, and started again. */
async function endMeanwhile() {
  const { unmount } = await render(<CameraReturn />);
  jest.mocked(takePhoto).mockReturnValueOnce(new Promise(() => undefined));
  void takePhotoForForm();
  await waitFor(async () => expect(await trip()).toMatchObject({ from: { pathname: '/entry/bath' } }));
  await unmount();
  await render(<CameraReturn />);
  await waitFor(async () => expect(await trip()).toBeNull());
}

test('nothing opens by itself when no photo was taken, or the app went on', async () => {
  await endMeanwhile();
  await takePhotoForForm();
  expect(await trip()).toBeNull();
  expect(router.push).not.toHaveBeenCalled();
});

test('a form that was left for the camera opens again with its photo', async () => {
  jest.spyOn(Image, 'getSize').mockImplementation(async () => ({ width: 4, height: 3 }));
  jest.mocked(photoTakenSince).mockReturnValueOnce('file:///cache/a.jpg');
  await endMeanwhile();
  await waitFor(() =>
    expect(router.push).toHaveBeenCalledWith({ pathname: '/entry/bath', params: { id: 'b1' } }),
  );
  expect(takeBroughtBack()).toEqual([{ uri: 'file:///cache/a.jpg', width: 4, height: 3 }]);
  expect(takeBroughtBack()).toEqual([]);
});
