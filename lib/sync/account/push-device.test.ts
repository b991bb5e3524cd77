/*
 * Walks the registration of a device through one sequence, in which each step relies on the state
 * left by the one before. The first upsert fails, the change to `ca` must still send another, and
 * neither a change after `stop` nor a missing token may add a third.
 */
import { setLanguage } from '@/i18n/i18n';
import { timerNotification } from '@/platform/notifications/timer-notification';

import { keepPushDeviceRegistered, registerPushDevice } from './push-device';

/**
 * Jest lifts `jest.mock` above this line, and lets its factory use the variable only because the
 * name starts with `mock`.
 */
const mockUpsert = jest.fn();

jest.mock('@/platform/notifications/timer-notification', () => ({
  timerNotification: { getPushToken: jest.fn(async () => 'token'), opensUpdateLink: false },
}));
jest.mock('./require-backend', () => ({
  requireBackend: async () => ({ from: () => ({ upsert: mockUpsert }) }),
}));

/**
 * Nobody can await the registrations that a change of language starts, so a turn of the timers
 * lets their promises finish.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));

test('the server learns each language while the user is signed in, even after a failure', async () => {
  await setLanguage('es');
  mockUpsert.mockRejectedValueOnce(new Error('offline'));
  const stop = keepPushDeviceRegistered();
  await settle();
  await setLanguage('ca');
  await settle();
  stop();
  await setLanguage('en');
  jest.mocked(timerNotification!.getPushToken).mockResolvedValue(null);
  await registerPushDevice();

  const row = (lang: string) => [
    { token: 'token', platform: 'android', lang, updated_at: expect.any(String) },
  ];
  expect(mockUpsert.mock.calls).toStrictEqual([row('es'), row('ca')]);
});
