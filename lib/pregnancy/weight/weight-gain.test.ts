/*
 * Checks the rules for weight in tables: the BMI groups, the usual gain by week, how a gain
 * compares with it, and when a change calls for an alarm. Many rows sit right on a limit, where
 * rounding or a wrong comparison would show first.
 */
import {
  bmi,
  bmiGroup,
  gainBetween,
  gainRangeAt,
  gainStatus,
  totalGainRange,
  weightAlarm,
} from './weight-gain';

// At 160 cm the square of the height is 2.56, so 47.36, 64 and 76.8 kg give exactly 18.5, 25 and
// 30. Each limit belongs to the group above it.
test.each([
  [45, 160, 'under'],
  [47.36, 160, 'normal'],
  [68, 165, 'normal'],
  [64, 160, 'over'],
  [76.8, 160, 'obese'],
])('%d kg at %d cm is %s', (kg, cm, group) => {
  expect(bmiGroup(bmi(kg, cm))).toBe(group);
});

// Week 20 is 7 of the 27 weeks after the first trimester: 0.5 + 11 × 7/27 is 3.35. Week 45 is held
// at term and gives the whole total.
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

// The first two rows land on the ends of the range, which still count as within. Without rounding
// to the gram, 64.4 less 62.4 would come out just above 2.
test.each([
  [62.4, 64.4, 'within'],
  [63.6, 64.1, 'within'],
  [62.4, 64.5, 'above'],
  [62.4, 62.8, 'below'],
])('from %d to %d kg is %s 0.5 to 2', (before, now, status) => {
  expect(gainStatus(gainBetween(before, now), [0.5, 2])).toBe(status);
});

// Each weighing is a day and its kilograms, newest first as weightAlarm expects. A twentieth off
// 60 is exactly 57, which is no alarm yet, as the loss has to be greater.
test.each<[string, number | undefined, [day: number, kg: number][], ReturnType<typeof weightAlarm>]>([
  ['nothing weighed', 62, [], null],
  ['seven kilos less at ten weeks', 62, [[0, 55]], 'lost'],
  ['a twentieth less', 60, [[0, 57]], null],
  [
    'four and a half more in four days',
    62,
    [
      [4, 66.9],
      [0, 62.4],
    ],
    'gained',
  ],
  [
    'five more in ten days',
    62,
    [
      [10, 75],
      [0, 70],
    ],
    'gained',
  ],
  [
    'five more in five weeks',
    62,
    [
      [35, 75],
      [0, 70],
    ],
    null,
  ],
  [
    'two more overnight',
    undefined,
    [
      [1, 72],
      [0, 70],
    ],
    null,
  ],
  [
    'a little every day',
    undefined,
    [
      [6, 75],
      [4, 73],
      [2, 71],
      [0, 70],
    ],
    'gained',
  ],
  [
    'three and a half less in a week',
    62,
    [
      [7, 70.5],
      [0, 74],
    ],
    'lost',
  ],
  [
    'dressed at the check-up, and at home again',
    62,
    [
      [9, 70.2],
      [7, 73.4],
      [0, 70],
    ],
    null,
  ],
  [
    'a mistyped one, put right the same day',
    62,
    [
      [5, 62.2],
      [5, 82.2],
      [0, 62],
    ],
    null,
  ],
  [
    'a jump of last month',
    62,
    [
      [34, 75],
      [4, 74.8],
      [0, 70],
    ],
    null,
  ],
])('what the next check-up is too late for: %s', (_, beforeKg, days, alarm) => {
  // Day 0 is the first of June, since months count from 0. Now is the moment of the latest
  // weighing, so each change is still news here.
  const weighings = days.map(([day, kg]) => ({ kg, at: new Date(2026, 5, 1 + day, 8) }));
  expect(weightAlarm(weighings, beforeKg, weighings[0]?.at ?? new Date())).toBe(alarm);
});

test.each([
  [7, 'gained'],
  [8, null],
])('a jump is told for a week: after %i days %s', (days, alarm) => {
  const weighings = [
    { kg: 75, at: new Date(2026, 5, 5, 8) },
    { kg: 70, at: new Date(2026, 5, 1, 8) },
  ];
  // Evening against morning makes it seven and a half days in the first row, which is still told:
  // calendar days count, not spans of 24 hours.
  expect(weightAlarm(weighings, 62, new Date(2026, 5, 5 + days, 20))).toBe(alarm);
});
