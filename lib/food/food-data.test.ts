import type { Entry, SolidsData } from '@/data/entry/entry';
import type { Baby, MedicalRecord } from '@/data/records/baby';
import type { FamilyFood } from '@/data/records/family-foods';
import { DAY, HOUR } from '@/data/time/dates';
import { translatorFor } from '@/i18n/i18n';
import type { Allergen } from '@/settings/allergen-order';
import { FRAME } from '@tests/made-entries';

import { ALLERGENS } from './allergens';
import { CATALOG } from './catalog';
import { foodDataOf } from './food-data';
import { allergensIn, buildFoodItems, resolveFoods } from './food-items';
import type { FoodStatus } from './food-status';
import { isSerious, type MenuWarning, reviewMenu } from './meal/review-menu';
import { warningText } from './meal/warning-text';
import { suggestedFoods } from './tab/suggested-foods';

const NOW = new Date('2026-09-16T11:00Z');
const ago = (span: number) => new Date(NOW.getTime() - span);

interface Life {
  months?: number;
  weeks?: number;
  meals?: Entry[];
  rows?: Partial<FamilyFood>[];
  order?: Allergen[];
  ready?: boolean;
  card?: MedicalRecord;
}

const ROW: FamilyFood = {
  id: 'own',
  familyId: null,
  catalogKey: null,
  name: null,
  category: null,
  minMonths: null,
  allergen: null,
  choking: false,
  hidden: false,
  triedBy: [],
};

function foodData({ months = 7, weeks, meals = [], rows = [], order, ready = true, card = {} }: Life) {
  const baby: Baby = {
    id: 'vera',
    name: 'Vera',
    sex: null,
    birthDate: new Date(2026, 8 - Math.floor(months), 16 - 30 * (months % 1)),
    createdAt: NOW,
    gestationWeeks: weeks ?? null,
    familyId: null,
    medical: card,
    pregnancy: null,
  };
  const items = buildFoodItems(rows.map((row) => ({ ...ROW, ...row })));
  return foodDataOf({ ready, baby, items, meals, now: NOW, allergenOrder: order });
}

function meal(foods: string[], more: Partial<SolidsData> = {}, at = ago(10 * DAY)): Entry {
  return {
    ...FRAME,
    id: 'meal',
    kind: 'feed',
    startedAt: at,
    endedAt: at,
    data: { method: 'solids', meal: 'lunch', foods, customFoods: [], ...more },
  };
}

const hives = (...suspects: string[]): Partial<SolidsData> => ({
  reaction: true,
  reactionDetail: { symptoms: ['hives'], severity: 'mild', foods: suspects },
});
const rash = (): Partial<SolidsData> => ({
  reactionDetail: { symptoms: ['rash'], severity: 'mild', foods: [] },
});
const triedBefore = (catalogKey: string, baby = 'vera') => ({ catalogKey, triedBy: [baby] });

function inShort(warning: MenuWarning): string {
  if ('allergens' in warning) return `${warning.kind} ${warning.allergens.join()}`;
  if ('allergen' in warning) return `${warning.kind} ${warning.allergen}`;
  if ('food' in warning) return `${warning.kind} ${warning.food.id}`;
  return 'foods' in warning ? `${warning.kind} ${warning.foods.length}` : warning.kind;
}

const OWN_EATEN = meal([], { customFoodIds: ['own'], customFoods: ['Cereales'] });
const BREAD_HIVES = { meals: [meal(['bread'], hives())] };

