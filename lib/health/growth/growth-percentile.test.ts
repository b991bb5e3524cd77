/*
 * Checks the percentile arithmetic against fixed numbers and against itself: known measures, ages
 * between and beyond the table's months, the rounding of labels, and curves whose values are
 * turned back into percentiles.
 */
import { lmsAt, percentileCurves, percentileLabel, percentileOf } from './growth-percentile';

// The fourth column is in stored units: 9000 is 9 kg, and 900 is a length of 90 cm.
test.each([
  ['boy', 'weight', 6, 9000, 87.69],
  ['boy', 'weight', 6, 6000, 0.61],
  ['boy', 'weight', 6, 11_000, 99.88],
  ['girl', 'length', 24, 900, 86.67],
  ['girl', 'head', 60, 499, 49.36],
] as const)('a %s of known %s at %d months', (sex, measure, months, stored, percentile) => {
  expect(percentileOf(sex, measure, months, stored)).toBeCloseTo(percentile, 2);
});

test('the curves are straight between months, and end with the fifth year', () => {
  // Halfway between the rows for birth and for one month, each of the three numbers is the mean of
  // its neighbours.
  const [l, m, s] = lmsAt('boy', 'weight', 0.5)!;
  expect([l, m, s].map((value) => value.toFixed(6))).toEqual(['0.289200', '3.908650', '0.139985']);
  expect(percentileOf('boy', 'weight', 60, 18_000)).toBeGreaterThan(0);
  expect(percentileOf('boy', 'weight', 60.01, 18_000)).toBeNull();
  expect(percentileOf('boy', 'weight', -1, 3000)).toBeNull();
  expect(percentileOf('boy', 'weight', 6, 0)).toBeNull();
  expect(percentileOf(null, 'weight', 6, 9000)).toBeNull();
});

test('labels round, and say no more than the ends of the scale allow', () => {
  // 87.5 rounds up to P88. 99 still has a label of its own, while 99.01 is already beyond the
  // scale.
  expect([0.99, 1, 87.5, 98.6, 99, 99.01].map(percentileLabel)).toEqual([
    '< P1',
    'P1',
    'P88',
    'P99',
    'P99',
    '> P99',
  ]);
});

test('a weight on a drawn line has that line’s percentile, and the lines end with the standards', () => {
  // 80 months are cut to 60, which gives 120 half months and birth: 121 points.
  const curves = percentileCurves('boy', 'weight', 80);
  expect([curves[0], curves[4]].map((curve) => curve!.points[0]!.value.toFixed(2))).toEqual(['2.51', '4.35']);
  for (const { p, points } of curves) {
    expect(points).toHaveLength(121);
    for (const { months, value } of points) {
      // Curve values are in kilograms and `percentileOf` takes grams. The result has to lie within
      // 0.05 of `p`.
      expect(percentileOf('boy', 'weight', months, value * 1000)).toBeCloseTo(p, 1);
    }
  }
});
