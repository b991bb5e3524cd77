/*
 * Writes entries, meal plans and foods through the data functions, then opens the food screens and
 * checks which warnings and offers they show. Most cases start from a meal with a reaction, one
 * from the text of a medical card, and the later ones cover a meal's search and a family's own
 * foods. The hook before each test sets the shared diary and the clock, so the helpers below work
 * only while a test runs. A text that must be missing is looked for after one that must be there,
 * as a screen still loading would pass too.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react-native';

import type { SolidsData } from '@/data/entry/entry';
import { createBaby, updateBabyMedical } from '@/data/records/babies';
import { createEntry } from '@/data/records/entries';
import { deleteFamilyFood, saveCustomFood, setCatalogFoodHidden } from '@/data/records/family-foods';
import { saveMealPlan } from '@/data/records/meal-plans';
import { toDay } from '@/data/time/calendar-day';
import { address } from '@tests/fake-router';
import { InApp } from '@tests/in-app';
import { openDiary } from '@tests/open-diary';
import { openScreen } from '@tests/open-screen';

import FoodScreen from '../../routes/(tabs)/food';
import FoodDetailScreen from '../../routes/food/[id]';
import AllergensScreen from '../../routes/food/allergens';
import EditFoodScreen from '../../routes/food/edit';
import MenuScreen from '../../routes/food/menu';
import PlanScreen from '../../routes/food/plan';
import ShoppingScreen from '../../routes/food/shopping';
import { CATALOG } from './catalog';

// Jest lifts this call above the imports, so the factory fetches the fake with requireActual and
// uses no imported name.
jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);

/** Vera is seven months old. */
const NOW = new Date(2025, 7, 10, 12, 30);
/** A short list is quicker to draw. */
const LISTED = ['banana', 'strawberry', 'egg', 'fish', 'peanutButter', 'groundAlmonds', 'honey'];

let diary: Awaited<ReturnType<typeof openDiary>>;