// prettier-ignore
test.each<[string, Life, Record<string, FoodStatus>, string[]]>([
  ['just under six months', { months: 5.99 }, { banana: 'notYet' }, ['onlyMilk', 'tooYoung banana']],
  ['six months', { months: 6 }, { banana: 'ok' }, []],
  ['just under a food’s own age', { months: 11.99 }, { honey: 'notYet' }, ['tooYoung honey']],
  ['at its age', { months: 12 }, { honey: 'ok' }, []],
  ['tried too early', { meals: [meal(['honey'])] }, { honey: 'notYet' }, ['tooYoung honey']],
  ['seven months, born at 32 weeks', { weeks: 32 }, { banana: 'notYet' }, ['onlyMilk', 'tooYoung banana']],
  ['six months, born at 37 weeks', { months: 6, weeks: 37 }, { banana: 'ok' }, []],
  ['two years, born at 32 weeks', { months: 24, weeks: 32 }, { sugar: 'ok' }, []],
  ['a choking hazard', {}, { grapes: 'caution' }, ['choking grapes']],
  ['a choking hazard that is known', { meals: [meal(['grapes'])] }, { grapes: 'tried' }, ['choking grapes']],
  ['yogurt that is eaten before its age', { meals: [meal(['yogurt'])] }, { yogurt: 'tried' }, ['tooYoung yogurt']],
  ['an own food whose name tells of an allergen', { rows: [{ name: 'Cereales', minMonths: 6, allergen: 'unknown' }] }, { 'custom:own': 'caution' }, ['unknownAllergen custom:own', 'newAllergen gluten']],
  ['which isn’t introduced by it', { rows: [{ name: 'Cereales', minMonths: 6, allergen: 'unknown' }], meals: [OWN_EATEN] }, { pasta: 'caution' }, ['newAllergen gluten']],
  ['and is no new one the next time', { rows: [{ name: 'Cereales', minMonths: 6, allergen: 'milk' }], meals: [OWN_EATEN] }, { 'custom:own': 'tried' }, []],
  ['an own food without an allergen, as the family says', { rows: [{ name: 'Cereales', minMonths: 6 }] }, { 'custom:own': 'ok' }, []],
  ['but not one of the guide', { rows: [{ name: 'Eggs', minMonths: 6 }] }, { 'custom:own': 'caution' }, ['newAllergen egg']],
  ['an unknown age', { rows: [{ name: 'Endive' }] }, { 'custom:own': 'caution' }, ['unknownAge custom:own']],
  ['an unknown age, too early', { months: 5, rows: [{ name: 'Endive' }] }, { 'custom:own': 'notYet' }, ['onlyMilk', 'unknownAge custom:own']],
  ['one new allergen twice', {}, { bread: 'caution', pasta: 'caution' }, ['severalNew 2', 'newAllergen gluten']],
  ['two new allergens', {}, { egg: 'caution', hake: 'caution' }, ['severalNew 2', 'severalNewAllergens egg,fish']],
  ['an allergen that went well', { meals: [meal(['bread'])] }, { pasta: 'ok' }, []],
  ['an allergen tried before', { rows: [triedBefore('bread')] }, { bread: 'tried', pasta: 'ok' }, []],
  ['what the twin tried before', { rows: [triedBefore('bread', 'marc')] }, { bread: 'caution' }, ['newAllergen gluten']],
  ['a reaction to the food', BREAD_HIVES, { bread: 'caution' }, ['previousReaction bread']],
  ['a reaction to its allergen, said once', BREAD_HIVES, { pasta: 'caution', oats: 'caution' }, ['previousReaction gluten', 'severalNew 2']],
  ['not said again beside the food itself', BREAD_HIVES, { pasta: 'caution', bread: 'caution' }, ['previousReaction bread']],
  ['a food that went well before the reaction', { meals: [meal(['pasta']), meal(['bread'], hives())] }, { pasta: 'caution' }, ['previousReaction gluten']],
  ['a reaction to a hidden own food', { rows: [{ name: 'Rusk', allergen: 'gluten', hidden: true }], meals: [meal([], { customFoodIds: ['own'], ...hives() })] }, { pasta: 'caution' }, ['previousReaction gluten']],
  ['a reaction put down to another food', { meals: [meal(['bread', 'kiwi'], hives('kiwi'))] }, { pasta: 'ok', kiwi: 'caution' }, ['previousReaction kiwi']],
  ['pastries after eggs', { months: 30, meals: [meal(['egg'], hives()), meal(['bread', 'butter', 'pastries'])] }, { pastries: 'caution' }, ['previousReaction egg']],
  ['seeds that a baby can choke on', {}, { pumpkinSeeds: 'caution' }, ['choking pumpkinSeeds']],
  ['a mild reaction to what was typed', { meals: [meal([], { customFoods: ['Huevos'], ...hives() })] }, { egg: 'caution' }, ['previousReaction egg']],
  ['rice beside the typed food that caused it', { meals: [meal(['rice'], { customFoods: ['Huevo'], ...hives('egg') })] }, { rice: 'tried', egg: 'caution' }, ['previousReaction egg']],
  ['a reaction to several foods typed as one', { meals: [meal([], { customFoods: ['Egg and strawberries'], ...hives() })] }, { egg: 'caution', strawberry: 'caution' }, ['previousReaction egg', 'previousReaction strawberry']],
  ['a reaction put down to what the list has only since', { meals: [meal(['rice'], { customFoods: ['Frijoles'], ...hives('typed:frijoles') })] }, { beans: 'caution', rice: 'tried' }, ['previousReaction beans', 'choking beans']],
  ['a reaction to milk, which is no food of the list', { months: 10, meals: [meal([], { customFoods: ['Milk'], ...hives() })] }, { yogurt: 'caution' }, ['previousReaction milk']],
  ['a reaction of which another app told no more', { meals: [meal(['bread'], { reaction: true })] }, { bread: 'caution', pasta: 'caution' }, ['previousReaction bread']],
])('status and review: %s', (_, life, statuses, warnings) => {
  const food = foodData(life);
  const menu = resolveFoods(Object.keys(statuses), food.byId);
  expect(menu.map(food.statusOf)).toEqual(Object.values(statuses));
  expect(reviewMenu(menu, food).map(inShort)).toEqual(warnings);
});

