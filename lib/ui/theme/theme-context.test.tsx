/*
 * Tests the rule for night hours by itself, then the provider as a whole with stored preferences
 * and a faked clock. The provider tests write the preferences, render one probe under the provider
 * and one inside the always light part, and read the look back from their text. Presses on the
 * probes go through the context's setters, and storage is read again to see what was kept.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { readPreference, writePreference } from '@/data/diary/preferences';

import { isNight } from './night';
import { LightTheme, ThemeProvider, useThemeContext } from './theme-context';

describe('the night', () => {
  // Without a zone the string is read as local time, which is also what `isNight` goes by.
  const at = (time: string) => new Date(`2026-03-14T${time}:00`);

  test.each([
    { name: 'over midnight', start: 19, end: 7, from: '19:00', last: '06:59', day: ['18:59', '07:00'] },
    { name: 'within a day', start: 13, end: 15, from: '13:00', last: '14:59', day: ['12:59', '15:00'] },
  ])('$name', ({ start, end, from, last, day }) => {
    // The time stands beside the answer so that a failure names the hour that went wrong.
    for (const time of [from, last]) expect([time, isNight(at(time), { start, end })]).toEqual([time, true]);
    for (const time of day) expect([time, isNight(at(time), { start, end })]).toEqual([time, false]);
  });

  test('never comes when it ends as it begins', () => {
    // Equal hours take the branch for a night within a day, and no hour is both at least 8 and
    // below 8.
    expect(isNight(at('08:00'), { start: 8, end: 8 })).toBe(false);
  });
});

describe('the theme', () => {
  function Look({ name }: { name: string }) {
    const { theme, styleId, setMode, setStyleId } = useThemeContext();
    return (
      <>
        <Text role="status" aria-label={name}>{`${styleId} ${theme.styleId} ${theme.scheme}`}</Text>
        <Text role="button" onPress={() => setMode('night')}>
          {`${name}: by night`}
        </Text>
        <Text role="button" onPress={() => setStyleId('gone')}>
          {`${name}: a style that is gone`}
        </Text>
      </>
    );
  }

  async function show(time: string, { style = 'nursery', mode = 'night' } = {}) {
    await writePreference('theme.style', style);
    await writePreference('theme.mode', mode);
    // Set before rendering, because the first render already asks whether it is night.
    jest.useFakeTimers({ now: new Date(`2026-03-14T${time}`) });
    await render(
      <ThemeProvider>
        <Look name="app" />
        <LightTheme>
          <Look name="card" />
        </LightTheme>
      </ThemeProvider>,
    );
  }

  const look = (name: string) => screen.getByRole('status', { name }).children.join('');

  afterEach(() => jest.useRealTimers());

  test('turns dark within a minute of the night, apart from what is always light', async () => {
    await show('18:59:30');
    expect(look('app')).toBe('nursery nursery light');
    // The check runs a minute after mounting, not on the full minute: here at 19:00:30, when the
    // hour is 19.
    await act(() => jest.advanceTimersByTime(60_000));
    expect(look('app')).toBe('nursery nursery dark');
    expect(look('card')).toBe('nursery nursery light');
  });

  test('takes the stored choices, and follows the clock as soon as it is asked to', async () => {
    await show('20:00:00', { style: 'ondel', mode: 'light' });
    expect(look('app')).toBe('ondel ondel light');
    await fireEvent.press(screen.getByRole('button', { name: 'app: by night' }));
    expect(look('app')).toBe('ondel ondel dark');
    expect(await readPreference('theme.mode', 'light')).toBe('night');
  });

  test('keeps to a style it has, and leaves the stored one alone', async () => {
    await show('12:00:00', { style: 'gone' });
    await fireEvent.press(screen.getByRole('button', { name: 'app: a style that is gone' }));
    expect(look('app')).toBe('nursery nursery light');
    // Neither the fallback on reading nor the refused press writes anything, so the unknown id
    // survives.
    expect(await readPreference('theme.style', '')).toBe('gone');
  });
});