beforeEach(async () => {
  // The clock stands at half past twelve and moves only when told to. The three left real let code
  // that waits on them go on by itself.
  jest.useFakeTimers({ now: NOW, doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick'] });
  diary = await openDiary();
  // Hides 159 of the 166 foods. Mango is among the hidden ones, which the search for hidden foods
  // below depends on.
  for (const { key } of CATALOG)
    if (!LISTED.includes(key)) await setCatalogFoodHidden(diary.db, null, key, true);
});

afterEach(() => jest.useRealTimers());

/**
 * The given data is spread last, so it replaces the empty lists and can add a reaction. Every such
 * meal belongs to the diary's own baby and starts at NOW.
 */
const ate = (data: Partial<SolidsData>) =>
  createEntry(diary.db, {
    babyId: diary.babyId,
    kind: 'feed',
    startedAt: NOW,
    endedAt: NOW,
    data: { method: 'solids', meal: 'lunch', foods: [], customFoods: [], ...data },
  });
/**
 * The foods given here are those blamed within the meal, not those eaten. Called with none, as in
 * all these tests, it leaves open which food it was. They sit inside reactionDetail, so spreading
 * the result keeps the meal's own foods.
 */
const severe = (...foods: string[]): Partial<SolidsData> => ({
  reaction: true,
  reactionDetail: { symptoms: ['hives'], severity: 'severe', foods },
});
const type = (text: string) =>
  act(async () => fireEvent.changeText(screen.getByLabelText('Search foods'), text));

// The sources of a warning: the catalog's key, a typed word in Spanish, a typed key with no detail
// of the reaction, and free text on the card. All must come out under the catalog's name, Egg.
test.each<[string, () => Promise<unknown>, RegExp]>([
  ['a severe reaction', () => ate({ foods: ['egg'], ...severe() }), /^Egg: caused a reaction before/],
  [
    'one to typed eggs',
    () => ate({ customFoods: ['Huevos'], ...severe() }),
    /^Egg: caused a reaction before/,
  ],
  ['an imported one', () => ate({ customFoods: ['egg'], reaction: true }), /^Egg: caused a reaction before/],
  [
    'a medical card that names it',
    () => updateBabyMedical(diary.db, diary.babyId, { allergies: 'Alergia grave al huevo' }),
    /^Egg: named on their medical card/,
  ],
])('after %s every screen warns of egg, and none offers a new allergen', async (_, happens, warning) => {
  const { db, babyId } = diary;
  await happens();
  // The menu and the food's page get egg as a parameter, but the plan and the shopping list can
  // know of it only from this dinner.
  await saveMealPlan(db, { babyId, day: toDay(NOW), meal: 'dinner', foods: ['egg', 'banana'] });

  await openScreen(db, MenuScreen, { add: 'egg' });
  expect(await screen.findByText(warning)).toBeOnTheScreen();
  await openScreen(db, PlanScreen);
  expect(await screen.findByText(warning)).toBeOnTheScreen();
  await openScreen(db, ShoppingScreen);
  expect(await screen.findByText(warning)).toBeOnTheScreen();
  await openScreen(db, FoodDetailScreen, { id: 'egg' });
  expect(await screen.findByText(warning)).toBeOnTheScreen();
  expect(screen.queryByText('How to prepare it')).toBeNull();

  await openScreen(db, AllergensScreen);
  await screen.findAllByText('Ask your pediatrician');
  // Fish, peanut butter and ground almonds are listed and were never eaten here, so there are
  // other allergens that could have been offered.
  expect(screen.queryByRole('button', { name: 'Try it' })).toBeNull();

  await cleanup();
  // This screen is rendered directly, so parameters such as the id of egg are emptied by hand.
  address.params = {};
  await render(
    <InApp db={db}>
      <FoodScreen />
    </InApp>,
  );
  await screen.findByText('To try now');
  expect(screen.queryByText('New allergen')).toBeNull();
  // Honey's button proves that the foods are drawn before egg's is found missing.
  await screen.findByRole('button', { name: 'Honey' });
  expect(screen.queryByRole('button', { name: 'Log Egg as tried today' })).toBeNull();
});

// Strawberry has no allergen in the catalog, so the warning has to come from the food itself.
test('what hurt without a known allergen is prepared no more', async () => {
  await ate({ foods: ['strawberry'], ...severe() });
  await openScreen(diary.db, FoodDetailScreen, { id: 'strawberry' });
  await screen.findByText(/^Strawberry: caused a reaction before/);
  expect(screen.queryByText('How to prepare it')).toBeNull();
});

test('a twin’s shopping list warns of what hurt that twin', async () => {
  const { db, baby, babyId } = diary;
  const leo = await createBaby(db, { name: 'Leo', sex: null, birthDate: baby.birthDate });
  await ate({ foods: ['egg'], ...severe() });
  await saveMealPlan(db, { babyId: leo.id, day: toDay(NOW), meal: 'dinner', foods: ['egg'] });
  // The reaction is Vera's and the dinner is Leo's, so egg is on the list without a warning.
  await openScreen(db, ShoppingScreen);
  await screen.findByRole('checkbox', { name: 'Egg' });
  expect(screen.queryByText(/caused a reaction/)).toBeNull();

  await saveMealPlan(db, { babyId, day: toDay(NOW), meal: 'lunch', foods: ['egg'] });
  await openScreen(db, ShoppingScreen);
  // Once Vera is to eat it as well, the warning names her, since the list serves both twins.
  await screen.findByText(/^Vera · Egg: caused a reaction/);
});

describe('a meal’s search', () => {
  // Each row gives what is typed, then a text or a food's button to wait for; null skips that
  // check. Honey is for 12 months and Vera is seven months old.
  test.each([
    ['what is too early is kept back by its switch', 'honey', /Turn off “Only what’s ready”/, null],
    ['a plural finds the food', 'Eggs', null, 'Egg'],
    ['another language finds it', 'plátanos', null, 'Banana'],
    ['a part of the name in the plural too', 'peanuts', null, 'Peanut butter'],
  ])('%s', async (_, typed, text, food) => {
    await openScreen(diary.db, MenuScreen);
    await type(typed);
    if (text) await screen.findByText(text);
    if (food) await screen.findByRole('button', { name: food });
    // A food that is known but kept back must be neither offered as new nor reported as not found.
    expect(screen.queryByRole('button', { name: /^Add “/ })).toBeNull();
    expect(screen.queryByText(/^No food found/)).toBeNull();
  });

  test('offers as new only what no list has, and shows what the family has hidden when asked', async () => {
    await openScreen(diary.db, MenuScreen);
    await type('Endive');
    await screen.findByRole('button', { name: 'Add “Endive”' });
    await type('mango');
    await act(async () => fireEvent.press(await screen.findByRole('button', { name: 'Show hidden (1)' })));
    await screen.findByRole('button', { name: 'Mango' });
    expect(screen.queryByRole('button', { name: /^Add “/ })).toBeNull();
  });
});

test('of a food of one’s own nothing is known at first, and its meal isn’t called good', async () => {
  await openScreen(diary.db, EditFoodScreen, { name: 'Endive' });
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Save' })));
  // The id is made on saving, so it is read back by name. In the menu's parameter it follows
  // "custom:", which sets it apart from a catalog key.
  const [row] = await diary.db.all<{ id: string }>("SELECT id FROM foods WHERE name = 'Endive'");
  await openScreen(diary.db, MenuScreen, { add: `custom:${row?.id}` });
  await screen.findByText(/^Endive: no age set/);
  expect(screen.queryByText('All good for their age.')).toBeNull();
});

// Their allergen is null, so only the name and the category can tie them to egg.
describe('eggs that were once added as a food of one’s own', () => {
  const eggs = {
    name: 'Eggs',
    category: 'egg',
    minMonths: 6,
    allergen: null,
    choking: false,
    familyId: null,
  };

  test('hold egg', async () => {
    await ate({ foods: ['egg'], ...severe() });
    const id = await saveCustomFood(diary.db, eggs);
    await openScreen(diary.db, MenuScreen, { add: `custom:${id}` });
    await screen.findByText(/^Egg: caused a reaction before/);
  });

  test('still warn of egg once they are deleted', async () => {
    const id = await saveCustomFood(diary.db, eggs);
    // The meal holds both the id and the typed name, and the warning is then asked of the
    // catalog's egg, not of the deleted food.
    await ate({ customFoodIds: [id], customFoods: ['Eggs'], ...severe() });
    await deleteFamilyFood(diary.db, id);
    await openScreen(diary.db, MenuScreen, { add: 'egg' });
    await screen.findByText(/^Egg: caused a reaction before/);
  });
});

// Pancakes are typed text and no catalog food, yet they count against egg, although the meal of
// egg alone had no reaction.
test('an allergen that went well alone isn’t shown as harmless after a reaction to what held it', async () => {
  await ate({ foods: ['egg'] });
  await ate({ customFoods: ['Pancakes'], ...severe() });
  await openScreen(diary.db, AllergensScreen);
  await screen.findByText(/^Egg: caused a reaction before/);
});