/** Foods of the guide and allergens that are to be kept away. */
function harmful({ items, harm }: ReturnType<typeof foodData>): string[] {
  const foods = items.flatMap(({ id }) => (harm.foods.has(id) ? id : []));
  return [...new Set([...foods, ...harm.allergens.keys()])];
}

// prettier-ignore
const NUTS = ['peanutButter', 'groundAlmonds', 'groundWalnuts', 'wholeNuts', 'groundHazelnuts', 'groundCashews', 'groundPistachios', 'treeNuts'];

// prettier-ignore
test.each<[text: string, harmful: string[], field?: keyof MedicalRecord]>([
  ['Alergia grave al huevo', ['egg']],
  ['Very allergic to eggs', ['egg']],
  ['Anafilaxi per l’ou (greu)', ['egg']],
  ['APLV no IgE', ['milk']],
  ['Soy, Milk', ['soy', 'milk']],
  ['· Soy · Milk', ['soy', 'milk']],
  ['Proteína de vaca', ['milk']],
  ['Proteína de la vaca', ['milk']],
  ['Proteínas lácteas', ['milk']],
  ['A.P.L.V.', ['milk']],
  ['Paracetamol.Leche', ['milk']],
  ['Crustacis i mol.luscs', ['crustaceans', 'molluscs']],
  ['Cols de Brussel.les', ['brusselsSprouts']],
  ['Treenuts', ['treeNuts']],
  ['Lobster', ['crustaceans']],
  ['Legumbres', ['peas', 'broadBeans', 'lentils', 'chickpeas', 'beans', 'tofu', 'hummus', 'edamame', 'peanutButter']],
  ['Berries (Dr. Berry)', ['strawberry', 'blueberries', 'raspberries']],
  ['Dr. Berry', []],
  ['Cereales', ['rice', 'corn', 'millet', 'gluten']],
  ['No bebe leche de soja', ['soy']],
  ['Peanut butter', ['peanutButter', 'peanut']],
  ['FPIES to rice', ['rice']],
  ['All nuts', NUTS],
  ['Papá alérgico a frutos secos', NUTS],
  ['Father allergic to nuts', NUTS],
  ['No egg allergy', ['egg']],
  ['Sin alergias conocidas', []],
  ['Penicillin, Latex, Dust mites, Pollen, Pets', []],
  ['· Penicillin', []],
  ['Al·lèrgia als àcars de la pols', []],
  ['Alergia a la leche de vaca', ['cowMilkDrink', 'milk'], 'conditions'],
  ['Reflux, coeliac', ['gluten'], 'conditions'],
  ['Reflujo, IPLV', ['milk'], 'conditions'],
  ['Reflujo, A.P.L.V.', ['milk'], 'conditions'],
  ['CMPI', ['milk'], 'conditions'],
  ['FPIAP (dairy)', ['milk'], 'conditions'],
  ['EoE: dairy', ['milk'], 'conditions'],
  ['Manchas café con leche', [], 'conditions'],
])('a card that says “%s” keeps away %j', (text, expected, field = 'allergies') => {
  const food = foodData({ card: { [field]: text } });
  expect(harmful(food)).toEqual(expected);
  expect(food.next === null).toBe(expected.length > 0);
});

/** Typed, and so known by its name only. */
const typed = (names: string, more: Partial<SolidsData> = {}, at = ago(10 * DAY)) =>
  meal([], { customFoods: names.split(' + '), ...more }, at);
const fiveTimes = (names: string, at?: Date) => Array.from({ length: 5 }, () => typed(names, {}, at));

