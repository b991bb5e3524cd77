/*
 * Pins the icon chosen for entries of several kinds, above all the cases where the data and not
 * the kind decides: routines with and without an icon of their own, a vaccine, and doctor visits
 * with and without medicines or a checkup.
 */
import type { DoctorData, EntryContent } from '@/data/entry/entry';

import { entryIconName } from './entry-icon-name';

/**
 * A visit with both medicine lists empty, which the cases below extend with one thing at a time.
 */
const visit: DoctorData = { type: 'doctor', medicines: [], customMedicines: [] };

test.each<[string, EntryContent]>([
  ['sleep', { kind: 'sleep', data: {} }],
  ['toy', { kind: 'routine', data: { routine: 'play' } }],
  ['routine', { kind: 'routine', data: { routine: 'custom', customName: 'Massage' } }],
  // Whatever another phone has sent.
  ['routine', { kind: 'routine', data: JSON.parse('{"routine":"constructor"}') }],
  ['syringe', { kind: 'health', data: { type: 'vaccine', vaccines: [], customVaccines: [] } }],
  ['health', { kind: 'health', data: visit }],
  ['pill', { kind: 'health', data: { ...visit, customMedicines: ['Drops'] } }],
  ['health', { kind: 'health', data: { ...visit, medicines: ['vitaminD'], checkup: 2 } }],
])('%s for %j', (icon, entry) => {
  expect(entryIconName(entry)).toBe(icon);
});
