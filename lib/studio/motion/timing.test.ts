/*
 * Pins the time functions to worked values, at their ends and between.
 */
import { easeInOut, easeOutBack, progress, spring, sway } from './timing';

test.each([
  [-50, 0],
  [100, 0.38],
  [200, 1.005],
  [330, 1.346],
  [750, 0.919],
  [1800, 1],
])('a spring stands %i ms after its start at %d', (ms, expected) => {
  expect(spring(400 + ms, 400)).toBeCloseTo(expected, 2);
});

test('a swing fades in, and keeps to the absolute time', () => {
  // A quarter period gives a sine of 1, and a quarter of the ramp eases to 4 × 0.25³ = 0.0625.
  expect(sway(225, 900)).toBeCloseTo(0.0625);
  expect(sway(1125, 900)).toBeCloseTo(1);
  expect(sway(225, 900, 0, 300)).toBe(0);
  expect(sway(2025, 900, 0, 300)).toBeCloseTo(1);
});

test('steps and easings begin at 0 and end at 1', () => {
  expect([0, 100, 150, 900].map((t) => progress(t, 100, 100))).toEqual([0, 0, 0.5, 1]);
  expect([0, 0.5, 0.75, 1].map(easeInOut)).toEqual([0, 0.5, 0.9375, 1]);
  // Rounding may leave −0, which `toEqual` tells from 0; `Math.abs` removes the sign.
  expect([0, 0.5, 1].map((x) => Number(Math.abs(easeOutBack(x)).toFixed(4)))).toEqual([0, 1.0875, 1]);
});
