/*
 * Pins down the arithmetic that chooses a tip: stage bounds, daily turns, day numbers and the
 * delay of solids.
 */
import { dayNumber, tipOfDay, tipsFor, tipStageFor } from './tip-stages';

test('a stage begins with its first month, and the last never ends', () => {
  expect([0, 1, 2, 3, 6, 9, 11, 12, 23, 24, 60].map(tipStageFor)).toEqual([0, 1, 1, 2, 3, 4, 4, 5, 5, 5, 5]);
});

test('the tips of a stage take turns, also before 1970', () => {
  const turn = ['sleepRoutine', 'milkOnly', 'rolling', 'mouthing'];
  // Day -1 gives -1 % 4 = -1, which `at` reads from the end: the last tip, just before day 0
  // starts over.
  expect([-4, -3, -2, -1, 0, 1, 2, 3].map((day) => tipOfDay({ months: 4, eating: 4 }, day).key)).toEqual([
    ...turn,
    ...turn,
  ]);
});

test('a day has one number from midnight to midnight', () => {
  const times = [new Date(1970, 0, 2, 0, 0), new Date(1970, 0, 2, 23, 59), new Date(1970, 0, 3, 0, 0)];
  expect(times.map(dayNumber)).toEqual([1, 1, 2]);
});

test('nobody born at 32 weeks is told of solids before the food guide offers any', () => {
  const told = (eating: number) => tipsFor({ months: 6, eating }).map(({ key }) => key);
  // At 4.7 the food tip comes from the stage of 3 to 6 months, the others from that of 6 to 9.
  expect(told(4.7)).toEqual(['milkOnly', 'separation', 'bathWatch']);
  expect(told(6)).toContain('startSolids');
});
