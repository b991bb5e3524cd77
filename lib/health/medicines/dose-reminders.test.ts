/*
 * Checks when the next dose of a medicine may be given, from logged doses and the plans on the
 * card. Cards go through plannedMeds, and its result goes with the entries and a fixed time into
 * medicineReminders. The first table covers single moments, the second feeds each answer back as
 * the time of the next dose, and the third checks which typed names count as paracetamol or
 * ibuprofen.
 */
import type { DoctorData, Entry } from '@/data/entry/entry';
import type { MedicalRecord } from '@/data/records/baby';
import { HOUR, MINUTE } from '@/data/time/dates';
import { doctorEntry } from '@tests/health-entries';

import { isFeverMedicine, medicineReminders } from './dose-reminders';
import { plannedMeds } from './medicine-plans';

/**
 * Month 5 is June, as months count from 0. A fixed noon in local time keeps the results
 * independent of the clock.
 */
const NOW = new Date(2026, 5, 10, 12).getTime();

/**
 * A negative number puts the dose in the future.
 */
const given = (hoursAgo: number, data: Partial<DoctorData>) =>
  doctorEntry(new Date(NOW - hoursAgo * HOUR), data);
const paracetamol = (hoursAgo: number) => given(hoursAgo, { medicines: ['paracetamol'] });

/**
 * The hours are unknown in type so that a row can pass the text '6'. A remind that is left out
 * vanishes in JSON.stringify, which tests a plan without that key.
 */
function card(...plans: [name: string, everyHours: unknown, remind?: boolean][]): MedicalRecord {
  return {
    medications: plans.map(([name]) => `${name} — 2 ml`).join('\n'),
    medicationPlans: JSON.stringify(
      Object.fromEntries(plans.map(([name, everyHours, remind]) => [name, { everyHours, remind }])),
    ),
  };
}

