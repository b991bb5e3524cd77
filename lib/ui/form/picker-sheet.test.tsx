/*
 * The whole sheet is rendered here and worked through its buttons, days and wheels, and most tests
 * end by pressing Done and reading the date that onConfirm was given. That mock is shared, so it
 * is cleared before each test. Timers are faked, which also holds the clock still until a test
 * moves it. The language is set to English first, because month names and headings are compared as
 * plain text.
 */
import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { i18n, t } from '@/i18n/i18n';

import { ThemeProvider } from '../theme/theme-context';
import { PickerSheet } from './picker-sheet';

const HIDDEN = { includeHiddenElements: true };
const onConfirm = jest.fn();

/**
 * The props of a test are spread last and win over the defaults: 5 March at 08:00, with no limits.
 */
async function show(picker: Partial<ComponentProps<typeof PickerSheet>>) {
  await render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <ThemeProvider>
        <PickerSheet
          visible
          mode="datetime"
          title="Start"
          value={new Date('2026-03-05T08:00')}
          onConfirm={onConfirm}
          onCancel={jest.fn()}
          {...picker}
        />
      </ThemeProvider>
    </SafeAreaInsetsContext>,
  );
}

const button = (name: string) => screen.getByRole('button', { name });
const press = (name: string) => fireEvent.press(button(name));
const pressDay = (day: string) => fireEvent.press(screen.getByTestId(`day-${day}`));
/**
 * Scroll events have to reach the native scroll view inside the slider, not the slider itself.
 */
function wheel(name: string) {
  const [list] = screen.getByRole('slider', { name }).queryAll(({ type }) => type === 'RCTScrollView');
  if (!list) throw new Error('There is no wheel');
  return list;
}
/**
 * Rows are 48 high and the numbers repeat, so two whole copies are skipped first: minute 45 is row
 * 165, at 7920.
 */
const offset = (count: number, to: number) => ({
  nativeEvent: { contentOffset: { x: 0, y: (2 * count + to) * 48 } },
});
/**
 * Sends a scroll but no end of it, so the wheel counts as still turning and has not reported a
 * value.
 */
const rollMinutes = (to: number) => fireEvent.scroll(wheel(t('picker.minutes')), offset(60, to));
const confirm = async () => {
  await press(t('picker.done'));
  return onConfirm.mock.lastCall?.[0];
};

beforeAll(() => act(() => i18n.changeLanguage('en')));
beforeEach(() => {
  jest.useFakeTimers();
  onConfirm.mockClear();
});
afterEach(() => jest.useRealTimers());

test('gives back what it was opened with when nothing is touched, limits or not', async () => {
  const value = new Date('2026-03-05T08:12:34.567');
  await show({ value, maximumDate: new Date('2026-03-04T00:00') });
  expect(await confirm()).toBe(value);
});

test('a day alone comes at noon, but never lies ahead', async () => {
  jest.setSystemTime(new Date('2026-03-09T09:00'));
  await show({ mode: 'date', maximumDate: 'now' });
  await pressDay('2026-03-08');
  expect(await confirm()).toEqual(new Date('2026-03-08T12:00'));
  await pressDay('2026-03-09');
  expect(await confirm()).toEqual(new Date('2026-03-09T09:00'));
});

// The value's 08:00 is carried to the picked day and gives way only to a moment: up to 10:30, or
// down to 07:15. A minimumDate counts from its midnight, so its own 12:00 does not push 08:00 on.
test.each([
  ['the first moment', { minimumTime: new Date('2026-03-04T10:30') }, '2026-03-04T10:30'],
  ['the last moment', { maximumDate: new Date('2026-03-04T07:15') }, '2026-03-04T07:15'],
  ['any hour of the first day', { minimumDate: new Date('2026-03-04T12:00') }, '2026-03-04T08:00'],
])('keeps to %s', async (_, limits, result) => {
  await show(limits);
  await pressDay('2026-03-04');
  expect(await confirm()).toEqual(new Date(result));
});

