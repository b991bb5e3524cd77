/*
 * Checks the way of a measure from storage to the field and back, and the judgement of unusual
 * values. The table lays typed numbers over what the fields would show and compares the resulting
 * record.
 */
import type { GrowthData } from '@/data/entry/entry';
import { unitConverters, type Units } from '@/settings/units';

import { growthRecord, isUnusual, shownGrowth } from './growth-measures';

const METRIC: Units = { volumeUnit: 'ml', weightUnit: 'kg', lengthUnit: 'cm' };
const IMPERIAL: Units = { volumeUnit: 'oz', weightUnit: 'lb', lengthUnit: 'in' };

// Columns: name, units, stored record, what is typed, expected record. 7.62 lb is 3456.4 g and is
// stored as 3456; 14 in is 355.6 mm and becomes 356. A typed 0 takes a measure out of the record.
test.each<[string, Units, GrowthData, object, GrowthData]>([
  ['pounds', IMPERIAL, {}, { weightG: 7.62 }, { weightG: 3456 }],
  ['inches', IMPERIAL, {}, { lengthMm: 19.69, headMm: 14 }, { lengthMm: 500, headMm: 356 }],
  ['one measure taken back', METRIC, { weightG: 4000, lengthMm: 500 }, { lengthMm: 0 }, { weightG: 4000 }],
  // 7.62 lb would be 3456 g again.
  ['grams that pounds are too coarse for', IMPERIAL, { weightG: 3458 }, {}, { weightG: 3458 }],
])('%s', (_name, units, before, typed, expected) => {
  const converters = unitConverters(units, 'en');
  // Fields that aren't typed in keep their shown value, which is what lets `growthRecord` hold on
  // to the stored one.
  const shown = { ...shownGrowth(before, converters), ...typed };
  expect(growthRecord(shown, before, converters)).toEqual(expected);
});

test('a value is unusual for an age and a sex', () => {
  // Months count from 0: this is 1 January, and `twoMonths` is 1 March.
  const birthDate = new Date(2025, 0, 1);
  const boy = { sex: 'boy', birthDate, gestationWeeks: null } as const;
  const twoMonths = new Date(2025, 2, 1);
  expect(isUnusual(boy, twoMonths, 'weight', 2000)).toBe(true);
  expect(isUnusual(boy, twoMonths, 'weight', 5500)).toBe(false);
  // A twin, on the tenth day.
  expect(isUnusual(boy, new Date(2025, 0, 11), 'weight', 2150)).toBe(false);
  // 0 means not measured, so it isn't judged.
  expect(isUnusual(boy, twoMonths, 'weight', 0)).toBe(false);
  // Without a sex there is nothing to compare with.
  expect(isUnusual({ ...boy, sex: null }, twoMonths, 'weight', 2000)).toBe(false);
  // At five years and a month even 2000 g passes, as that age is no longer judged.
  expect(isUnusual(boy, new Date(2030, 1, 1), 'weight', 2000)).toBe(false);
  // On the day of birth the clock may stand before its hour.
  expect(isUnusual(boy, new Date(2024, 11, 31), 'head', 345)).toBe(false);
});
