/*
 * Pins down how typed food names are read: which food of the catalogue a name means, which
 * allergens it tells of, and how a name made of several foods is split. The lists of near misses
 * matter as much as the hits, since a looser match would turn an eggplant into an egg. A name may
 * tell of an allergen without being a food of the catalogue, so the two are tested apart.
 */
import { CATALOG } from '@/food/catalog';
import { FOOD_NAMES } from '@/i18n/food-names';

import { allergensNamed, foodNamed, partsOf } from './food-named';

// Two foods that share a name in some language would show up here, because one of them is found as
// the other. Each failure is listed as the name and what it was taken for.
test('every food goes by its own name, in each language', () => {
  const lost = FOOD_NAMES.flatMap((names) =>
    CATALOG.flatMap(({ key }) =>
      foodNamed(names[key]) === key ? [] : `${names[key]}: ${foodNamed(names[key])}`,
    ),
  );
  expect(lost).toEqual([]);
});

// prettier-ignore
test.each([
  ['egg', ['Eggs', 'EGG', '2 eggs', 'Scrambled eggs', 'hard-boiled egg', 'Huevos', 'huevo duro', 'Huevos revueltos', 'Ous', 'ou dur', 'tortilla francesa', 'Egg yolk']],
  ['peanutButter', ['Peanuts', 'peanut', 'Cacahuetes', 'cacauets', 'mantequilla de maní']],
  ['cowMilkDrink', ['Cow\'s milk', 'Cow’s milk', 'leche de vaca', 'Llet de vaca']],
  ['salmon', ['Salmon', 'salmón', 'SALMÓ', 'steamed salmon']],
  ['banana', ['banana', 'Banana (50 g · said "more" twice)', 'Mashed banana', 'platano', 'Plátanos', 'plàtans', '½ banana']],
  ['strawberry', ['strawberries', 'Fresas', 'maduixes']],
  ['tomato', ['tomatoes', 'tomates', 'tomàquets']],
  ['orange', ['oranges', 'naranjas', 'taronges']],
  ['fig', ['figs', 'higos', 'figues']],
  ['melon', ['melons', 'melones', 'melons']],
  ['lemon', ['lemons', 'limones', 'llimones']],
  ['apple', ['apple puree', 'puré de manzana', 'Puré de poma', 'pomes', '50 g apple', '50 g de manzana']],
  ['groundWalnuts', ['walnuts', 'nueces', 'nous']],
  ['wholeNuts', ['nuts', 'frutos secos', 'fruits secs', 'fruita seca']],
  ['fish', ['fish', 'pescado', 'peixos']],
  ['grapes', ['grape', 'uva', 'uvas', 'raïms']],
  ['peas', ['pea', 'guisante', 'pèsol']],
  ['beans', ['beans', 'alubia', 'judías']],
  ['greenBeans', ['green bean', 'judía verde', 'mongetes tendres']],
  ['bread', ['bread', 'panes', 'pa']],
  ['shrimp', ['prawns', 'gamba', 'langostinos', 'gambes']],
])('%s is also called %j', (key, names) => {
  // Filtering first makes a failure list all the names that went wrong, not just the first.
  // Amounts and preparation come off before the lookup: "50 g de manzana" loses "50 g de " and is
  // found as "manzana".
  expect(names.filter((name) => foodNamed(name) !== key)).toEqual([]);
});

// Mostly names that contain or resemble a known one. "12" is taken wholly as an amount and "()"
// wholly as a bracket, so both end as an empty name, like the last case.
test.each([
  'Eggplant parmesan',
  'Coconut milk',
  'Almond milk',
  'Breast milk',
  'Milk',
  'Leche materna',
  'Nutmeg',
  'Pearl barley soup',
  'Peach cobbler',
  'Buttermilk',
  'Rice cake',
  'Honeydew',
  'Egg-free biscuit',
  'Sin huevo',
  'Pan sin gluten',
  'Tortilla',
  'Caldo de pescado',
  'Sopa',
  'Endive',
  'Fruit',
  '12',
  '()',
  '',
])('%s is no food of the catalogue', (name) => {
  expect(foodNamed(name)).toBeUndefined();
});

// "Tortilla" is no food of the catalogue above, yet holds egg here: such a name is known only for
// its allergens. "Eggs and milk" is split first, and the allergens of its parts are gathered.
test.each([
  ['Egg', ['egg']],
  ['huevo', ['egg']],
  ['Fruita de closca', ['treeNuts']],
  ['Lácteos', ['milk']],
  ['Marisco', ['crustaceans', 'molluscs']],
  ['Eggs and milk', ['egg', 'milk']],
  ['Cashew nuts', ['treeNuts']],
  ['Pancakes', ['gluten', 'egg', 'milk']],
  ['200 ml de leche', ['milk']],
  ['Tortilla', ['egg']],
  ['Truites', ['egg']],
  ['Flan', ['egg', 'milk']],
  ['Natillas', ['egg', 'milk']],
  ['Custard', ['egg', 'milk']],
  ['Croquetas', ['gluten', 'egg', 'milk']],
  ['Oat milk', ['gluten']],
  ['Coconut milk', []],
  ['Nutmeg', []],
  ['Eggplant', []],
  ['Butternut squash', []],
])('what is called %s holds %j', (name, allergens) => {
  // The order counts too: allergens come in the order of the parts, each once.
  expect(allergensNamed(name)).toEqual(allergens);
});

// "Embutidos y salchichas" stays whole despite its "y", because a name that is itself a food is
// returned before any split. "1/2 banana" does too, once its amount is off. Brackets go before the
// split, so the "and" inside them cuts nothing. "()" leaves no parts, and the name comes back as
// it was.
test.each([
  ['Egg and avocado', ['Egg', 'avocado']],
  ['Pan con tomate', ['Pan', 'tomate']],
  ['Yogurt + banana (said “more” and “and”)', ['Yogurt', 'banana']],
  ['Embutidos y salchichas', ['Embutidos y salchichas']],
  ['1/2 banana', ['1/2 banana']],
  ['()', ['()']],
])('%s is made of %j', (name, parts) => {
  expect(partsOf(name)).toEqual(parts);
});
