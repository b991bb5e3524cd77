/*
 * Follows diapers from the form to their stored shape, through a JSON round trip that drops
 * undefined fields. It also covers the toggling of irritations and the age from which the potty is
 * offered.
 */
import type { DiaperData } from '@/data/entry/entry';

import { diaperRecord, isPottyAge, openedDiaper, toggleIrritation } from './diaper-record';

const STOOL: DiaperData = {
  wet: true,
  dirty: true,
  wetAmount: 'little',
  dirtyAmount: 'lots',
  texture: 'mushy',
  color: 'green',
  blowout: true,
  potty: false,
  accident: true,
};

/** As the database holds it. */
const stored = (form: DiaperData): unknown => JSON.parse(JSON.stringify(diaperRecord(form)));

// A dirty diaper keeps its fields as they are, even `potty: false`, except for the amount of wet
// when it isn't wet. One that isn't dirty loses stool details and a false `potty`.
test.each<[string, DiaperData, object]>([
  ['a new diaper', openedDiaper(), { wet: true, dirty: false }],
  ['a full one', STOOL, STOOL],
  [
    'only wet after all',
    { ...STOOL, dirty: false },
    { wet: true, dirty: false, wetAmount: 'little', accident: true },
  ],
  ['dry after all', { ...STOOL, wet: false, dirty: false }, { wet: false, dirty: false, accident: true }],
  [
    'no longer wet',
    { wet: false, dirty: true, wetAmount: 'lots', color: 'brown' },
    { wet: false, dirty: true, color: 'brown' },
  ],
])('%s stores only what was in it', (_name, form, expected) => {
  expect(stored(form)).toEqual(expected);
});

test('irritations keep the order of their choice, and one of an older version is redness', () => {
  let diaper = openedDiaper({ wet: true, dirty: false, rash: true });
  expect(diaper.irritation).toEqual(['redness']);
  // Redness is there from the start, so the list goes from redness to empty, then to spots, then
  // to spots and redness: what is chosen again goes to the end.
  for (const code of ['redness', 'spots', 'redness'] as const) {
    diaper = { ...diaper, ...toggleIrritation(diaper, code) };
  }
  expect(stored(diaper)).toMatchObject({ rash: true, irritation: ['spots', 'redness'] });
  for (const code of ['spots', 'redness'] as const) {
    diaper = { ...diaper, ...toggleIrritation(diaper, code) };
  }
  // With the last irritation gone the list is left out, while `rash` stays as an explicit false.
  expect(stored(diaper)).toEqual({ wet: true, dirty: false, rash: false });
});

test('the potty is for children from a year on', () => {
  // The limit is 365 days, and 2025 has exactly that many: the last minute of the year falls
  // short, and midnight on the birthday is enough.
  const birth = new Date(2025, 0, 1);
  expect(isPottyAge(birth, new Date(2025, 11, 31, 23, 59))).toBe(false);
  expect(isPottyAge(birth, new Date(2026, 0, 1))).toBe(true);
});