// Expected texts count hours from NOW, and a negative number is a time already past. Paracetamol
// without a plan waits 4 hours, so a dose 3 hours ago gives 1; ibuprofen waits 6. With four doses,
// the first 24.5 hours ago, the fifth waits for a full day after that first one: -0.5, where 4
// hours after the latest would give -8.5. Of two plans for one ingredient the longer interval
// counts, so 6 and 8 hours with a dose 2 hours ago give 6, and one that asks for a reminder is
// enough.
test.each([
  ['without a plan, from the latest dose', {}, [paracetamol(9), paracetamol(3)], ['paracetamol in 1']],
  ['a day later it is forgotten', {}, [paracetamol(25)], []],
  [
    'a fifth dose a day after the first, also once that time has come',
    {},
    [paracetamol(12.5), paracetamol(16.5), paracetamol(20.5), paracetamol(24.5)],
    ['paracetamol in -0.5'],
  ],
  ['a dose in the future is none', {}, [paracetamol(-1), paracetamol(5)], ['paracetamol in -1']],
  [
    'a plan replaces the usual hours',
    card(['Paracetamol', 6, false]),
    [paracetamol(2)],
    ['paracetamol in 4, silent'],
  ],
  [
    'but never shortens them',
    card(['Ibuprofen', 2]),
    [given(1, { medicines: ['ibuprofen'] })],
    ['ibuprofen in 5'],
  ],
  [
    'a plan from a Catalan phone',
    card(['Ibuprofèn', 8]),
    [given(1, { medicines: ['ibuprofen'] })],
    ['ibuprofen in 7'],
  ],
  [
    'the longer of two plans for one medicine',
    card(['Paracetamol', 6], ['Paracetamol (acetaminophen)', 8]),
    [paracetamol(2)],
    ['paracetamol in 6'],
  ],
  [
    'a dose typed in another language',
    {},
    [given(1, { customMedicines: ['ibuprofeno'] })],
    ['ibuprofen in 5'],
  ],
  [
    'a dose typed by another name',
    {},
    [given(1, { customMedicines: ['Acetaminofén'] })],
    ['paracetamol in 3'],
  ],
  [
    'a dose typed without its capital or its accent',
    card(['Jarabe de Lucía', 8], ['Antibiótico', 8]),
    [
      given(9, { medicines: ['antibiotic'], customMedicines: ['Jarabe de Lucía'] }),
      given(1, { customMedicines: ['jarabe de lucia', 'antibiotico'] }),
    ],
    ['Jarabe de Lucía as Jarabe de Lucía in 7', 'antibiotic in 7'],
  ],
  [
    'a later dose under its brand',
    {},
    [given(6, { medicines: ['ibuprofen'] }), given(2.5, { customMedicines: ['Dalsy'] })],
    ['ibuprofen in 3.5'],
  ],
  [
    'a plan for a brand, which keeps its name, and a dose under another',
    card(['Dalsy', 4], ['Apiretal gotas', 6, false]),
    [given(1, { customMedicines: ['Ibuprofeno infantil'] }), paracetamol(2)],
    ['paracetamol as Apiretal gotas in 4, silent', 'ibuprofen as Dalsy in 5'],
  ],
  [
    'two plans for one ingredient, of which the shorter asks for a reminder',
    card(['Apiretal', 6], ['Febrectal', 8, false]),
    [paracetamol(2)],
    ['paracetamol as Apiretal in 6'],
  ],
  [
    'a plan for two at once counts for each',
    card(['Apiretal + Dalsy', 4]),
    [given(1, { customMedicines: ['Apiretal + Dalsy'] }), given(0, { customMedicines: ['Dalsy'] })],
    ['paracetamol in 3', 'ibuprofen in 6'],
  ],
  [
    'an own medicine, of any name, is remembered for two intervals',
    card(['constructor', 24], ['__proto__', 12]),
    [given(47, { customMedicines: ['constructor'] }), given(2, { customMedicines: ['__proto__'] })],
    ['constructor as constructor in -23', '__proto__ as __proto__ in 10'],
  ],
  [
    'one without a plan has no next dose',
    { medications: 'constructor' },
    [given(1, { customMedicines: ['constructor'] })],
    [],
  ],
  ['a plan without hours is none', card(['Paracetamol', '6']), [paracetamol(1)], ['paracetamol in 3']],
  [
    'nor are plans that are no object',
    { medications: '0', medicationPlans: '[{"everyHours":6}]' },
    [given(1, { customMedicines: ['0'] })],
    [],
  ],
])('%s', (_, record: MedicalRecord, entries, expected) => {
  // The label shows up only where the reminder has one, so a row also checks whether the name from
  // the card is used.
  const doses = medicineReminders(entries, NOW, plannedMeds(record)).map(
    ({ medicine, label, nextFrom, silent }) =>
      `${medicine}${label ? ` as ${label}` : ''} in ${(nextFrom.getTime() - NOW) / HOUR}${silent ? ', silent' : ''}`,
  );
  expect(doses).toEqual(expected);
});

// Hours count from midnight of the first day, so 31 is 7 in the morning of the next. Without a
// plan the doses at 7, 11, 15 and 19 are four, and the fifth waits until 7 + 24 = 31. The same
// happens after 31, 35, 39 and 43, which gives 55. A plan of 4 hours lifts that wait.
test.each([
  ['without a plan, a fifth dose a day after the first', {}, 'next at 11, 15, 19, 31, 35, 39, 43, 55'],
  ['with one, as it says', card(['Paracetamol', 4]), 'next at 11, 15, 19, 23, 27, 31, 35, 39'],
])('through a fever of two parents who both log each dose: %s', (_, record, expected) => {
  const midnight = new Date(2026, 5, 10).getTime();
  const entries: Entry[] = [];
  const next: number[] = [];
  // Each dose is given at the very hour the last answer named, starting at 7, until there are
  // eight answers.
  for (let hour = 7; next.length < 8; hour = next.at(-1) ?? 0) {
    const at = midnight + hour * HOUR;
    // The same dose, logged 40 minutes earlier under a brand. Counted as a dose of its own, it
    // would use up the four in half the time.
    const byTheOther = doctorEntry(new Date(at - 40 * MINUTE), { customMedicines: ['Apiretal'] });
    // Puts the newest entries in front, the later of the pair first.
    entries.unshift(doctorEntry(new Date(at), { medicines: ['paracetamol'] }), byTheOther);
    const [dose] = medicineReminders(entries, at, plannedMeds(record));
    // Without a reminder the 0 gives a number far below zero, so the comparison at the end fails
    // instead of the loop throwing.
    next.push(((dose?.nextFrom.getTime() ?? 0) - midnight) / HOUR);
  }
  expect(`next at ${next.join(', ')}`).toBe(expected);
});

