/*
 * Drives a wheel of 24 hours by scrolling, pressing, typing and screen reader steps, with a mock
 * in place of the scrolling list. `show` mounts a parent that holds the value; `turn` and
 * `pressRow` then call the callbacks that the wheel handed to its list. The checks read the spoken
 * value, the reported changes and the offset where the list ends up. The mock's record is shared
 * by the tests, so `show` comes first: it sets the offset from which turns and presses count.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useImperativeHandle as mockHandle, useState } from 'react';

import { haptics } from '@/platform/screen/haptics';

import { ThemeProvider } from '../theme/theme-context';
import { WheelColumn } from './wheel-column';
import type { WheelListProps } from './wheel-list-types';

const ROW = 48;
const HOURS = 24;

/** Stands in for the platform's list: scrolls where it is told, and reports it as a real one does. */
const mockList = { props: {} as WheelListProps, offset: 0, rolled: false };

// Jest moves this call above the imports and lets its factory use outer variables only if their
// names begin with `mock`, hence the alias `mockHandle`.
jest.mock('./wheel-list', () => ({
  WheelList: (props: WheelListProps) => {
    mockList.props = props;
    mockHandle(props.ref, () => ({
      scrollTo: (offset, animated) => {
        Object.assign(mockList, { offset, rolled: animated });
        // Jumps that the wheel asks for are reported too, so a tick on the way back to the middle
        // copy would be counted.
        props.onScroll(offset);
      },
    }));
    return null;
  },
}));

const onChange = jest.fn();
const onFilled = jest.fn();
const tick = jest.spyOn(haptics, 'tick');

function Hours({ start, latest }: { start: number; latest: number }) {
  const [value, setValue] = useState(start);
  const [editing, setEditing] = useState(false);
  const change = (next: number) => {
    onChange(next);
    // With `latest` 10, a reported 12 leaves the state at 10, so the wheel gets no new value to
    // follow.
    setValue(Math.min(next, latest));
  };
  return (
    <WheelColumn
      count={HOURS}
      value={value}
      onChange={change}
      accessibilityLabel="Hours"
      editing={editing}
      onEditingChange={setEditing}
      onFilled={onFilled}
    />
  );
}

async function show(start: number, latest = HOURS - 1) {
  await render(<Hours start={start} latest={latest} />, { wrapper: ThemeProvider });
  // Longer than the 280 ms of the preview, after which the wheel with the mocked list is mounted.
  await act(() => jest.advanceTimersByTime(300));
  mockList.offset = mockList.props.startOffset;
}

/** Turns by whole rows and comes to rest a little beside the last one. */
const turn = (rows: number) =>
  act(() => {
    const end = mockList.offset + rows * ROW;
    for (let step = 1; step <= Math.abs(rows); step++) {
      mockList.props.onScroll(mockList.offset + step * Math.sign(rows) * ROW);
    }
    // Three pixels off still round to the same row: 73 × 48 + 3 = 3507, and 3507 / 48 ≈ 73.06.
    mockList.offset = end + 3;
    mockList.props.onRest(mockList.offset);
  });
const pressRow = (rows: number) =>
  act(() => mockList.props.onPressRow(Math.round(mockList.offset / ROW) + rows));
const wheel = () => screen.getByRole('slider', { name: 'Hours' });
const spoken = () => wheel().props['aria-valuetext'] ?? wheel().props.accessibilityValue.text;
/** Hour 0 of the middle copy is row 48. */
const standsAt = (hour: number) => expect(mockList.offset).toBe((2 * HOURS + hour) * ROW);
const box = () => screen.queryByPlaceholderText(/\d\d/);

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

test('turns without end, with a tick for every row and none for the way back to the middle', async () => {
  await show(22);
  // Hour 22 is row 70; three rows on, row 73 is hour 1, and at rest the list goes back to row 49,
  // the same hour in the middle copy.
  await turn(3);
  expect([onChange.mock.calls, spoken()]).toEqual([[[1]], '01']);
  expect(tick).toHaveBeenCalledTimes(3);
  standsAt(1);
  await turn(-2);
  expect([onChange.mock.lastCall, spoken()]).toEqual([[23], '23']);
  standsAt(23);
});

test('rolls back to the value that is kept, as often as it is turned away from it', async () => {
  await show(10, 10);
  // The second 2 reports 12 again while the value is still 10: a repeated refusal has to roll back
  // as well.
  for (const rows of [2, 2, 5]) {
    await turn(rows);
    expect([spoken(), mockList.rolled]).toEqual(['10', true]);
    standsAt(10);
  }
  expect(onChange.mock.calls).toEqual([[12], [12], [15]]);
});

test('ticks again after a press on a row that was refused', async () => {
  await show(10, 10);
  await pressRow(1);
  await turn(-2);
  expect([spoken(), tick.mock.calls.length]).toEqual(['08', 2]);
});

test('a press chooses a row beside the band, and types into the band itself', async () => {
  await show(23);
  await pressRow(1);
  expect(spoken()).toBe('00');
  standsAt(0);
  expect(box()).toBeNull();
  await pressRow(0);
  expect(box()).toBeOnTheScreen();
});

// After the name: the texts typed in turn, whether return is pressed, the changes reported and the
// calls of `onFilled`. 99 is no hour and changes nothing, yet its two digits fill the column.
test.each([
  ['two digits', ['0', '07'], false, [[7]], 1],
  ['one digit and return', ['7'], true, [[7]], 0],
  ['a number that there is not', ['9', '99'], false, [], 1],
  ['signs', ['-', '-.'], true, [], 0],
])('typing %s', async (_, texts, submits, changes, filled) => {
  await show(12);
  await pressRow(0);
  for (const text of texts) await fireEvent.changeText(screen.getByPlaceholderText('12'), text);
  if (submits) await fireEvent(screen.getByPlaceholderText('12'), 'submitEditing');
  expect(onChange.mock.calls).toEqual(changes);
  expect(onFilled).toHaveBeenCalledTimes(filled);
  expect(box()).toBeNull();
});

test('screen readers turn it over its end in both directions', async () => {
  await show(23);
  const step = (actionName: string) =>
    fireEvent(wheel(), 'accessibilityAction', { nativeEvent: { actionName } });
  await step('increment');
  expect(spoken()).toBe('00');
  await step('decrement');
  expect(spoken()).toBe('23');
  standsAt(23);
});
