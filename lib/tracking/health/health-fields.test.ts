/*
 * Checks how the health form's fields are opened, found incomplete and turned into a record. The
 * tests go the way of the form: `openingFields` fills the fields, typed values are laid over them,
 * `missingHealth` may object, and `healthRecord` gives what is stored. The last table sends saved
 * entries through the same way and expects them back unchanged.
 */
import type { DoctorData, Entry, HealthData } from '@/data/entry/entry';
import { FRAME } from '@tests/made-entries';

import {
  type HealthFields,
  type HealthMode,
  healthRecord,
  type HealthRequest,
  missingHealth,
  openingFields,
  openingMode,
} from './health-fields';
import { toggleMedicine } from './health-medicines';

/**
 * One medicine to a line, with its dose after the dash. Hierro has none, for the case without a
 * dose.
 */
const CARD = { medical: { medications: 'Ibuprofeno — 2 ml\nHierro\nApiretal — 1 ml' } };

/**
 * Without arguments, these are the fields of a blank new entry.
 */
const opened = (request: HealthRequest = {}, entry: Entry<'health'> | null = null) =>
  openingFields(entry, request, CARD);

const editing = (data: HealthData) => {
  const startedAt = new Date(2025, 5, 1);
  const times = { startedAt, endedAt: startedAt };
  return { ...FRAME, ...times, id: 'e', kind: 'health', data } as const;
};

/** As the database holds it. */
const stored = (mode: HealthMode, fields: HealthFields, before?: HealthData): unknown =>
  JSON.parse(JSON.stringify(healthRecord(mode, fields, before)));

/**
 * The least that a visit stores. Fields left undefined vanish on the way through JSON, so the
 * expected records name only what was filled in.
 */
const DOCTOR: DoctorData = { type: 'doctor', medicines: [], customMedicines: [] };

// A string is the key of the complaint expected from `missingHealth`, an object the record
// expected when there is none. Leaving the default specialty is enough to make a visit say
// something, so a nurse alone passes, and so does a nameless other, whose blank name is dropped. A
// fever of 38.23 is stored as 38.2.
test.each<[string, HealthMode, Partial<HealthFields>, object | string]>([
  ['an empty visit', 'doctor', {}, 'health.doctorRequired'],
  ['a place', 'doctor', { place: ' Centro ' }, { ...DOCTOR, place: 'Centro' }],
  ['a nurse', 'doctor', { specialty: 'nurse' }, { ...DOCTOR, specialty: 'nurse' }],
  [
    'a nameless other',
    'doctor',
    { specialty: 'other', specialtyName: ' ' },
    { ...DOCTOR, specialty: 'other' },
  ],
  ['no symptoms', 'symptoms', {}, 'health.symptomsRequired'],
  ['only a fever', 'symptoms', { temperature: 38.23 }, { ...DOCTOR, temperatureC: 38.2, only: 'symptoms' }],
  ['no medicine', 'medicine', { temperature: 38 }, 'health.medicineRequired'],
  ['no vaccine', 'vaccine', {}, 'health.vaccineRequired'],
  [
    'a vaccine',
    'vaccine',
    { vaccines: { codes: ['flu'], own: ['Tifus'] }, reactions: { codes: ['fever'], own: ['Hipo'] } },
    { type: 'vaccine', vaccines: ['flu'], customVaccines: ['Tifus'], reactions: ['fever', 'Hipo'] },
  ],
])('%s', (_name, mode, typed, expected) => {
  const fields = { ...opened(), ...typed };
  expect(missingHealth(mode, fields, '') ?? stored(mode, fields)).toEqual(expected);
});

// A medicine may be asked for by its key or by its name. A known one ends up under its key,
// ibuprofen for Ibuprofeno; Apiretal isn't on the list and stays a custom name, which is then also
// the key of its dose.
test.each([
  ['ibuprofen', { medicines: ['ibuprofen'], doses: { ibuprofen: '2 ml' } }],
  ['Ibuprofeno', { medicines: ['ibuprofen'], doses: { ibuprofen: '2 ml' } }],
  ['Hierro', { medicines: ['iron'] }],
  ['Apiretal', { customMedicines: ['Apiretal'], doses: { Apiretal: '1 ml' } }],
])('a dose of %s is filled in from the medical card', (medicine, expected) => {
  expect(stored('medicine', opened({ type: 'medicine', medicine }))).toEqual({
    ...DOCTOR,
    ...expected,
    only: 'medicine',
  });
});

// Taking the medicine off leaves its dose out of the record but not out of the fields. Once it is
// chosen again, the typed 3 ml comes back, trimmed, and the 2 ml offered to `toggleMedicine`
// doesn't replace it.
test('a dose goes with its medicine, and one that was typed is not written over', () => {
  let fields = opened({ medicine: 'ibuprofen' });
  fields = { ...fields, doses: new Map([['ibuprofen', ' 3 ml ']]) };
  fields = { ...fields, ...toggleMedicine(fields, 'ibuprofen', '2 ml') };
  expect(stored('doctor', fields)).toEqual(DOCTOR);
  fields = { ...fields, ...toggleMedicine(fields, 'ibuprofen', '2 ml') };
  expect(stored('doctor', fields)).toMatchObject({ doses: { ibuprofen: '3 ml' } });
});

/**
 * Among these are values the form has no field for, such as `checkup` and `dental`, and symptoms
 * outside the list, such as Hipo.
 */
const SAVED: HealthData[] = [
  { ...DOCTOR, checkup: 0.25 },
  { ...DOCTOR, specialty: 'dentist', dental: 12 },
  { ...DOCTOR, appointment: true, nextVisit: '2025-07-01T08:00:00.000Z', place: 'Hospital' },
  { ...DOCTOR, medicines: ['probiotic'], symptoms: ['cough', 'Hipo'], doses: { probiotic: '1' } },
  { ...DOCTOR, only: 'symptoms', temperatureC: 37.5 },
  { type: 'vaccine', vaccines: ['mmr'], customVaccines: [], reactions: ['rash', 'Hipo'] },
];

test.each(SAVED.map((data) => ({ data })))('$data is saved again as it was', ({ data }) => {
  // Nobody is expecting here, so the stored appointment opens as a visit. Its mark survives only
  // because `data` is handed to `healthRecord` as well.
  const mode = openingMode(data, {}, { pregnancy: null });
  // The request names a nurse and a medicine on purpose: a stored entry has to ignore both.
  const fields = opened({ specialty: 'nurse', medicine: 'ibuprofen' }, editing(data));
  expect(missingHealth(mode, fields, '', data)).toBeNull();
  expect(stored(mode, fields, data)).toEqual(data);
});
