/*
 * Checks two promises of `calendarText`: its texts follow the device's time zone although
 * formatters are kept between calls, and a date can break across lines only between its parts.
 */
import { setTimeZone } from '@tests/time-zone';

import { calendarText } from './calendar-text';

afterAll(() => setTimeZone(undefined));

test.each([
  ['Atlantic/Canary', 'Europe/Madrid'],
  ['Europe/Madrid', 'Europe/London'],
  ['America/New_York', 'Asia/Tokyo'],
  ['Pacific/Auckland', 'Pacific/Honolulu'],
])('texts written in %s leave clock and calendar right after a flight to %s', (from, to) => {
  // Four months spread over the year, so that a zone with summer time is seen with and without it.
  const clocks = [1, 4, 7, 10].map((month) => `2026-${String(month).padStart(2, '0')}-09T09:30`);
  // The way back to `from` matters as well: by then the kept formatters have served both zones.
  for (const zone of [from, to, from]) {
    setTimeZone(zone);
    const texts = clocks.map((clock) => {
      const date = new Date(clock);
      return `${calendarText(date, 'digits', 'es')} ${calendarText(date, 'clock', 'es')}`;
    });
    expect(texts).toEqual(['9/1/2026 9:30', '9/4/2026 9:30', '9/7/2026 9:30', '9/10/2026 9:30']);
  }
});

test.each([
  ['en', 'clock', ['9:20 AM']],
  ['en', 'dayMonthYear', ['Sep 16, 2026']],
  ['en', 'weekdayAndDate', ['Wednesday,', 'September 16']],
  ['es', 'fullDate', ['miércoles,', '16 de septiembre', 'de 2026']],
  ['ca', 'date', ['16 de setembre', 'del 2026']],
] as const)('in %s a line may end within a %s only between its parts', (language, form, parts) => {
  // Only ordinary spaces split here; the no-break ones stay inside a part and are made ordinary
  // just for comparing.
  const lines = calendarText(new Date('2026-09-16T09:20'), form, language).split(' ');
  expect(lines.map((line) => line.replaceAll('\u00a0', ' '))).toEqual(parts);
});
