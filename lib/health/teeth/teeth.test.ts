/*
 * Checks the rules that the teeth screens rest on: which tooth comes next, where teeth and gum are
 * drawn, which toothpaste fits an age and what time a brushing gets.
 */
import { setTimeZone } from '@tests/time-zone';

import { gumPath, toothPlace } from './arch-layout';
import { brushingTime, weekUpTo } from './brushing';
import { nextTooth, TEETH } from './teeth';
import { toothpasteFor } from './toothpaste';

afterAll(() => setTimeZone(undefined));

// Both lower `ci` start at 6 months, and the stable sort leaves `r` before `l`, as in `TEETH`.
// With both in, the upper ones follow, from 8 months.
test.each([
  [[], 'l-r-ci'],
  [['l-r-ci'], 'l-l-ci'],
  [['l-r-ci', 'l-l-ci'], 'u-r-ci'],
  [TEETH.map(({ key }) => key), undefined],
])('after %j comes %s', (keys, next) => {
  expect(nextTooth(new Map(keys.map((key) => [key, true])))?.key).toBe(next);
});

test('the arches mirror each other, and the gum runs from molar to molar', () => {
  const [upper, lower] = [toothPlace('u', 0), toothPlace('l', 0)];
  expect([upper.y, lower.y].map((y) => y.toFixed(1))).toEqual(['67.2', '196.8']);
  expect(upper.degrees).toBeLessThan(0);
  expect(lower.degrees).toBeCloseTo(-upper.degrees);
  // Nine curves, one fewer than the ten teeth of an arch.
  expect(gumPath('u')).toMatch(/^M13.0 67.2(C[^C]+){8}C[^C]+ 287.0 67.2$/);
});

test('the toothpaste changes on the third birthday', () => {
  // Month 4 is May. The evening before the birthday is still month 35; the birthday counts from
  // its morning, though the birth was at noon.
  const birth = new Date(2023, 4, 10, 12);
  expect(toothpasteFor(birth, new Date(2026, 4, 9, 23)).amount).toBe('rice');
  expect(toothpasteFor(birth, new Date(2026, 4, 10, 7)).amount).toBe('pea');
});

test('brushing keeps to the clock on the wall when it changes', () => {
  setTimeZone('Europe/Madrid');
  // In Madrid the clocks go back on this day, so eight in the morning is already at +01:00.
  const afternoon = new Date('2026-10-25T15:00+01:00');
  expect(brushingTime('morning', afternoon)).toEqual(new Date('2026-10-25T08:00+01:00'));
  expect(brushingTime('night', afternoon)).toEqual(afternoon);
  const week = weekUpTo(new Date('2026-10-27T10:00+01:00'));
  expect(week.map((day) => [day.getDate(), day.getHours()])).toEqual(
    [21, 22, 23, 24, 25, 26, 27].map((date) => [date, 0]),
  );
});
