import { readPreference } from '@/data/diary/preferences';
import { HOUR } from '@/data/time/dates';
import { tray } from '@tests/notification-tray';

import { scheduleWaitingReminders, syncSystemReminders } from './system-reminders';

jest.mock('@/platform/notifications/timer-notification', () => ({
  timerNotification: jest.requireActual('@tests/notification-tray').tray,
}));

const TEXTS = { title: '', body: '', url: '', channelName: '', color: '' };
const sync = (...ids: string[]) =>
  syncSystemReminders(
    ids.map((id) => ({ id, at: Date.now() + (id === 'past' ? -HOUR : HOUR), ...TEXTS })),
    true,
  );
const held = () => [...tray.scheduled.keys()];

test('two syncs that overlap leave exactly the second set, and nothing that can’t be cancelled', async () => {
  await Promise.all([sync('a', 'b'), sync('b', 'past', 'c')]);
  expect(held()).toEqual(['b', 'c']);
  await syncSystemReminders([{ id: 'd', at: Infinity, ...TEXTS }], false);
  expect(held()).toEqual([]);
});

test('one that fails stops no other, and the ids are known before the phone has them', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  let known: string[] = [];
  tray.schedule.mockImplementationOnce(async () => {
    known = await readPreference('reminders.scheduled', []);
    throw new Error('The time has just passed');
  });
  await sync('a', 'b');
  expect({ known, held: held() }).toEqual({ known: ['a', 'b'], held: ['b'] });
  warn.mockRestore();

  await sync('c');
  tray.cancelScheduled.mockRejectedValueOnce(new Error('Busy'));
  await sync();
  expect(held()).toEqual(['c']);
  await sync();
  expect(held()).toEqual([]);
});

test('the latest set that lacked the permission is scheduled once that is given', async () => {
  tray.isAllowed.mockResolvedValue(false);
  await sync('a');
  await sync('b');
  await scheduleWaitingReminders();
  expect(held()).toEqual([]);

  tray.isAllowed.mockResolvedValue(true);
  await scheduleWaitingReminders();
  expect(held()).toEqual(['b']);
});
