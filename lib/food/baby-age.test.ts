/*
 * Checks from when a preterm baby's corrected age can be told, and the age in whole months on days
 * around a month's end, at either end of the correction and across a clock change.
 */
import { setTimeZone } from '@tests/time-zone';

import { babyAgeMonths, correctedAgeSince } from './baby-age';

const BIRTH = new Date(2026, 0, 1, 23);

test.each([
  ['2026-02-11T23:30', 34, false],
  ['2026-02-12T08:00', 34, true],
  ['2026-02-12T08:00', 40, false],
  ['2028-01-03T08:00', 34, false],
])('a corrected age can be told on %s after a birth at %i weeks: %s', (time, weeks, told) => {
  expect(correctedAgeSince(BIRTH, weeks, new Date(time)) !== null).toBe(told);
});

test.each([
  ['2025-08-31', '2026-02-28', null, 5],
  ['2025-08-31', '2026-03-01', null, 6],
  ['2025-09-01', '2026-03-01', null, 6],
  ['2025-07-01', '2025-12-31', null, 5],
  ['2025-07-01', '2026-01-01', null, 6],
  ['2025-07-01', '2026-01-29', 36, 6],
  ['2024-07-01', '2026-07-01', 32, 24],
])('who was born on %s is on %s, after %s weeks, %i months old', (birth, day, weeks, months) => {
  expect(babyAgeMonths(new Date(`${birth}T15:00`), weeks, new Date(`${day}T00:01`))).toBe(months);
});

// Seven weeks after 20 September is 8 November. Counted as 49 times 24 hours, the term would fall
// at 23:00 on the 7th, and the first answer would wrongly be true.
test('it begins with the due date, also when clocks have gone back since the birth', () => {
  const own = process.env.TZ;
  setTimeZone('Europe/Madrid');
  const birth = new Date(2026, 8, 20);
  const told = [7, 8].map((day) => correctedAgeSince(birth, 33, new Date(2026, 10, day, 23, 30)) !== null);
  setTimeZone(own);
  expect(told).toEqual([false, true]);
});
