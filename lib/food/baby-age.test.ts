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
