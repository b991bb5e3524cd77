/*
 * Checks that the end flags of a sagging string tilt in mirrored directions, and that a lone one
 * hangs straight at the lowest point.
 */
import { hangOf } from './bunting';

test.each([
  [0, 12, 3.07, 14.93],
  [11, 12, 3.07, -14.93],
  [0, 1, 19.2, 0],
])('flag %i of %i hangs %d lower and is turned by %d°', (index, flags, drop, tilt) => {
  const hang = hangOf(index, flags, 19.2, 22 * flags);
  expect(hang.drop).toBeCloseTo(drop);
  expect(hang.tilt).toBeCloseTo(tilt);
});
