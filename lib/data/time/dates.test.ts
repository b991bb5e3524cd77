/*
 * Checks the calendar arithmetic of `dates` where days are not all 24 hours long, and the age in
 * months and days where months differ in length.
 */
import { setTimeZone } from '@tests/time-zone';

import { addDays, ageParts, calendarDaysBetween, startOfDay } from './dates';

afterAll(() => setTimeZone(undefined));

// In the last three, clocks change at midnight: some days begin at one.
test.each(['Europe/Madrid', 'America/Santiago', 'America/Havana', 'Africa/Cairo'])(
  'counts whole days across the changes of the clocks in %s',
  (zone) => {
    setTimeZone(zone);
    const first = startOfDay(new Date(2025, 0, 1));
    let day = first;
    // Two years of days, each reached both in one jump from the first day and by single steps,
    // then counted back.
    for (let count = 0; count < 730; count++) {
      expect(addDays(first, count)).toEqual(new Date(2025, 0, 1 + count));
      expect(addDays(day, -count)).toEqual(first);
      expect(calendarDaysBetween(first, day)).toBe(count);
      day = addDays(day, 1);
    }
  },
);

// Born on 31 January, a child is one month old on 1 March. The month-day, 31 February, rolls over
// to 3 March, so the days are held at 0 until then and 4 March gives 1.
test.each([
  { birth: [2025, 3, 15], at: [2025, 4, 14], months: 0, days: 30 },
  { birth: [2025, 3, 15], at: [2025, 4, 15], months: 1, days: 0 },
  { birth: [2025, 1, 31], at: [2025, 3, 1], months: 1, days: 0 },
  { birth: [2025, 1, 31], at: [2025, 3, 4], months: 1, days: 1 },
  { birth: [2024, 3, 10], at: [2026, 3, 10], months: 24, days: 0 },
  { birth: [2025, 3, 15], at: [2025, 3, 1], months: 0, days: 0 },
])('a child of $birth is $months months and $days days old on $at', ({ birth, at, months, days }) => {
  const date = ([year = 0, month = 0, day]: number[]) => new Date(year, month - 1, day, 18);
  expect(ageParts(date(birth), date(at))).toEqual({ months, days });
});
