/*
 * Samples pingPong over more than one cycle, and before time zero.
 */
import { pingPong } from './easings';

test('the pulse rests, rises and falls, and starts over', () => {
  // A cycle lasts 500 + 2 * 1000 = 2500: at 1000 the rise is half done, 1500 is the peak, and 3500
  // stands where 1000 did. The negative time counts as rest.
  const times = [-100, 0, 499, 1000, 1500, 2000, 2500, 3500];
  // Rounding hides the tiny floating-point error of the cosine, which would fail an exact
  // comparison with 0.5.
  const values = times.map((time) => Number(pingPong(time, 1000, 500).toFixed(6)));
  expect(values).toEqual([0, 0, 0, 0.5, 1, 0.5, 0, 0.5]);
});
