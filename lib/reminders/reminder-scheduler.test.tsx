/*
 * Mounts the scheduler in the app and watches which reminders reach the tray that takes the place
 * of the phone's notifications. Entries are written through the data state while the app is on
 * screen, and the tests wait for the queries and effects that follow. Permission starts out
 * refused in some cases, to show that the waiting set is scheduled once it is given.
 */
import { act, render, waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';

import { dataStateOf } from '@/data/diary/data-state';
import type { EntryContent } from '@/data/entry/entry';
import { createBaby, deleteBaby } from '@/data/records/babies';
import { createEntry } from '@/data/records/entries';
import { HomeWidgetSync } from '@/health/widget/home-widget-sync';
import { updateHomeWidget } from '@/platform/app/home-widget';
import { ensurePermission } from '@/platform/notifications/notification-permission';
import { noteTouch } from '@/platform/notifications/recent-touch';
import { InApp } from '@tests/in-app';
import { tray } from '@tests/notification-tray';
import { openDiary } from '@tests/open-diary';
import { openPregnancy } from '@tests/open-pregnancy';

import { ReminderScheduler } from './reminder-scheduler';

jest.mock('@/platform/app/home-widget', () => ({ updateHomeWidget: jest.fn() }));
// Jest lifts this call above the imports, so the factory has to fetch the tray itself instead of
// using the imported name.
jest.mock('@/platform/notifications/timer-notification', () => ({
  timerNotification: jest.requireActual('@tests/notification-tray').tray,
}));

const DOSE: EntryContent = {
  kind: 'health',
  data: { type: 'doctor', medicines: ['ibuprofen'], customMedicines: [] },
};

/**
 * That nothing happens can't be waited for, so this gives the queries and effects a fixed 50 ms.
 */
const settled = () => act(() => new Promise((resolve) => setTimeout(resolve, 50)));
const doseIsScheduled = () => waitFor(() => expect(tray.next('dose-ibuprofen')).toBeDefined());

/** Gives the way to log something. */
async function openApp() {
  const { db, babyId } = await openDiary();
  await render(
    <InApp db={db}>
      <ReminderScheduler />
      <HomeWidgetSync />
    </InApp>,
  );
  await settled();
  return async (content: EntryContent) => {
    const entry = { ...content, babyId, startedAt: new Date(), endedAt: new Date() };
    await act(() => dataStateOf(db).write((tx) => createEntry(tx, entry)));
    await settled();
  };
}

test('logging a diaper schedules nothing and sends the widget nothing', async () => {
  const log = await openApp();
  await log(DOSE);
  await doseIsScheduled();
  // Not the empty one first, while the profiles were still being read.
  expect(jest.mocked(updateHomeWidget).mock.calls).toEqual([[expect.objectContaining({ title: 'Vera' })]]);

  // Forgets the calls made for the dose but keeps what the mocks do, so the tray goes on working.
  jest.clearAllMocks();
  await log({ kind: 'diaper', data: { wet: true, dirty: false } });
  for (const call of [tray.schedule, tray.cancelScheduled, updateHomeWidget])
    expect(call).not.toHaveBeenCalled();

  // Shows that the widget was still listening, and that the silence after the diaper meant
  // something.
  await log({ kind: 'sleep', data: {} });
  await waitFor(() => expect(updateHomeWidget).toHaveBeenCalledTimes(1));
});

test.each(['in the phone’s settings', 'for a timer'])(
  'a permission given %s brings the reminders',
  async (how) => {
    // Has to come before the app is rendered: the listeners caught here are called by hand below,
    // as if the app had returned to the foreground.
    const listen = jest.spyOn(AppState, 'addEventListener');
    tray.isAllowed.mockResolvedValue(false);
    const log = await openApp();
    await log(DOSE);
    expect(tray.scheduled.size).toBe(0);

    if (how === 'for a timer') {
      // The answer also turns isAllowed to true, since the scheduler asks that again before it
      // schedules. Without the touch noted below, the question would not be put at all.
      tray.askPermission.mockImplementationOnce(async () => Boolean(tray.isAllowed.mockResolvedValue(true)));
      noteTouch();
      await ensurePermission();
    } else {
      tray.isAllowed.mockResolvedValue(true);
      await act(async () => listen.mock.calls.forEach(([, listener]) => listener('active')));
    }
    await doseIsScheduled();
  },
);

test('when one of two pregnancies ends, the other keeps its reminders', async () => {
  const { db, baby, babyId } = await openPregnancy();
  await createBaby(db, { ...baby, id: 'twice' });
  await render(
    <InApp db={db}>
      <ReminderScheduler />
    </InApp>,
  );
  const isScheduled = () => waitFor(() => expect(tray.scheduled.has(`pregnancy-gbs@${babyId}`)).toBe(true));
  await isScheduled();
  await act(() => dataStateOf(db).write((tx) => deleteBaby(tx, 'twice')));
  // The reminder was there before the deletion, so without this pause the next check could pass
  // before anything was withdrawn.
  await settled();
  await isScheduled();
});
