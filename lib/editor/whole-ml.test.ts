/*
 * Checks that 120 mL, shown as 4.1 oz, doesn't turn into 121 on saving, while a change to 4 oz
 * gives 118.
 */
import { unitConverters } from '@/settings/units';

import { wholeMl } from './whole-ml';

test('ounces that were not touched keep the millilitres that were stored', () => {
  const ounces = unitConverters({ volumeUnit: 'oz', weightUnit: 'kg', lengthUnit: 'cm' }, 'en');
  expect(wholeMl(4.1, 120, ounces)).toBe(120);
  expect(wholeMl(4.1, 0, ounces)).toBe(121);
  expect(wholeMl(4, 120, ounces)).toBe(118);
});
