/*
 * Holds the milestones to the English texts, key for key, and checks which age groups are current
 * and open.
 */
import { en } from '@/i18n/en/table';

import { milestoneGroupsAt, MILESTONES } from './milestones';

test('every milestone has a text, and every text a milestone', () => {
  expect(MILESTONES.map(({ key }) => key).sort()).toEqual(Object.keys(en.milestones.items).sort());
});

// Before the first age none is current, yet two are open; past the last, one is left.
test.each([
  [0.7, null, [2, 4]],
  [2, 2, [2, 4]],
  [6.5, 6, [6, 9]],
  [59, 48, [48, 60]],
  [70, 60, [60]],
])('at %d months the group of now is %s, and %j are open', (months, current, open) => {
  expect(milestoneGroupsAt(months)).toEqual({ current, open });
});