// prettier-ignore
test.each<[food: string, symptoms: string, before: string[], harmful: string[], next: Allergen | null]>([
  ['Egg', 'hives', [], ['egg'], 'gluten'],
  ['Egg', 'rash', [], ['egg'], 'gluten'],
  ['Egg', 'hives', ['Egg'], ['egg'], 'gluten'],
  ['Egg', 'hives vomiting', [], ['egg'], null],
  ['Bread + Kiwi', 'hives', ['Bread'], ['kiwi', 'bread', 'gluten'], 'egg'],
  ['Bread + Kiwi', 'rash', ['Bread'], ['kiwi'], 'egg'],
  ['Bread + Kiwi', 'rash', [], ['kiwi', 'bread', 'gluten'], 'egg'],
  ['Bread', 'rash', ['Bread'], ['bread', 'gluten'], 'egg'],
  ['Leche', 'hives', ['Yogurt'], ['milk'], null],
  ['Tortilla', 'hives', ['Egg'], ['egg'], null],
  ['Tortilla', 'rash', ['Egg'], [], 'gluten'],
  ['Cake', 'rash', ['Bread', 'Yogurt', 'Egg'], ['pastries'], 'fish'],
  ['Cake', 'hives', ['Bread', 'Yogurt'], ['pastries', 'egg'], 'fish'],
  ['Strawberry yogurt', 'hives', ['Strawberry'], ['milk'], null],
  ['Strawberry yogurt', 'hives', ['Yogurt'], [], null],
  ['Strawberry yogurt', 'rash', [], [], 'gluten'],
  ['Fish soup', 'vomiting', [], ['fish'], null],
  ['Grandma’s soup', 'vomiting', [], [], null],
  ['Grandma’s soup', 'diarrhea', [], [], 'gluten'],
])('%s, then %s, after five good meals each of %j: %j is harmful, and next comes %s', (names, symptoms, before, expected, next) => {
  const reactionDetail = { symptoms: symptoms.split(' ') as never, severity: 'mild' as const, foods: [] };
  const food = foodData({ meals: [...before.flatMap((name) => fiveTimes(name)), typed(names, { reactionDetail })] });
  expect(harmful(food)).toEqual(expected);
  expect(food.next?.allergen ?? null).toBe(next);
});

const EGG = meal(['egg']);
const OWN_RUSK = { name: 'Rusk', allergen: 'gluten' };
const ofOwn = (more?: Partial<SolidsData>) =>
  meal([], { customFoodIds: ['own'], customFoods: ['Rusk'], ...more });
const severe: Partial<SolidsData> = { reactionDetail: { symptoms: [], severity: 'severe', foods: [] } };

// prettier-ignore
test.each<[string, Life & { meals: Entry[] }, good: Entry, times: number, harmful: string[]]>([
  ['hives', { meals: [EGG, EGG, meal(['egg'], hives())] }, EGG, 5, ['egg']],
  ['hives twice', { meals: [meal(['egg'], hives()), ...fiveTimes('Egg'), meal(['egg'], hives())] }, EGG, 10, ['egg']],
  ['an emergency', { meals: [meal(['egg'], severe)] }, EGG, Infinity, ['egg']],
  ['hives from a food that was tried before', { rows: [triedBefore('egg')], meals: [meal(['egg'], hives())] }, EGG, 5, ['egg']],
  ['hives from bread, and its allergen', { meals: [meal(['bread'], hives())] }, meal(['bread']), 5, ['bread', 'gluten']],
  ['hives from an own food, and its allergen', { rows: [OWN_RUSK], meals: [ofOwn(hives())] }, ofOwn(), 5, ['custom:own', 'gluten']],
  ['hives from a typed food, and its allergen', { meals: [typed('Tortilla', hives())] }, typed('Tortilla'), 5, ['egg']],
  ['a rash that may have another cause', { meals: [...fiveTimes('Egg'), meal(['egg', 'kiwi'], rash())] }, meal(['kiwi']), 5, ['kiwi']],
])('what is suspected after %s is so until it has gone well often enough', (_, life, good, times, expected) => {
  const after = (count: number) => harmful(foodData({ ...life, meals: [...life.meals, ...Array.from({ length: count }, () => good)] }));
  expect(after(Math.min(times, 100) - 1)).toEqual(expected);
  if (times < Infinity) expect(after(times)).toEqual([]);
});

test('after hives from a dish a new allergen waits until it has gone well five times more', () => {
  const before = [...fiveTimes('Soup', ago(20 * DAY)), typed('Soup', hives())];
  const after = fiveTimes('Soup', ago(DAY));
  expect(foodData({ meals: [...before, ...after.slice(1)] }).next).toBeNull();
  expect(foodData({ meals: [...before, ...after] }).next?.allergen).toBe('gluten');
});

