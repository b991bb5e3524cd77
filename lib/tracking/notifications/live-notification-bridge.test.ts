/*
 * Runs the bridge against a test tray in place of the platform's notifications, and checks what
 * stands there once calls have overlapped. Both tests hold one step back with a promise, send a
 * cancel meanwhile, then let the step go on. They share the tray and the bridge's own state.
 */
import { ensurePermission } from '@/platform/notifications/notification-permission';
import { noteTouch } from '@/platform/notifications/recent-touch';
import { tray } from '@tests/notification-tray';

import type { LiveTimerContent } from './live-notification';
import { syncLiveTimer } from './live-notification-bridge';

jest.mock('@/platform/notifications/timer-notification', () => ({
  timerNotification: jest.requireActual('@tests/notification-tray').tray,
}));

const content = { title: 'Vera is sleeping', body: '' } as LiveTimerContent;

test('a timer that ends while its notification is on the way leaves none behind', async () => {
  const arrived = Promise.withResolvers<void>();
  const { show } = tray;
  // Holds back only the first show, until `arrived` is resolved.
  jest.spyOn(tray, 'show').mockImplementationOnce((shown) => arrived.promise.then(() => show(shown)));
  const showing = syncLiveTimer('sleep', content);
  // Lets the first call get past the permission and into `show`. Without this, the cancel would
  // change `wanted` first and the show would be skipped, not overtaken.
  await new Promise(setImmediate);
  // Not awaited yet: it waits for its turn behind the show that is still held back.
  const cancelling = syncLiveTimer('sleep', null);
  arrived.resolve();
  await Promise.all([showing, cancelling]);
  expect(tray.texts()).toEqual([]);
});

test('the user is asked in answer to a touch, and after a no the phone decides whether it asks again', async () => {
  tray.isAllowed.mockResolvedValue(false);
  expect(await ensurePermission()).toBe(false);
  expect(tray.askPermission).not.toHaveBeenCalled();

  noteTouch();
  const answered = Promise.withResolvers<boolean>();
  tray.askPermission.mockReturnValueOnce(answered.promise);
  const both = [syncLiveTimer('sleep', content), syncLiveTimer('feed', content)];
  // Woken up again before the question was answered.
  await syncLiveTimer('sleep', null);
  answered.resolve(true);
  await Promise.all(both);
  // By the time of the answer `wanted` holds null for the sleep, so only the feed is shown.
  expect([...tray.shown.keys()]).toEqual(['running-feed']);
  expect(tray.askPermission).toHaveBeenCalledTimes(1);

  tray.askPermission.mockResolvedValue(false);
  // Counts on from the one question above.
  for (const times of [2, 3]) {
    noteTouch();
    expect(await ensurePermission()).toBe(false);
    expect(tray.askPermission).toHaveBeenCalledTimes(times);
  }
});
