/*
 * Runs syncs against a tray that records what the phone holds and shows. Each sync replaces the
 * set before it, going by the list of ids and times kept in the preferences, so most tests are a
 * sequence of syncs whose order matters. The set that waits for permission lives in the module and
 * outlasts a single call.
 */
import { readPreference } from '@/data/diary/preferences';
import { HOUR } from '@/data/time/dates';
import { noteTouch } from '@/platform/notifications/recent-touch';
import { tray } from '@tests/notification-tray';

import { scheduleWaitingReminders, syncSystemReminders } from './system-reminders';

jest.mock('@/platform/notifications/timer-notification', () => ({
  timerNotification: jest.requireActual('@tests/notification-tray').tray,
}));

const TEXTS = { title: '', body: '', url: '', channelName: '', color: '' };
/**
 * Each id is due in an hour, except "past", which was due an hour ago.
 */
const sync = (...ids: string[]) =>
  syncSystemReminders(
    ids.map((id) => ({ id, at: Date.now() + (id === 'past' ? -HOUR : HOUR), ...TEXTS })),
    true,
  );
const held = () => [...tray.scheduled.keys()];

test('two syncs that overlap leave exactly the second set, and nothing that can’t be cancelled', async () => {
  // The second waits its turn, then finds "a" and "b" in the stored list and cancels them. "past"
  // was never held, so it is dropped instead of counting as due.
  await Promise.all([sync('a', 'b'), sync('b', 'past', 'c')]);
  expect(held()).toEqual(['b', 'c']);
  await syncSystemReminders([{ id: 'd', at: Infinity, ...TEXTS }], false);
  expect(held()).toEqual([]);
});

test('one that fails stops no other, and the ids are known before the phone has them', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  let known: { id: string }[] = [];
  // Reads the stored list at the very moment the first reminder is handed over, then fails.
  tray.schedule.mockImplementationOnce(async () => {
    known = await readPreference('reminders.scheduled', []);
    throw new Error('The time has just passed');
  });
  await sync('a', 'b');
  expect({ known: known.map(({ id }) => id), held: held() }).toEqual({ known: ['a', 'b'], held: ['b'] });
  warn.mockRestore();

  await sync('c');
  // The failed cancel keeps "c" in the stored list, which is how the next sync knows to try again.
  tray.cancelScheduled.mockRejectedValueOnce(new Error('Busy'));
  await sync();
  expect(held()).toEqual(['c']);
  await sync();
  expect(held()).toEqual([]);
});

test('the latest set that lacked the permission is scheduled once that is given', async () => {
  tray.isAllowed.mockResolvedValue(false);
  await sync('a');
  // Takes the place of "a" as the waiting set.
  await sync('b');
  await scheduleWaitingReminders();
  expect(held()).toEqual([]);

  tray.isAllowed.mockResolvedValue(true);
  await scheduleWaitingReminders();
  expect(held()).toEqual(['b']);
});

test('the question comes with what the user has asked for, not with the calendar, and not only once', async () => {
  tray.isAllowed.mockResolvedValue(false);
  tray.askPermission.mockResolvedValue(false);
  const questions = async (id: string) => {
    tray.askPermission.mockClear();
    noteTouch();
    await sync(id);
    return tray.askPermission.mock.calls.length;
  };
  // Only ids that begin with dose, visit or feed lead to a question; for others the permission is
  // just looked up.
  expect(await questions('vaccines-2')).toBe(0);
  expect(await questions('dose-ibuprofen')).toBe(1);
  expect(await questions('dose-ibuprofen')).toBe(1);
  tray.isAllowed.mockResolvedValue(true);
});

describe('what is due', () => {
  const due = { id: 'dose', at: Date.now() + HOUR, ...TEXTS };
  const next = { ...due, id: 'next', at: due.at + HOUR };
  const plan = (...reminders: (typeof due)[]) => syncSystemReminders(reminders, true);

  // Planned an hour ahead, then looked at a millisecond after it was due.
  beforeEach(async () => {
    jest.useFakeTimers();
    jest.setSystemTime(due.at - HOUR);
    await plan(due);
    jest.setSystemTime(due.at + 1);
  });
  afterEach(() => jest.useRealTimers());

  test('stays with Android, which may be late with it, for as long as it is true', async () => {
    // Same id and same time as in the stored list, so "dose" is neither cancelled nor scheduled
    // again.
    await plan(due, next);
    await plan(due);
    expect(held()).toEqual(['dose']);
    await plan(next);
    expect(held()).toEqual(['next']);
  });

  test.each([
    ['is done', []],
    ['is due anew', [{ ...due, at: due.at + HOUR }]],
  ])('is taken from the tray once it %s', async (_, reminders) => {
    tray.deliver();
    await plan(due);
    expect([...tray.shown.keys()]).toEqual(['dose']);
    // A new time under the same id counts as another reminder, so the shown one is taken away in
    // both cases.
    await plan(...reminders);
    expect([...tray.shown.keys()]).toEqual([]);
  });
});