test('warnings name the age, the way to prepare and the allergens', () => {
  const food = foodData(BREAD_HIVES);
  const menu = resolveFoods(['popcorn', 'pasta', 'egg', 'hake', 'cod'], food.byId);
  expect(reviewMenu(menu, food).map((warning) => warningText(warning, translatorFor('en')))).toEqual([
    'Popcorn: recommended from 5 years.',
    'Popcorn: prepare it safely (choking hazard).',
    expect.stringMatching(/^Gluten: caused a reaction/),
    expect.stringMatching(/^There are 5 new foods/),
    expect.stringContaining('(Egg, Fish)'),
  ]);
});

const CARRIED = ALLERGENS.flatMap(
  (allergen) => CATALOG.find((food) => food.allergen === allergen && food.minMonths <= 12) ?? [],
);

test.each(CARRIED)(
  'after a severe reaction to $key nothing that holds it is called good',
  ({ key, allergen }) => {
    const severe: Partial<SolidsData> = {
      reaction: true,
      reactionDetail: { symptoms: ['hives'], severity: 'severe', foods: [key] },
    };
    const known = meal(CATALOG.map((food) => food.key));
    // Everything else went well, so that nothing else is there to warn of.
    const food = foodData({ months: 300, meals: [known, meal([key], severe)] });
    const holders = food.items.filter((item) => allergen && allergensIn(item).includes(allergen));
    expect(holders.filter((item) => food.statusOf(item) !== 'caution')).toEqual([]);
    expect(holders.filter((item) => !reviewMenu([item], food).some(isSerious))).toEqual([]);

    const young = foodData({ months: 12, meals: [meal([key], severe)] });
    expect(young.next).toBeNull();
    expect(suggestedFoods(young).filter((item) => allergensIn(item).length > 0)).toEqual([]);
  },
);

const GLUTEN_YESTERDAY = [meal(['bread'], {}, ago(DAY))];
const FIRST_SIX = ['oats', 'egg', 'hake', 'peanutButter', 'groundAlmonds', 'tahini'];

// prettier-ignore
test.each<[string, Life, [food: string, hoursToWait?: number] | null]>([
  ['none before six months', { months: 5.9 }, null],
  ['none before the meals are read', { ready: false }, null],
  ['the first', { months: 6 }, ['oats']],
  ['in the order of the settings', { order: ['lupin', 'soy'] }, ['tofu']],
  ['three days after the last new one', { meals: GLUTEN_YESTERDAY }, ['egg', 48]],
  ['three days after hives from one that was known', { meals: [meal(['egg']), meal(['egg'], hives(), ago(HOUR))] }, ['oats', 71]],
  ['no wait after some redness', { meals: [meal(['egg']), meal(['egg'], rash(), ago(HOUR))] }, ['oats']],
  ['no new wait for one that is given again', { meals: [...GLUTEN_YESTERDAY, meal(['pasta'])] }, ['egg']],
  ['no wait after one that was tried before', { rows: [triedBefore('bread')] }, ['egg']],
  ['never a hidden food', { meals: GLUTEN_YESTERDAY, rows: [{ catalogKey: 'egg', hidden: true }] }, ['fish', 48]],
  ['a food that suits the age', { meals: [meal(FIRST_SIX)] }, ['butter']],
  ['never an own food', { months: 12, meals: [meal([...FIRST_SIX, 'butter', 'tofu', 'celery', 'mustard', 'crab', 'squid'])], rows: [{ name: 'Lupins', allergen: 'lupin', minMonths: 6 }] }, null],
])('the next allergen: %s', (_, life, expected) => {
  const { next } = foodData(life);
  const wait = next?.readyAt ? [(next.readyAt.getTime() - NOW.getTime()) / HOUR] : [];
  expect(next && [next.food.id, ...wait]).toEqual(expected);
});

describe('suggestions', () => {
  const suggested = (life: Life) => suggestedFoods(foodData(life)).map(({ id }) => id);

  test('begin with the next allergen once its wait is over, and wait for the meals', () => {
    expect(suggested({})).toEqual(['oats', 'banana', 'pear', 'avocado', 'mango', 'peach']);
    expect(suggested({ meals: GLUTEN_YESTERDAY })[0]).toBe('banana');
    expect(suggested({ ready: false })).toEqual([]);
  });

  test('never hold what is best avoided, nor an allergen that caused a reaction', () => {
    const left = ['pasta', 'honey', 'sugar', 'ginger'];
    const eaten = buildFoodItems([]).flatMap(({ id }) => (left.includes(id) ? [] : id));
    expect(suggested({ months: 30, meals: [meal(eaten, hives('bread'))] })).toEqual(['ginger']);
  });
});
