import { setTimeZone } from '@tests/time-zone';

import { correctedAgeSince } from './baby-age';

const BIRTH = new Date(2026, 0, 1, 23);

test.each([
  ['2026-02-11T23:30', 34, false],
  ['2026-02-12T08:00', 34, true],
  ['2026-02-12T08:00', 40, false],
  ['2028-01-03T08:00', 34, false],
])('a corrected age can be told on %s after a birth at %i weeks: %s', (time, weeks, told) => {
  expect(correctedAgeSince(BIRTH, weeks, new Date(time)) !== null).toBe(told);
});

test('it begins with the due date, also when clocks have gone back since the birth', () => {
  const own = process.env.TZ;
  setTimeZone('Europe/Madrid');
  const birth = new Date(2026, 8, 20);
  const told = [7, 8].map((day) => correctedAgeSince(birth, 33, new Date(2026, 10, day, 23, 30)) !== null);
  setTimeZone(own);
  expect(told).toEqual([false, true]);
});
