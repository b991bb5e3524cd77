/*
 * Checks when the tip for the first log shows, and what it leaves in the preferences. Each test
 * stores a value through `open`, renders the tip, lets it settle, and then looks at both the
 * screen and the stored value.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { readPreference, writePreference } from '@/data/diary/preferences';
import type { FirstLogTip } from '@/guide/welcome/first-sleep-tip';
import { ThemeProvider } from '@/ui/theme/theme-context';

import { FirstSleepTip } from './home-first-sleep-tip';

/**
 * Has to be the key behind `FIRST_SLEEP_TIP`, which the component reads and writes; otherwise
 * these tests would look at another preference.
 */
const PREFERENCE = 'guide.firstSleep';

const tip = (logged: boolean, at?: FirstLogTip) => (
  <ThemeProvider>
    <FirstSleepTip name="Vera" sleeping={logged} at={at} />
  </ThemeProvider>
);
const isShown = () => screen.queryByText('Your first entry') !== null;
/**
 * Lets one turn of the event loop pass inside `act`, so that the stored value has reached the
 * component before a test looks.
 */
const settled = () => act(() => new Promise(setImmediate));

async function open(stored: unknown, logged = false, at?: FirstLogTip) {
  await writePreference(PREFERENCE, stored);
  const { rerender } = await render(tip(logged, at));
  await settled();
  return rerender;
}

// The last check in each row shows that rendering alone, with nothing logged, leaves the stored
// value as it was.
test.each<{ stored: unknown; at: FirstLogTip; shown: boolean }>([
  { stored: 'sleep', at: 'sleep', shown: true },
  { stored: true, at: 'sleep', shown: true },
  { stored: true, at: 'feed', shown: false },
  { stored: 'feed', at: 'sleep', shown: false },
  { stored: 'feed', at: 'feed', shown: true },
  { stored: false, at: 'sleep', shown: false },
])('with $stored stored, the tip at $at: $shown', async ({ stored, at, shown }) => {
  await open(stored, false, at);
  expect(isShown()).toBe(shown);
  expect(await readPreference(PREFERENCE, null)).toBe(stored);
});

test('the first sleep ends it for good', async () => {
  const rerender = await open('sleep');
  await rerender(tip(true));
  expect(isShown()).toBe(false);
  expect(await readPreference(PREFERENCE, null)).toBe(false);
  // Back to not logged, the tip stays hidden because of the stored false, no longer because of the
  // prop.
  await rerender(tip(false));
  expect(isShown()).toBe(false);
});

test('it never shows when the baby sleeps already', async () => {
  await open('sleep', true);
  expect(isShown()).toBe(false);
  expect(await readPreference(PREFERENCE, null)).toBe(false);
});

test('its button ends it too', async () => {
  await open('sleep');
  await fireEvent.press(screen.getByRole('button'));
  expect(isShown()).toBe(false);
  expect(await readPreference(PREFERENCE, null)).toBe(false);
});
