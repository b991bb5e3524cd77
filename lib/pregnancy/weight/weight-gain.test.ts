import { bmi, bmiGroup, gainBetween, gainRangeAt, gainStatus, totalGainRange } from './weight-gain';

test.each([
  [45, 160, 'under'],
  [47.36, 160, 'normal'],
  [68, 165, 'normal'],
  [64, 160, 'over'],
  [76.8, 160, 'obese'],
])('%d kg at %d cm is %s', (kg, cm, group) => {
  expect(bmiGroup(bmi(kg, cm))).toBe(group);
});

test.each([
  [0, 1, 0, 0],
  [13, 1, 0.5, 2],
  [20, 1, 3.35, 5.63],
  [30, 2, 10.89, 16.48],
  [45, 1, 11.5, 16],
  [40, 3, 17, 25],
])('at week %d with %d babies the usual gain is %d to %d kg', (week, babies, low, high) => {
  expect(gainRangeAt('normal', week, babies)).toEqual([expect.closeTo(low), expect.closeTo(high)]);
});

test('twins of an underweight mother have no range', () => {
  expect([totalGainRange('under', 2), gainRangeAt('under', 20, 2)]).toEqual([null, null]);
});

test.each([
  [62.4, 64.4, 'within'],
  [63.6, 64.1, 'within'],
  [62.4, 64.5, 'above'],
  [62.4, 62.8, 'below'],
])('from %d to %d kg is %s 0.5 to 2', (before, now, status) => {
  expect(gainStatus(gainBetween(before, now), [0.5, 2])).toBe(status);
});
