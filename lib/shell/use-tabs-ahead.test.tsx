/*
 * Follows the drawing ahead of tabs through its whole course: no tabs yet, a user who keeps
 * touching, then quiet. The router is mocked to note which paths it is asked for.
 */
import { act, renderHook } from '@testing-library/react-native';

import { noteTouch } from '@/platform/notifications/recent-touch';

import { type Tab, tabsOf } from './tabs';
import { useTabsAhead } from './use-tabs-ahead';

const mockPrefetch = jest.fn();
jest.mock('expo-router', () => {
  // One object for all renders, as the hook's effect depends on it: a new one each time would
  // restart the timer.
  const router = { prefetch: (path: string) => mockPrefetch(path) };
  return { useRouter: () => router };
});

test('all tabs are drawn once there is a baby and nobody touches any more, and only then it says so', async () => {
  jest.useFakeTimers();
  const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
  const drawn = () => mockPrefetch.mock.calls.flat();
  const { result, rerender } = await renderHook(useTabsAhead, {
    initialProps: null as readonly Tab[] | null,
  });
  await wait(10_000);
  await rerender(tabsOf(false));
  // A touch every 900 stays within the pause of 1000, so no attempt in these nine seconds may
  // draw.
  for (let touches = 0; touches < 10; touches++) {
    noteTouch();
    await wait(900);
  }
  expect([drawn(), result.current]).toEqual([[], false]);

  // Four of the five tabs, since the first is on screen already. The last still gets its time for
  // reading, so the result stays false.
  while (drawn().length < 4) await wait(100);
  expect([drawn(), result.current]).toEqual([['/history', '/food', '/child', '/account'], false]);
  await wait(5000);
  expect(result.current).toBe(true);
});
