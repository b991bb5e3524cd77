/*
 * Checks the month grid, the range tests and the clamping of a picked time, with dates in local
 * time. Months are counted from 0, as `Date` does.
 */
import { toDay } from '@/data/time/calendar-day';

import { addMonths, dayInRange, monthGrid, monthInRange, withTime, yearInRange } from './calendar';

const at = (text: string) => new Date(`${text}:00`);

// The numbers are year, month index, weeks and leading blanks. August 2026 begins on a Saturday: 5
// blanks and 31 days make 36 cells, so 6 weeks.
test.each([
  ['begins on a Monday and fills its weeks', 2021, 1, 4, 0],
  ['begins on a Sunday', 2026, 1, 5, 6],
  ['touches six weeks', 2026, 7, 6, 5],
  ['has a leap day', 2028, 1, 5, 1],
])('the grid of a month that %s', (_, year, month, weeks, blanks) => {
  const grid = monthGrid(year, month);
  expect(grid.map((week) => week.length)).toEqual(Array.from({ length: weeks }, () => 7));
  expect(grid[0]?.findIndex(Boolean)).toBe(blanks);
  const days = grid.flat().filter((day) => day !== null);
  expect(days.map((day) => [day.getDate(), day.getMonth(), day.getHours()])).toEqual(
    days.map((_day, index) => [index + 1, month, 12]),
  );
  // Day 0 of the next month is the last day of this one.
  expect(days).toHaveLength(new Date(year, month + 1, 0).getDate());
});

test('limits allow their whole day, month and year', () => {
  // Noon on either limit's day lies outside the exact times, so those days pass only if whole days
  // are compared.
  const limits = [at('2025-03-31T23:00'), at('2026-01-01T01:00')] as const;
  const days = ['2025-03-30', '2025-03-31', '2026-01-01', '2026-01-02'];
  expect(days.filter((day) => dayInRange(at(`${day}T12:00`), ...limits))).toEqual(days.slice(1, 3));
  const months = [-11, -10, -1, 0, 1].map((steps) => addMonths(2026, 0, steps));
  expect(months.filter((month) => monthInRange(month, ...limits))).toEqual([
    { year: 2025, month: 2 },
    { year: 2025, month: 11 },
    { year: 2026, month: 0 },
  ]);
  expect([2024, 2025, 2026, 2027].filter((year) => yearInRange(year, ...limits))).toEqual([2025, 2026]);
  expect(dayInRange(at('1999-01-01T12:00'))).toBe(true);
});

// Where limits cross, 10:15 is first pulled back to 09:30, then raised to the minimum, which wins
// even though it falls on the next day.
test.each([
  ['within the limits', '2026-03-05T09:00', '2026-03-05T11:00', '2026-03-05T10:15'],
  ['before the first', '2026-03-05T10:30', undefined, '2026-03-05T10:30'],
  ['after the last', undefined, '2026-03-05T09:30', '2026-03-05T09:30'],
  ['between limits that cross', '2026-03-06T00:00', '2026-03-05T09:30', '2026-03-06T00:00'],
])('a time %s', (_, minimum, maximum, result) => {
  const day = at('2026-03-05T12:00');
  const time = withTime(day, 10, 15, minimum ? at(minimum) : undefined, maximum ? at(maximum) : undefined);
  expect([toDay(time), time]).toEqual([result.slice(0, 10), at(result)]);
});
