import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { readPreference, writePreference } from '@/data/preferences';

import { isNight } from './night';
import { LightTheme, ThemeProvider, useThemeContext } from './theme-context';

describe('the night', () => {
  const at = (time: string) => new Date(`2026-03-14T${time}:00`);

  test.each([
    [
      'over midnight',
      { start: 19, end: 7 },
      ['18:59', false],
      ['19:00', true],
      ['06:59', true],
      ['07:00', false],
    ],
    [
      'within a day',
      { start: 13, end: 15 },
      ['12:59', false],
      ['13:00', true],
      ['14:59', true],
      ['15:00', false],
    ],
    ['of no length', { start: 8, end: 8 }, ['07:59', false], ['08:00', false], ['20:00', false]],
  ] as const)('%s', (_, hours, ...cases) => {
    for (const [time, night] of cases) expect([time, isNight(at(time), hours)]).toEqual([time, night]);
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
    expect(await readPreference('theme.style', '')).toBe('gone');
  });
});
