/*
 * Plays leaving the app and coming back by calling the AppState listeners by hand, and compares
 * the names that reach a fake launcher. openApp mounts the switcher and returns the function that
 * enters a phase; the calls then add up over a test, so each expectation lists all changes so far.
 */
import { act, render } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';

import { setIconOfTheDay } from '@/celebrations/today/icon-of-the-day';
import { dataStateOf } from '@/data/diary/data-state';
import type { Database } from '@/platform/database/database-types';
import { closePregnancy } from '@/pregnancy/closing/end-pregnancy';
import { InApp } from '@tests/in-app';
import { launcher } from '@tests/launcher';
import { openDiary } from '@tests/open-diary';
import { openPregnancy } from '@tests/open-pregnancy';

import { AppIconSwitcher } from './app-icon-switcher';
import { setIconOverride } from './icon-override';

// Jest lifts this call above the imports, so the factory fetches the fake itself instead of using
// the imported `launcher`.
jest.mock('@/platform/app/launcher-icon', () => ({
  launcherIcon: jest.requireActual('@tests/launcher').launcher,
}));

const icons = () => launcher.setAppIcon.mock.calls.map(([name]) => name);

/** Gives the way to leave the app and to come back. */
async function openApp(db: Database) {
  // Cleared first, so that only listeners added by this render are collected.
  const listen = jest.mocked(AppState.addEventListener).mockClear();
  await render(
    <InApp db={db}>
      <AppIconSwitcher />
    </InApp>,
  );
  const listeners = listen.mock.calls.map(([, listener]) => listener);
  const settle = () => act(() => jest.advanceTimersByTimeAsync(100));
  await settle();
  // Starts from an icon that no test expects, so that the first change is a real one. The clearing
  // then drops this call from the record.
  await launcher.setAppIcon('christmas');
  launcher.setAppIcon.mockClear();
  return async (phase: AppStateStatus) => {
    // Set before the listeners run, since the switcher also reads the current state when a
    // pregnancy ends.
    AppState.currentState = phase;
    for (const listener of listeners) listener(phase);
    await settle();
  };
}

beforeEach(() => {
  // Nine in the evening counts as night, which is why `day` ends up as `default` in the last test.
  jest.useFakeTimers({ now: new Date(2026, 8, 16, 21) });
  AppState.currentState = 'active';
});
afterEach(() => jest.useRealTimers());

test.each([
  ['in front', 'active'],
  ['in the background', 'background'],
] as const)('a pregnancy that ends with the app %s leaves no icon', async (_where, phase) => {
  const { db, babyId } = await openPregnancy();
  const enter = await openApp(db);
  setIconOfTheDay('countdown');
  await enter('background');
  await enter(phase);
  expect(icons()).toEqual(['countdown']);

  const state = dataStateOf(db);
  const undo = await act(() => state.write((tx) => closePregnancy(tx, babyId)));
  // In front, the icon waits until the app is left; in the background it is already back to
  // `default` here.
  await enter(phase);
  expect(icons()).toEqual(phase === 'active' ? ['countdown'] : ['countdown', 'default']);
  await enter('background');
  expect(icons()).toEqual(['countdown', 'default']);

  // Undoing the end brings the pregnancy back, and with it the countdown at the next leaving.
  await act(() => state.write(undo!));
  await enter('background');
  expect(icons()).toEqual(['countdown', 'default', 'countdown']);
});

test('changes the icon when the app is left, and only to another one', async () => {
  const enter = await openApp((await openDiary()).db);
  // Chosen in the afternoon, and left at night.
  for (const icon of ['day', 'birthday'] as const) {
    setIconOfTheDay(icon);
    await enter('background');
  }
  expect(icons()).toEqual(['default', 'birthday']);

  // The override wins over `birthday`, which is still the icon of the day.
  setIconOverride('belly');
  await enter('active');
  expect(icons()).toHaveLength(2);

  await enter('background');
  await enter('background');
  expect(icons()).toEqual(['default', 'birthday', 'belly']);
});
