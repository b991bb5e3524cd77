/*
 * Compares addDays and calendarDaysBetween with the local Date constructor over 730 days, in zones
 * that change their clocks.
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
    for (let count = 0; count < 730; count++) {
      expect(addDays(first, count)).toEqual(new Date(2025, 0, 1 + count));
      expect(addDays(day, -count)).toEqual(first);
      expect(calendarDaysBetween(first, day)).toBe(count);
      // Steps from the previous result, so an hour lost at one change would carry on into the days
      // after it.
      day = addDays(day, 1);
    }
  },
);
