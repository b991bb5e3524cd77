/*
 * Checks the count of days in a row against a fixed `NOW`, with gaps, an empty today, repeated
 * days and a clock change.
 */
import { setTimeZone } from '@tests/time-zone';

import { currentStreak } from './current-streak';

const NOW = new Date(2026, 2, 30, 9, 30);
const day = (daysAgo: number, hour = 12) => new Date(2026, 2, 30 - daysAgo, hour);

test.each([
  { case: 'a gap ends it', times: [day(0, 1), day(1), day(2), day(4)], days: 3 },
  { case: 'yesterday holds it until today ends', times: [day(1, 23), day(2, 0)], days: 2 },
  { case: 'two empty days end it', times: [day(2), day(3)], days: 0 },
  { case: 'a day counts once, and tomorrow not at all', times: [day(0, 1), day(0, 8), day(-1)], days: 1 },
])('$case', ({ times, days }) => {
  expect(currentStreak(times, NOW)).toBe(days);
});

test('a day that the clocks make shorter or longer counts once', () => {
  setTimeZone('Europe/Madrid');
  // Midnights of 27 to 30 March. In Madrid the 29th has 23 hours: 24 hours back from the 30th is
  // 23:00 on the 28th, which would skip a day.
  const times = [0, 1, 2, 3].map((daysAgo) => day(daysAgo, 0));
  expect(currentStreak(times, NOW)).toBe(4);
  setTimeZone(undefined);
});
