/*
 * Renders the notifier over a test diary, with a fake tray in place of the phone's notifications.
 * The tests press or clear notifications in the tray, switch the state of the app and then look at
 * the tray, the diary and the toasts. Coming back to the front is played by calling the listeners
 * that the rendered tree has registered. Effects and database work run on after a render, so each
 * step is followed by a wait before anything is checked.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';

import { dataStateOf } from '@/data/diary/data-state';
import { writePreference } from '@/data/diary/preferences';
import { createEntry, lastEntryOfKind } from '@/data/records/entries';
import { noteTouch } from '@/platform/notifications/recent-touch';
import { THEME_STYLES } from '@/ui/theme/theme-styles';
import { InApp } from '@tests/in-app';
import { tray } from '@tests/notification-tray';
import { openDiary } from '@tests/open-diary';
import { openPregnancy } from '@tests/open-pregnancy';
import { openWorkers } from '@tests/open-workers';

import { RunningTimerNotifier } from './running-timer-notifier';

jest.mock('expo-router', () => ({ router: {} }));
jest.mock('@/platform/notifications/timer-notification', () => ({
  timerNotification: jest.requireActual('@tests/notification-tray').tray,
}));

const settled = () => act(() => new Promise((resolve) => setTimeout(resolve, 50)));

/** An app in front, with a sleep since an hour. */
async function openWithSleep() {
  // Whoever listened in the test before has left, and would start its timers again for nobody.
  const listen = jest.spyOn(AppState, 'addEventListener').mockClear();
  const { db, babyId } = await openDiary();
  const startedAt = new Date(Date.now() - 3_600_000);
  await createEntry(db, { babyId, kind: 'sleep', startedAt, endedAt: null, data: {} });
  // Has to be set before rendering, since the first catch-up already looks at it to decide whether
  // it may tell of a press.
  AppState.currentState = 'active';
  await render(
    <InApp db={db}>
      <RunningTimerNotifier />
    </InApp>,
  );
  await settled();
  return {
    sleep: () => lastEntryOfKind(db, babyId, 'sleep'),
    async comeBack() {
      AppState.currentState = 'active';
      // Setting the state alone informs nobody, so the listeners registered since the spy was
      // cleared are called by hand.
      await act(async () => listen.mock.calls.forEach(([, onChange]) => onChange('active')));
      await settled();
    },
  };
}

test('a notification that was swiped away is there again when the app comes back', async () => {
  const { comeBack } = await openWithSleep();
  expect(tray.texts()).toEqual([expect.stringMatching(/^Vera is sleeping/)]);
  // The text stays the same after this, so a sync that only followed the content would not bring
  // the notification back; the new round does.
  tray.shown.clear();
  await comeBack();
  expect(tray.texts()).toEqual([expect.stringMatching(/^Vera is sleeping/)]);
});

test('a press is told of once somebody looks, and Undo takes it back', async () => {
  const { sleep, comeBack } = await openWithSleep();
  const woke = Date.now();
  // The press is still written into the diary, but its toast is held back until the app is active.
  AppState.currentState = 'background';
  tray.press('woke', woke);
  await settled();
  expect((await sleep())?.endedAt).toEqual(new Date(woke));
  expect(tray.texts()).toEqual([expect.stringMatching(/^Vera is awake/)]);
  expect(screen.queryByRole('button', { name: 'Undo' })).toBeNull();

  await comeBack();
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Undo' })));
  await settled();
  // Undo takes the end off again, so the sleep is running and the tray follows the diary.
  expect((await sleep())?.endedAt).toBeNull();
  expect(tray.texts()).toEqual([expect.stringMatching(/^Vera is sleeping/)]);
});

test('one touch brings one question, though the timers are shown again when it has been answered', async () => {
  tray.isAllowed.mockResolvedValue(false);
  tray.askPermission.mockResolvedValue(false);
  noteTouch();
  const { comeBack } = await openWithSleep();
  // Android lays its question over the app, which comes back with the answer.
  await comeBack();
  expect(tray.askPermission).toHaveBeenCalledTimes(1);
  noteTouch();
  await comeBack();
  expect(tray.askPermission).toHaveBeenCalledTimes(2);
  // The tray is shared by the tests of this file, so the permission is given back for those that
  // follow.
  tray.isAllowed.mockResolvedValue(true);
});

test('whoever founds a family with reminders planned hears of its news from then on', async () => {
  const { db } = await openPregnancy();
  await openWorkers(db);
  await settled();
  // Without a family there is nobody to get news from, whatever reminders are planned.
  expect(tray.setBackupSync).toHaveBeenLastCalledWith(null);
  await act(() => dataStateOf(db).setFamilyScope('family'));
  await settled();
  expect(tray.setBackupSync).toHaveBeenLastCalledWith(360);
});

test('by night it has the colours of the day, as the background task gives it', async () => {
  await writePreference('theme.mode', 'dark');
  await openWithSleep();
  // The dark mode is stored before rendering, and the colour still has to come from the light
  // palette.
  expect(tray.shown.get('running-sleep')?.color).toBe(THEME_STYLES.nursery.light.colors.activity.sleep.base);
});
