/*
 * Draws the food screens over a diary opened anew for each test, presses and types by their
 * visible labels, and checks the screen as well as what the record functions read back. The clock
 * is set to NOW before the diary opens, and all of the catalogue but its first four foods is
 * hidden, so tests that look for a row in a list rely on those four. A change from another phone
 * is played by writing to the database directly and then calling refresh on the data state while
 * the screen stays open.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';

import { dataStateOf } from '@/data/diary/data-state';
import { createBaby } from '@/data/records/babies';
import * as entries from '@/data/records/entries';
import {
  deleteFamilyFood,
  getFamilyFood,
  listFamilyFoods,
  saveCustomFood,
  setCatalogFoodHidden,
  setFoodTriedBefore,
} from '@/data/records/family-foods';
import { getMealPlan, listMealPlans, saveMealPlan } from '@/data/records/meal-plans';
import * as photos from '@/data/records/photos';
import { toDay } from '@/data/time/calendar-day';
import * as photoFiles from '@/platform/files/photo-files';
import * as photoPicker from '@/platform/files/photo-picker';
import { address, fakeRouter } from '@tests/fake-router';
import { InApp } from '@tests/in-app';
import { openDiary } from '@tests/open-diary';
import { openScreen, press } from '@tests/open-screen';
import { whileBusy } from '@tests/while-busy';

import FoodScreen from '../../routes/(tabs)/food';
import FoodDetailScreen from '../../routes/food/[id]';
import EditFoodScreen from '../../routes/food/edit';
import MenuScreen from '../../routes/food/menu';
import PlanScreen from '../../routes/food/plan';
import PlanEditScreen from '../../routes/food/plan-edit';
import TriedFoodsScreen from '../../routes/food/tried';
import { CATALOG } from './catalog';
import * as foodLine from './list/food-line';
import { logMeal, solidsData } from './meal/solids-data';

// Jest lifts this call above the imports, so the factory can't use the imported fakeRouter.
// requireActual gives the same module instance, and the calls of the screens arrive at the router
// that the tests look at.
jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);

/** Vera is seven months old. */
const NOW = new Date(2025, 7, 10, 12, 30);

let diary: Awaited<ReturnType<typeof openDiary>>;

