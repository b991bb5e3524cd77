/*
 * Mounts the tracker with the flag and the sending mocked, while the preferences and the day's
 * record are the real ones. Time is moved by hand, so that each test can look at what was counted
 * and sent before and after the first five seconds.
 */
import { act, render } from '@testing-library/react-native';
import { AppState } from 'react-native';

import { writePreference } from '@/data/diary/preferences';
import { useFlag } from '@/sync/flags';

import { sendUsage } from './send-usage';
import { usageToday } from './usage-day';
import { UsageTracker } from './usage-tracker';

// The code in this address must not end up in the record, where the visit is counted as
// 'invite/id'.
jest.mock('expo-router', () => ({ usePathname: () => '/invite/KXW7PQ' }));
jest.mock('@/data/diary/data-context', () => ({ useData: () => ({ babies: [] }) }));
jest.mock('@/sync/flags');
jest.mock('./send-usage');

const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
/**
 * The second argument of each sending so far: whether it was forced.
 */
const forced = () => jest.mocked(sendUsage).mock.calls.map(([, isForced]) => isForced);

async function start({ wanted = true, optedOut = false } = {}) {
  jest.mocked(useFlag).mockReturnValue(wanted);
  await writePreference('usage.optOut', optedOut);
  await render(<UsageTracker />);
}

/**
 * The day's record is cached in a module that all these tests share, so clearing the mocks
 * wouldn't empty it. A new date does.
 */
let day = 0;

beforeEach(() => {
  // Each on a day of its own, on which nothing was counted yet.
  jest.useFakeTimers({ now: new Date(2026, 2, ++day) });
  jest.clearAllMocks();
});

afterEach(() => jest.useRealTimers());

test('counts the screen, and sends soon after the start and whenever the app is left', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  await start();
  await wait(5000);
  // Plays the phone leaving the app, by calling the listener that was registered last.
  listen.mock.lastCall?.[1]('background');

  expect((await usageToday()).screens).toEqual({ 'invite/id': 1 });
  expect(forced()).toEqual([false, true]);
});

test.each([{ wanted: false }, { optedOut: true }])('with %o nothing is counted or sent', async (state) => {
  await start(state);
  await wait(5000);

  expect((await usageToday()).screens).toEqual({});
  expect(forced()).toEqual([]);
});

test('who opts out before the first sending sends nothing', async () => {
  await start();
  // Still short of the 5000 after which the first sending is due. The next 4000 pass it, but by
  // then the tracker is gone and its timer cleared.
  await wait(4000);
  await act(() => writePreference('usage.optOut', true));
  await wait(4000);

  expect(forced()).toEqual([]);
});