// The first list of a row holds the medicines expected, and the lists after it hold names that
// must all lead to them. Misspellings like "Parcetamol" count, but near names of other medicines
// do not: "Calprofen" is ibuprofen and "Carprofen" is nothing. Added words can matter too: "Calpol
// and saline drops" is paracetamol, while "Calpol saline drops" is not.
test.each([
  [
    ['paracetamol'],
    ['Paracetamol 100 mg/ml', 'Infant paracetamol', 'PARACETAMOL120', 'supositorio de paracetamol'],
    ['Paracetamol (acetaminophen)', 'acetaminofén', 'Acetaminophen 160 mg/5 ml', 'Paracetamol Kern'],
    ['Apiretal', 'apiretal 1,8ml', 'Gelocatil infantil', 'Febrectal', 'Termalgin', 'Efferalgan pediátrico'],
    ['Calpol', 'Calpol Infant Suspension', 'Panadol', 'Children’s Tylenol', 'Tempra', 'Tafirol', 'Termofren'],
    [
      'Parcetamol',
      'Paracatamol 100 mg/ml',
      'paracetmaol',
      'Eferalgan',
      'Apiretral',
      'Calpol and saline drops',
      'Paracetamol saline drops',
    ],
  ],
  [
    ['ibuprofen'],
    ['Ibuprofeno infantil', 'Ibuprofèn 20 mg/ml', 'ibuprofeno4%', 'Ibuprofen for children', 'ibu'],
    ['Dalsy', 'dalsi', 'Junifen', 'Apirofeno', 'Nurofén', 'Nurofen for Children', 'Calprofen'],
    ['Motrin', 'Infants’ Advil', 'Ibupirac', 'Actron pediátrico'],
    ['Neurofen', 'Ivuprofeno', 'Iboprofeno 4%', 'iburpofeno'],
  ],
  [
    ['paracetamol', 'ibuprofen'],
    ['Apiretal y Dalsy', 'Paracetamol/ibuprofeno', 'Nuromol'],
  ],
  [
    [],
    [
      'Vitamina D',
      'Hierro',
      'Amoxicilina',
      'Levetiracetam',
      'Tributirina',
      'Novalgina',
      'Aspirina',
      'Apiserum',
    ],
    ['Suero fisiológico', 'Saline drops', 'Ventolin', 'Nuro', ''],
    ['Calpol saline drops', 'Calpol Infant Saline Nasal Spray', 'Calpol Vapour Plug'],
    ['Calpol Soothe & Care Infant Saline Spray', 'Calpol nasal spray', 'Calpol baby saline'],
    ['Calpol Children’s Saline Nasal Spray', 'Calpol Plug-In Vapouriser'],
    ['Carprofen', 'Dispril', 'Medicol'],
    ['Piracetam', 'Ketoprofeno', 'Flurbiprofen', 'Naproxeno', 'Disprin', 'Neurobion', 'Ibandronato'],
  ],
])('%j is known by what parents type', (medicines, ...names) => {
  // The rest parameter collects the lists of names, so flat makes them one.
  for (const name of names.flat()) {
    const doses = medicineReminders([given(1, { customMedicines: [name] })], NOW);
    // The name stands on both sides so that a failure shows which one it was. For the last row
    // just the name may remain, as an unknown medicine without a plan gets no reminder.
    expect([name, ...doses.map(({ medicine }) => medicine)]).toEqual([name, ...medicines]);
    // Has to agree with the reminders: true exactly where the row expects a medicine.
    expect(isFeverMedicine(name)).toBe(medicines.length > 0);
  }
});