beforeEach(async () => {
  // Microtasks and setImmediate stay real, so awaited work goes on by itself. Timeouts wait until
  // the clock is advanced.
  jest.useFakeTimers({ now: NOW, doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick'] });
  diary = await openDiary();
  // A short list is quicker to draw and to search.
  for (const { key } of CATALOG.slice(4)) await setCatalogFoodHidden(diary.db, null, key, true);
  // One router serves all the tests here. Calls kept from an earlier test would spoil the checks
  // on how often back was called.
  fakeRouter.router.back.mockClear();
});

// The spies sit on shared modules: a rejecting addPhoto left in place would reach into the tests
// that follow.
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/**
 * Unmounts the screen before it, and sets the parameters ahead of the render so that the first
 * drawing already finds them. It doesn't wait for data; the caller does, with a findBy query or
 * settle.
 */
async function draw(Screen: ComponentType, params: Record<string, string> = {}) {
  await cleanup();
  address.params = params;
  await render(
    <InApp db={diary.db}>
      <Screen />
    </InApp>,
  );
}

/**
 * For outcomes that show no text to wait for: moves the fake clock by 100 ms and lets promises run
 * in between.
 */
const settle = () => act(() => jest.advanceTimersByTimeAsync(100));
/**
 * Counts entries of any kind that aren't deleted, so it equals the meals only while a test adds
 * nothing else.
 */
const meals = () => diary.db.all('SELECT id FROM entries WHERE deleted_at IS NULL');
const tick = (name: string) => act(async () => fireEvent.press(screen.getByRole('checkbox', { name })));
const type = (label: string, text: string) =>
  act(async () => fireEvent.changeText(screen.getByLabelText(label), text));

test('a menu is neither found good nor logged while the meals are unread', async () => {
  // Held open by hand, so that the screen stays in its unread state for as long as the checks
  // need.
  const reading = Promise.withResolvers<never[]>();
  jest.spyOn(entries, 'listSolidsEntries').mockReturnValue(reading.promise);
  await openScreen(diary.db, MenuScreen, { add: 'banana' });
  await press('Confirm and log');
  expect(screen.queryByText('All good for their age.')).toBeNull();
  expect(await meals()).toEqual([]);

  // The verdict appears once the reading ends, which shows that it was missing above for want of
  // the meals and not for another reason.
  reading.resolve([]);
  await screen.findByText('All good for their age.');
});

test('a menu that is confirmed again while its screen slides out is logged once', async () => {
  await openScreen(diary.db, MenuScreen, { add: 'banana' });
  await screen.findByText('All good for their age.');
  for (let round = 0; round < 2; round++) {
    await press('Confirm and log');
    // Too far apart for a double press.
    await act(() => jest.advanceTimersByTimeAsync(1000));
  }
  expect(await meals()).toHaveLength(1);
});

// The own food is gone from the list of foods by the end, so its allergen can't be looked up there
// any more. The warning has to come from what was kept of the reaction.
test('a reaction stays with its allergen when the own food that caused it is deleted', async () => {
  const rusk = {
    familyId: null,
    name: 'Rusk',
    category: 'grain',
    minMonths: 6,
    allergen: 'gluten',
    choking: false,
  };
  const id = await saveCustomFood(diary.db, rusk);
  // With no food named, reactionTo suspects everything in the meal, which here is the rusk alone.
  const reactionDetail = { symptoms: [], severity: 'mild' as const, foods: [] };
  await logMeal(diary.db, diary.babyId, NOW, {
    ...solidsData('lunch', []),
    customFoodIds: [id],
    reactionDetail,
  });
  // Pasta that went well once counts as tried, so gluten being new can't be the cause of the
  // warning. One good meal is also short of the five that isProven asks for.
  await logMeal(diary.db, diary.babyId, NOW, solidsData('lunch', [{ id: 'pasta' }]));
  await deleteFamilyFood(diary.db, id);
  await openScreen(diary.db, MenuScreen, { add: 'pasta' });
  await screen.findByRole('button', { name: 'Log anyway' });
});

test('after a reaction the page of a food says so, and no longer how to start with its allergen', async () => {
  const { db, babyId } = diary;
  const startSmall = /start with small amounts/;
  await openScreen(db, FoodDetailScreen, { id: 'pasta' });
  // Seen before the reaction, so that its absence afterwards means something.
  expect(await screen.findByText(startSmall)).toBeOnTheScreen();

  // Only bread is blamed. The page of pasta has to learn of it through the allergen that both
  // share.
  const reaction = { symptoms: ['hives' as const], severity: 'severe' as const, foods: ['bread'] };
  const data = { method: 'solids' as const, meal: 'lunch' as const, foods: ['bread'], customFoods: [] };
  await entries.createEntry(db, {
    babyId,
    kind: 'feed',
    startedAt: NOW,
    endedAt: NOW,
    data: { ...data, reaction: true, reactionDetail: reaction },
  });
  await openScreen(db, FoodDetailScreen, { id: 'pasta' });
  expect(await screen.findByText(/^Gluten: caused a reaction before/)).toBeOnTheScreen();
  expect(screen.queryByText(startSmall)).toBeNull();
});

test('after a reaction to hummus the page of tahini says no longer how much is enough the first time', async () => {
  const { db, babyId } = diary;
  const firstTime = /the first time/;
  await openScreen(db, FoodDetailScreen, { id: 'tahini' });
  expect(await screen.findAllByText(firstTime)).not.toHaveLength(0);

  await logMeal(db, babyId, NOW, {
    ...solidsData('lunch', [{ id: 'hummus' }]),
    reactionDetail: { symptoms: ['hives'], severity: 'severe', foods: ['hummus'] },
  });
  await openScreen(db, FoodDetailScreen, { id: 'tahini' });
  expect(await screen.findByText(/^Sesame: caused a reaction before/)).toBeOnTheScreen();
  expect(screen.queryByText(firstTime)).toBeNull();
  // The counterpart: a reaction to sesame leaves the advice on another allergen as it was.
  await openScreen(db, FoodDetailScreen, { id: 'peanutButter' });
  expect(await screen.findAllByText(firstTime)).not.toHaveLength(0);
});

test('a photo that can’t be stored leaves no meal', async () => {
  jest
    .spyOn(photoPicker, 'pickPhotos')
    .mockResolvedValue([{ uri: 'file:///picked.jpg', width: 4, height: 3 }]);
  // The file is stored, and only the record of it fails. That leaves a file without an owner,
  // which has to be removed again along with the meal.
  jest.spyOn(photoFiles, 'storePhoto').mockResolvedValue('photo.jpg');
  const removeFile = jest.spyOn(photoFiles, 'removePhotoFile').mockResolvedValue();
  jest.spyOn(photos, 'addPhoto').mockRejectedValue(new Error('disk full'));
  jest.spyOn(console, 'error').mockImplementation();

  await openScreen(diary.db, MenuScreen, { add: 'banana' });
  await screen.findByText('All good for their age.');
  await press('Gallery');
  await press('Confirm and log');
  await settle();
  expect(removeFile).toHaveBeenCalledWith('photo.jpg');
  expect(await meals()).toEqual([]);
  // The form stays open, so what was entered isn't lost.
  expect(fakeRouter.router.back).not.toHaveBeenCalled();
});

test('foods tried before: only what was ticked here is saved, and taken back', async () => {
  const { db, babyId } = diary;
  const mark = (catalogKey: string) => setFoodTriedBefore(db, { familyId: null, catalogKey }, babyId, true);
  // Sorted, so the checks don't depend on the order of the rows.
  const marked = async () =>
    (await listFamilyFoods(db, null))
      .flatMap((row) => (row.triedBy.includes(babyId) ? row.catalogKey : []))
      .sort();
  await mark('apple');
  await openScreen(db, TriedFoodsScreen);
  await screen.findByRole('checkbox', { name: 'Apple', checked: true });
  // Apple was marked before, so this takes its mark away, while Banana gains one. These are the
  // two changes that the save button counts; Pear, marked elsewhere, is not among them.
  await tick('Apple');
  await tick('Banana');

  // From another phone.
  await mark('pear');
  await act(async () => dataStateOf(db).refresh());
  await screen.findByRole('checkbox', { name: 'Pear', checked: true });
  // Neither Apple nor Banana matches this search. Their changes must be saved all the same, though
  // their rows aren't shown.
  await type('Search foods', 'avo');
  await press('Save 2 foods');
  await screen.findByText('2 foods marked as tried');
  expect(await marked()).toEqual(['banana', 'pear']);

  // Apple comes back and Banana goes, but Pear stays, since it wasn't changed on this screen.
  await press('Undo');
  await settle();
  expect(await marked()).toEqual(['apple', 'pear']);
});

test.each([
  ['a food', FoodDetailScreen],
  ['an own food', EditFoodScreen],
  ['a plan', PlanEditScreen],
])('the screen of %s that is gone closes', async (_, Screen) => {
  await draw(Screen, { id: 'gone' });
  await settle();
  // Exactly once: a second call would also close the screen beneath.
  expect(fakeRouter.router.back).toHaveBeenCalledTimes(1);
});

test('a day and a meal that don’t exist are never planned', async () => {
  await openScreen(diary.db, PlanEditScreen, { day: '2025-02-30', meal: 'brunch' });
  // Capitals, the accent and the space at the end are all dropped by matchesSearch, which leaves
  // "pear".
  await type('Search foods', 'PÉAR ');
  await screen.findByRole('button', { name: 'Pear' });
  await press('Pear');
  await press('Save');
  await screen.findByText('Meal planned');
  // Days are compared as text, so '0' to '9' spans every day that starts with 1 to 8, and a plan
  // saved under a wrong day would turn up here too.
  expect(await listMealPlans(diary.db, diary.babyId, '0', '9')).toMatchObject([
    { day: toDay(NOW), meal: 'lunch', foods: ['pear'] },
  ]);
});

test('a meal is planned for whom its form was opened, whoever is chosen meanwhile', async () => {
  const { db, baby, babyId } = diary;
  const leo = await createBaby(db, { name: 'Leo', sex: null, birthDate: baby.birthDate });
  // Sets the choice outright, whatever adding Leo did to it.
  await act(async () => dataStateOf(db).chooseBaby(babyId));
  await openScreen(db, PlanEditScreen, { day: toDay(NOW) });
  await type('Search foods', 'pear');
  await press('Pear');
  await act(async () => dataStateOf(db).chooseBaby(leo.id));
  await press('Save');
  await screen.findByText('Meal planned');
  expect(await listMealPlans(db, leo.id, '0', '9')).toEqual([]);
  expect(await listMealPlans(db, babyId, '0', '9')).toHaveLength(1);
});

test('what another phone changes while a form is open stays when that is saved', async () => {
  const { db, babyId } = diary;
  const rusk = { familyId: null, name: 'Rusk', category: 'grain', minMonths: 6, choking: false };
  const id = await saveCustomFood(db, { ...rusk, allergen: null });
  await openScreen(db, EditFoodScreen, { id });
  await type('Name', 'Rusks');
  // Writes the old name with a new allergen under the same id. A form that saved all its fields as
  // it first read them would set the allergen back to none.
  await saveCustomFood(db, { ...rusk, id, allergen: 'gluten' });
  await act(async () => dataStateOf(db).refresh());
  await press('Save');
  await screen.findByText('Food saved');
  expect(await getFamilyFood(db, id)).toMatchObject({ name: 'Rusks', allergen: 'gluten' });

  const plan = { babyId, day: toDay(NOW), foods: ['pear'] };
  const planId = await saveMealPlan(db, { ...plan, meal: 'lunch' });
  await openScreen(db, PlanEditScreen, { id: planId });
  await type('Search foods', 'banana');
  await press('Banana');
  await saveMealPlan(db, { ...plan, id: planId, meal: 'dinner' });
  await act(async () => dataStateOf(db).refresh());
  await press('Save');
  await screen.findByText('Meal planned');
  // The meal comes from the other phone and the added banana from this form.
  expect(await getMealPlan(db, planId)).toMatchObject({ meal: 'dinner', foods: ['pear', 'banana'] });
});

test('what is pressed in a row counts once each, though nothing of it is stored yet', async () => {
  await draw(FoodScreen);
  const [first, second] = await screen.findAllByRole('button', { name: /as tried today$/ });
  await whileBusy(diary.db, async () => {
    // Three presses on two foods, each in its own act so that one is handled before the next. Two
    // meals are due, as the second press on the first food must not count.
    for (const food of [first!, first!, second!]) await act(async () => fireEvent.press(food));
  });
  expect(await meals()).toHaveLength(2);

  await openScreen(diary.db, FoodDetailScreen, { id: 'pear' });
  const toggle = (name: string) => act(async () => fireEvent.press(screen.getByRole('switch', { name })));
  await whileBusy(diary.db, async () => {
    // Both switches write to the same row of pear. The later one must not put back what the
    // earlier one has changed but not yet stored.
    for (const name of ['Tried before', 'Show in the list']) await toggle(name);
  });
  expect(await listFamilyFoods(diary.db, null)).toContainEqual(
    expect.objectContaining({ catalogKey: 'pear', hidden: true, triedBy: [diary.babyId] }),
  );
});

test('a food that was logged elsewhere leaves the suggestions, though the tab is open', async () => {
  const { db, babyId } = diary;
  await draw(FoodScreen);
  await screen.findByText('To try now');
  await logMeal(db, babyId, NOW, solidsData('lunch', [{ id: 'banana' }]));
  await act(async () => dataStateOf(db).refresh());
  // This label shows that the tab has taken in the meal, so the check after it can't pass merely
  // because nothing has been updated yet.
  await screen.findByRole('img', { name: 'Fruit: 1 tried' });
  expect(screen.queryByText('Tried')).toBeNull();
});

test('an own food can’t take the name of a food of the catalogue', async () => {
  // Spaces and capitals differ from the catalogue's "Honey", so comparing the plain text would not
  // find it.
  await openScreen(diary.db, EditFoodScreen, { name: ' HONEY ' });
  await press('Save');
  expect(screen.getByText('Already in the catalogue: Honey')).toBeOnTheScreen();
  expect(fakeRouter.router.back).not.toHaveBeenCalled();
});

test('a search draws no row again that stays', async () => {
  // The hook runs whenever a row is drawn, so its calls count the drawings. The first check makes
  // sure that the spy is reached at all.
  const rowDrawn = jest.spyOn(foodLine, 'useFoodLine');
  await draw(FoodScreen);
  await screen.findByRole('button', { name: 'Apple' });
  expect(rowDrawn).toHaveBeenCalled();

  rowDrawn.mockClear();
  await type('Search foods', 'p');
  expect(screen.getAllByText(/cut carefully/)).toHaveLength(1);
  // "Apple" contains "p" but not "pe", so its row goes while that of Pear stays.
  await type('Search foods', 'pe');
  expect(screen.queryByRole('button', { name: 'Apple' })).toBeNull();
  expect(rowDrawn).not.toHaveBeenCalled();
});

test.each([
  ['the food tab', FoodScreen, /tried today|Prepare a meal|Add a food|Mark foods/],
  ['a food', FoodDetailScreen, /Add to a meal/],
  ['the plan', PlanScreen, /Give|Add a meal/],
])('%s offers nothing to write to who may only look', async (_, Screen, writes) => {
  const { db, babyId } = diary;
  await saveMealPlan(db, { babyId, day: toDay(NOW), meal: 'lunch', foods: ['pear'] });
  await draw(Screen, { id: 'pear' });
  // Proves that the pattern finds the buttons while writing is allowed; otherwise finding none
  // later would prove nothing.
  await screen.findAllByRole('button', { name: writes });

  await act(async () => dataStateOf(db).setReadOnly(true));
  // Counted first and checked last, so that read-only mode is lifted even when the check fails.
  const left = screen.queryAllByRole('button', { name: writes }).length;
  await act(async () => dataStateOf(db).setReadOnly(false));
  expect(left).toBe(0);
});
