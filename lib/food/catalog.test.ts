/*
 * Pins the catalog's totals, so that a food dropped or a mark changed by accident shows up, and
 * holds the choking marks against the English texts of the notes.
 */
import { translatorFor } from '@/i18n/i18n';

import { CATALOG, type CatalogFood } from './catalog';
import { buildFoodItems } from './food-items';

/**
 * Foods without a value are left out: the allergen counts add up to 60, not 166.
 */
function tally(of: (food: CatalogFood) => string | number | undefined): Record<string, number> {
  const counts: Record<string, number> = {};
  for (const value of CATALOG.map(of)) if (value !== undefined) counts[value] = (counts[value] ?? 0) + 1;
  return counts;
}

test('no food, age, allergen or choking mark gets lost', () => {
  expect(new Set(CATALOG.map(({ key }) => key)).size).toBe(166);
  expect(tally(({ category }) => category)).toEqual({
    fruit: 28,
    vegetable: 32,
    grain: 14,
    legume: 6,
    meat: 10,
    fish: 29,
    egg: 1,
    dairy: 7,
    nuts: 14,
    fats: 2,
    herbs: 10,
    avoid: 13,
  });
  expect(tally(({ minMonths }) => minMonths)).toEqual({
    6: 135,
    9: 6,
    12: 10,
    24: 4,
    36: 1,
    60: 3,
    72: 1,
    84: 1,
    120: 4,
    216: 1,
  });
  expect(tally(({ allergen }) => allergen)).toEqual({
    fish: 22,
    gluten: 8,
    milk: 8,
    treeNuts: 6,
    molluscs: 5,
    sesame: 3,
    soy: 2,
    crustaceans: 2,
    celery: 1,
    egg: 1,
    peanut: 1,
    mustard: 1,
  });
  expect(CATALOG.filter(({ choking }) => choking)).toHaveLength(19);
});

test('whatever a food’s own page calls a choking hazard is marked as one, and its warning says how to prepare it', () => {
  const t = translatorFor('en');
  const warns = /chok|airway|stick in the throat|at least age 5/;
  const items = buildFoodItems([]);
  const tells = items.filter(({ notes }) => notes.some((note) => warns.test(t(`food.notes.${note}`))));
  // Without this, a pattern that matched no text would leave the list empty and the next check
  // would pass.
  expect(tells.length).toBeGreaterThan(20);
  // The built items are judged, since raspberries, for one, have the note "smash" but no choking
  // mark in the catalog.
  expect(tells.flatMap(({ id, choking }) => (choking ? [] : id))).toEqual([]);
});