// Browsing moves only the month on view; the heading and the confirmed date stay on 5 March.
test('looking around changes nothing, and leads nowhere that has no day to pick', async () => {
  await show({ minimumDate: new Date('2025-02-10'), maximumDate: new Date('2026-03-05T09:00') });
  expect(button(t('picker.nextMonth'))).toBeDisabled();
  await press(t('picker.chooseMonth'));
  expect(button(t('picker.nextYear'))).toBeDisabled();
  expect(button('Apr')).toBeDisabled();
  await press(t('picker.prevYear'));
  expect(button(t('picker.prevYear'))).toBeDisabled();
  expect(button('Jan')).toBeDisabled();
  await press('Feb');
  expect(screen.getByText('February 2025')).toBeOnTheScreen();
  expect(screen.getByTestId('day-2025-02-09')).toBeDisabled();
  expect(screen.getByText('Thu, Mar 5 · 08:00')).toBeOnTheScreen();
  expect(await confirm()).toEqual(new Date('2026-03-05T08:00'));
});

// The state still says 08:00 when Done is pressed; confirm reads minute 45 off the wheel and
// applies it then.
test('saves the number that is seen, also while its wheel still turns', async () => {
  await show({ maximumDate: new Date('2026-03-05T10:30') });
  await act(() => jest.advanceTimersByTime(300));
  await rollMinutes(45);
  expect(await confirm()).toEqual(new Date('2026-03-05T08:45'));
});

// Both handlers are called within one act, so nothing renders between them. The second turn must
// build on the state left by the first, or the hour would fall back to 8.
test('two wheels that come to rest at once both count', async () => {
  await show({});
  await act(() => jest.advanceTimersByTime(300));
  const [hours, minutes] = [wheel(t('picker.hours')), wheel(t('picker.minutes'))];
  await act(() => {
    hours.props.onMomentumScrollEnd(offset(24, 7));
    minutes.props.onMomentumScrollEnd(offset(60, 45));
  });
  expect(screen.getByText('Thu, Mar 5 · 07:45')).toBeOnTheScreen();
});

test('an hour of one digit is taken when typing goes on in the minutes', async () => {
  await show({});
  await act(() => jest.advanceTimersByTime(300));
  // The text pressed is just a place to touch; locationY tells which row is meant, here its
  // middle. Hour 8 is row 56, so 2712.
  const pressBand = (name: string, row: number) =>
    fireEvent.press(within(screen.getByRole('slider', { name })).getAllByText('00', HIDDEN)[0]!, {
      nativeEvent: { locationY: row * 48 + 24 },
    });
  await pressBand(t('picker.hours'), 2 * 24 + 8);
  await fireEvent.changeText(screen.getByPlaceholderText('08'), '7');
  // A phone tells of no blur for a box that is taken away.
  await pressBand(t('picker.minutes'), 2 * 60);
  await fireEvent.changeText(screen.getByPlaceholderText('00'), '30');
  expect(screen.getByText('Thu, Mar 5 · 07:30')).toBeOnTheScreen();
  expect(await confirm()).toEqual(new Date('2026-03-05T07:30'));
});

// The limit is read anew at each turn: after fifteen minutes it is 09:55:20, and 09:55 passes.
// 09:58 lies 2:40 beyond, within the ten minutes that count as a slip, so it stops at the present
// moment.
test('lets the time be picked that has come while it stood open, and none after it', async () => {
  jest.setSystemTime(new Date('2026-03-05T09:40:20'));
  await show({ value: new Date(), maximumDate: 'now' });
  await act(() => jest.advanceTimersByTime(15 * 60_000));
  await rollMinutes(55);
  expect(await confirm()).toEqual(new Date('2026-03-05T09:55'));
  await rollMinutes(58);
  expect(await confirm()).toEqual(new Date());
});
