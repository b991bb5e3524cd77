/*
 * Checks the week arithmetic and the check on days from links, with the time zone set to Madrid
 * because the times below carry no zone and are read as local.
 */
import { setTimeZone } from '@tests/time-zone';

import { realDay, weekDays } from './week';

const zone = process.env.TZ;
beforeAll(() => setTimeZone('Europe/Madrid'));
afterAll(() => setTimeZone(zone));

test.each([
  ['the Sunday on which the clocks go forward', '2026-03-29T23:30', 0, '2026-03-23', '2026-03-29'],
  ['the week after it', '2026-03-23T00:10', 1, '2026-03-30', '2026-04-05'],
  ['the week in which they went back', '2026-10-26T00:10', -1, '2026-10-19', '2026-10-25'],
  ['New Year', '2027-01-01T08:00', 0, '2026-12-28', '2027-01-03'],
])('a week runs from Monday to Sunday: %s', (_, time, offset, monday, sunday) => {
  const week = weekDays(new Date(time), offset);
  // Seven distinct days prove that no clock change made one appear twice.
  expect([week[0], week[6], new Set(week).size]).toEqual([monday, sunday, 7]);
});

test('a day in a link counts only when the calendar has it', () => {
  expect(realDay('2028-02-29')).toBe('2028-02-29');
  // '2026-02-29' has the right form but is no day of that year; '2026-9-1' already fails on its
  // form.
  const wrong = [undefined, '', '2026-02-29', '2026-13-01', '2026-9-1', '2026-09-01x', 'NaN-NaN-NaN'];
  expect(wrong.filter((text) => realDay(text) !== null)).toEqual([]);
});
