/*
 * Renders `TimeField` at a frozen moment and checks its hint about yesterday, the limits of its
 * picker and when a year is shown. `show` sets the clock and then renders, while the hooks around
 * each test clear the shared `onChange` mock and bring the real timers back.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { t } from '@/i18n/i18n';

import { ThemeProvider } from '../theme/theme-context';
import { TimeField } from './time-field';

const onChange = jest.fn();

async function show(now: string, field: Partial<ComponentProps<typeof TimeField>>) {
  // Has to come before the render, as the field remembers the time at which it was mounted.
  jest.useFakeTimers({ now: new Date(now) });
  await render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <ThemeProvider>
        <TimeField label="Start" value={new Date()} onChange={onChange} {...field} />
      </ThemeProvider>
    </SafeAreaInsetsContext>,
  );
}

beforeEach(() => onChange.mockClear());
afterEach(() => jest.useRealTimers());

// 23:50 is 20 minutes ago but on another day, so it gets the hint. 00:10 the day before is exactly
// one day ago, which no longer counts as less than a day.
test.each([
  ['warns of late yesterday', '2026-03-04T23:50', true],
  ['takes earlier today as it is', '2026-03-05T00:01', false],
  ['takes later today as it is', '2026-03-05T23:00', false],
  ['takes a whole day ago as it is', '2026-03-04T00:10', false],
])('after midnight it %s', async (_, time, hinted) => {
  const hint = t('entry.otherDay', { day: t('time.yesterday').toLowerCase() });
  await show('2026-03-05T00:10', { value: new Date(time) });
  expect(screen.queryByText(hint) !== null).toBe(hinted);
});

test('on the birth day the hours before the birth can be picked too', async () => {
  await show('2026-03-09T18:00', {
    value: new Date('2026-03-08T08:00'),
    minimumDate: new Date('2026-03-05T15:00'),
  });
  await fireEvent.press(screen.getByRole('button', { name: 'Start' }));
  await fireEvent.press(screen.getByTestId('day-2026-03-05'));
  await fireEvent.press(screen.getByRole('button', { name: t('picker.done') }));
  // 08:00 comes from the old value and is kept, though the minimum is at 15:00 that day.
  expect(onChange.mock.calls).toEqual([[new Date('2026-03-05T08:00')]]);
});

// These are 369 days back, 65 days back and about five years ahead: the distance counts, not a
// change of calendar year.
test.each([
  ['2025-03-01T10:00', true],
  ['2025-12-30T10:00', false],
  ['2031-03-06T10:00', true],
])('only a day that is far off has its year: %s', async (time, hasYear) => {
  await show('2026-03-05T12:00', { value: new Date(time) });
  expect(screen.queryByText(new RegExp(time.slice(0, 4))) !== null).toBe(hasYear);
});
