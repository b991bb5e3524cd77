/*
 * Checks exerciseWeek on the edges of its two spans.
 */
import { exerciseWeek } from './exercise';

test('the total reaches back seven times 24 hours, the bars only six midnights', () => {
  const at = (day: number, hour: number, minutes: number) => ({
    startedAt: new Date(2027, 2, day, hour),
    data: { minutes },
  });
  // Of the two on the 13th, 14:40 counts in the total alone, and noon, a full week back, in
  // neither: 15 + 5 + 30 + 40 = 90.
  const workouts = [at(20, 9, 15), at(20, 0, 5), at(14, 0, 30), at(13, 14, 40), at(13, 12, 100)];
  const { total, days } = exerciseWeek(workouts, new Date(2027, 2, 20, 12));
  expect(total).toBe(90);
  expect(days.map(({ minutes }) => minutes)).toEqual([30, 0, 0, 0, 0, 0, 20]);
});
