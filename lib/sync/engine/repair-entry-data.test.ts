/*
 * Passes damaged entry records through `repairEntryData` and compares whole results, so a row pins
 * both what is dropped and what is filled in.
 */
import { repairEntryData } from './repair-entry-data';

const NOON = '2025-06-02T12:00:00.000Z';
/**
 * What a health record without a `type` is filled up with.
 */
const VISIT = { type: 'doctor', medicines: [], customMedicines: [] };
const MEAL = { method: 'solids', meal: 'lunch', foods: ['egg'], customFoods: [], reaction: true };

// 1e308 is a number but beyond the safe integers, so it gives way to the default 0. `chestMm` and
// `swimming` aren't in the repair table and pass unchanged.
test.each([
  [
    'feed',
    { method: 'breast', leftSeconds: 1e308, rightSeconds: 300 },
    { method: 'breast', leftSeconds: 0, rightSeconds: 300 },
  ],
  ['sleep', { wakings: [NOON, 'soon', 3], place: null }, { wakings: [NOON] }],
  ['feed', { method: 'bottle', formulaMl: '90' }, { method: 'bottle', breastMilkMl: 0, formulaMl: 0 }],
  ['feed', { running: { side: 'left' } }, { method: 'breast', leftSeconds: 0, rightSeconds: 0 }],
  ['feed', { ...MEAL, foods: ['egg', {}], customFoods: undefined, reactionDetail: 'rash' }, MEAL],
  ['diaper', ['wet'], { wet: false, dirty: false }],
  ['firsts', { title: {}, tooth: 5 }, { title: '' }],
  ['health', { nextVisit: 'soon', doses: { a: '5 ml', b: {} } }, { ...VISIT, doses: { a: '5 ml' } }],
  ['health', { type: 'vaccine', vaccines: 'mmr' }, { type: 'vaccine', vaccines: [], customVaccines: [] }],
  ['growth', { weightG: 4200, chestMm: [380] }, { weightG: 4200, chestMm: [380] }],
  ['swimming', { title: { en: 'Pool' } }, { title: { en: 'Pool' } }],
])('%s that comes as %j is stored as %j', (kind, sent, stored) => {
  // Strict, because a dropped field such as `place` must be absent, not present as undefined.
  expect(repairEntryData(kind, sent)).toStrictEqual(stored);
});
