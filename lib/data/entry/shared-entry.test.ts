/*
 * Runs sharedWithTwin on entries of several kinds and checks what the copy for a twin keeps. Each
 * row holds an entry, the data expected for the twin (null for no copy) and whether the note comes
 * along. The fixtures visit, vaccine and meal are the shared part; rows spread them and add what
 * belongs to one child. The twin is of the same age in every row, which is why the calendar visit
 * stays.
 */
import type { EntryContent } from './entry';
import { sharedWithTwin } from './shared-entry';

const visit = { type: 'doctor' as const, medicines: ['vitaminD'], customMedicines: [] };
const vaccine = { type: 'vaccine' as const, vaccines: ['flu'], customVaccines: [] };
const meal = { method: 'solids' as const, meal: 'lunch' as const, foods: ['egg'], customFoods: [] };
const hives = { symptoms: ['hives' as const], severity: 'mild' as const, foods: [] };

test.each<[string, EntryContent, object | null, noted: boolean]>([
  [
    'a meal without its reaction',
    { kind: 'feed', data: { ...meal, liked: { egg: -1 }, reaction: true, reactionDetail: hives } },
    meal,
    false,
  ],
  ['a meal that both took well', { kind: 'feed', data: { ...meal, liked: { egg: 1 } } }, meal, true],
  [
    'a diaper without the rash',
    { kind: 'diaper', data: { wet: true, dirty: true, rash: true, irritation: ['spots'], color: 'green' } },
    { wet: true, dirty: true },
    false,
  ],
  [
    'a sleep without how one woke up',
    { kind: 'sleep', data: { place: 'stroller', wokeUp: 'crying', wakings: ['2026-10-24T03:00:00.000Z'] } },
    { place: 'stroller' },
    true,
  ],
  [
    'a visit without the temperature',
    { kind: 'health', data: { ...visit, place: 'Clinic', temperatureC: 38.2, symptoms: ['cough'] } },
    { ...visit, place: 'Clinic' },
    false,
  ],
  [
    'vaccines with their visit, without the reaction to them',
    { kind: 'health', data: { ...vaccine, reactions: ['fever'], visit: 'vaccines-4' } },
    { ...vaccine, visit: 'vaccines-4' },
    false,
  ],
  ['no symptoms', { kind: 'health', data: { ...visit, only: 'symptoms', symptoms: ['rash'] } }, null, false],
])('a twin gets %s', (_, content, data, noted) => {
  const shared = sharedWithTwin({ ...content, note: 'In the park' }, true);
  // toEqual takes a key set to undefined as absent, so a copy with an undefined liked still
  // matches the bare meal.
  expect(shared && shared.data).toEqual(data);
  // No copy and a copy without its note both come out as null.
  expect(shared?.note ?? null).toBe(noted ? 'In the park' : null);
});
