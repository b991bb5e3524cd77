/*
 * Checks which four amounts usualAmounts offers for a bottle: by how often they were given, how
 * recently, and how they read in the chosen unit.
 */
import { unitConverters } from '@/settings/units';

import { usualAmounts } from './bottle-history';

// Of 40, 200, 30, 70, 50, 200 the 200 counts twice and leads; 40, 30 and 70 follow, and 50 is the
// fifth.
test.each([
  ['without a history', [], 'ml', [60, 90, 120, 150]],
  ['in ounces', [], 'oz', [59, 89, 118, 148]],
  ['filled up', [120, 0, 90, 120, 120, 90], 'ml', [60, 90, 120, 150]],
  ['the most frequent, then the latest', [40, 200, 30, 70, 50, 200], 'ml', [30, 40, 70, 200]],
  ['without what no baby drinks', [3549, 3549, 120], 'ml', [60, 90, 120, 150]],
  ['that are the same in ounces', [178, 177, 119, 30], 'oz', [30, 59, 119, 178]],
] as const)('usual amounts %s', (_, given, volumeUnit, usual) => {
  const { toDisplayVolume } = unitConverters({ volumeUnit, weightUnit: 'kg', lengthUnit: 'cm' }, 'en');
  expect(usualAmounts(given, volumeUnit, toDisplayVolume)).toEqual(usual);
});
