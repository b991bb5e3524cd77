/*
 * Opens one stored meal as a draft and turns it back into a record, to see what survives the round
 * trip. The stored meal holds foods that the food list does not know and one that has been renamed
 * since. Each test spreads a changed field over the opened draft, so the shared one is never
 * altered.
 */
import type { SolidsData } from '@/data/entry/entry';
import { buildFoodItems } from '@/food/food-items';
import { foodName } from '@/food/food-labels';
import { isEmergency } from '@/food/food-stats';
import { translatorFor } from '@/i18n/i18n';

import { chosenFoods, openedSolids, type SolidsDraft, solidsRecord } from './solids-draft';

const t = translatorFor('en');
/**
 * Only the own food "renamed" is in the list; "deleted" is left out on purpose, and so has to fall
 * back on its stored name.
 */
const items = buildFoodItems([
  {
    id: 'renamed',
    familyId: null,
    catalogKey: null,
    name: 'Soy cake',
    category: 'legume',
    minMonths: 6,
    allergen: 'soy',
    choking: false,
    hidden: false,
    triedBy: [],
  },
]);
const byId = new Map(items.map((item) => [item.id, item]));

/**
 * The names in customFoods pair with customFoodIds by position: Rusk belongs to "deleted" and
 * Tempeh to "renamed". Grandma's soup has no id left to pair with, so it is free text.
 */
const STORED: SolidsData = {
  method: 'solids',
  meal: 'dinner',
  foods: ['banana', 'dragonFruit'],
  customFoodIds: ['deleted', 'renamed'],
  customFoods: ['Rusk', 'Tempeh', 'Grandma’s soup'],
  liked: { dragonFruit: 1, 'custom:deleted': -1 },
  reaction: true,
  reactionDetail: { symptoms: ['hives'], severity: 'moderate', foods: ['custom:deleted', 'dragonFruit'] },
};

const opened = openedSolids(STORED, new Date());
const saved = (draft: SolidsDraft) => solidsRecord(draft, chosenFoods(draft, byId, t));

test('an edited meal keeps the foods that are no longer known, and names a renamed one once', () => {
  expect(chosenFoods(opened, byId, t).map((food) => foodName(food, t))).toEqual([
    'Banana',
    'dragonFruit',
    'Rusk',
    'Soy cake',
  ]);
  // Tempeh gives way to the current name, Soy cake, instead of standing beside it.
  expect(saved(opened)).toEqual({ ...STORED, customFoods: ['Rusk', 'Soy cake', 'Grandma’s soup'] });
});

test('a food that is taken out takes its name, vote and suspect mark along', () => {
  // The draft still holds the vote and the suspect mark of this food; they are dropped only when
  // the record is made.
  const selection = opened.selection.filter((id) => id !== 'custom:deleted');
  expect(saved({ ...opened, selection })).toEqual({
    ...STORED,
    customFoodIds: ['renamed'],
    customFoods: ['Soy cake', 'Grandma’s soup'],
    liked: { dragonFruit: 1 },
    reactionDetail: { ...STORED.reactionDetail, foods: ['dragonFruit'] },
  });
});

test('what was typed can be what caused the reaction', () => {
  // The id of a typed food comes from its name in lower case. "typed:gone" matches nothing in the
  // meal and is filtered out.
  const draft = {
    ...opened,
    reaction: { ...opened.reaction, foods: ['typed:grandma’s soup', 'typed:gone'] },
  };
  expect(saved(draft).reactionDetail?.foods).toEqual(['typed:grandma’s soup']);
});

test('a reaction of which another app told no more stays as it is until somebody says how strong it was', () => {
  const imported: SolidsData = {
    method: 'solids',
    meal: 'lunch',
    foods: [],
    customFoods: ['Egg'],
    reaction: true,
  };
  // With reaction set but no detail, the draft opens as untold and the record gets no made-up
  // severity. Once untold is false, the default of mild is stored.
  const draft = openedSolids(imported, new Date());
  expect(saved(draft).reactionDetail).toBeUndefined();
  expect(saved({ ...draft, untold: false }).reactionDetail?.severity).toBe('mild');
});

test('a reaction that is switched off leaves nothing behind', () => {
  expect(JSON.stringify(saved({ ...opened, reacted: false }))).not.toContain('reaction');
});

// Severe is enough by itself, and so is swelling or breathing when mild. Vomiting counts here
// together with hives, while hives alone do not.
test.each([
  ['mild', ['rash'], false],
  ['severe', ['rash'], true],
  ['mild', ['swelling'], true],
  ['mild', ['breathing'], true],
  ['mild', ['hives'], false],
  ['mild', ['vomiting', 'hives'], true],
] as const)('a %s reaction with %j is an emergency: %s', (severity, symptoms, expected) => {
  expect(isEmergency({ severity, symptoms: [...symptoms], foods: [] })).toBe(expected);
});
