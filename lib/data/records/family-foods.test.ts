/*
 * Checks what foods, shopping ticks and meal plans do when the same thing is written again,
 * deleted in between or saved out of order. Each test opens its own diary, writes through the
 * saving functions and judges mainly by what the lists give back.
 */
import { openDiary } from '@tests/open-diary';

import {
  deleteFamilyFood,
  listFamilyFoods,
  saveCustomFood,
  setCatalogFoodHidden,
  setFoodTriedBefore,
} from './family-foods';
import { listMealPlans, saveMealPlan } from './meal-plans';
import { listShoppingChecks, setShoppingCheck } from './shopping-checks';

const MONDAY = '2025-06-02';

test('a catalogue food has one row, which comes back to life with what it knew', async () => {
  const { db } = await openDiary();
  const egg = { familyId: null, catalogKey: 'egg' };
  await setCatalogFoodHidden(db, null, 'egg', true);
  await deleteFamilyFood(db, (await listFamilyFoods(db, null))[0]!.id);
  // The tick brings the deleted row back, still hidden. Vera is ticked twice, yet a single untick
  // has to remove her and leave only Leo.
  for (const baby of ['Vera', 'Leo', 'Vera']) await setFoodTriedBefore(db, egg, baby, true);
  await setFoodTriedBefore(db, egg, 'Vera', false);
  // No row has this id, so the tick must not create one.
  await setFoodTriedBefore(db, { rowId: 'gone', familyId: null }, 'Vera', true);
  expect(await listFamilyFoods(db, null)).toMatchObject([
    { catalogKey: 'egg', hidden: true, triedBy: ['Leo'] },
  ]);
});

test('an own food that somebody has deleted stays so when it is ticked as tried', async () => {
  const { db } = await openDiary();
  const rusk = { name: 'Rusk', category: 'grain', minMonths: 6, allergen: null, choking: false };
  const rowId = await saveCustomFood(db, { familyId: null, ...rusk });
  await deleteFamilyFood(db, rowId);
  await setFoodTriedBefore(db, { rowId, familyId: null }, 'Vera', true);
  expect(await listFamilyFoods(db, null)).toEqual([]);
});

test('a food that two phones ticked is unticked at once', async () => {
  const { db } = await openDiary();
  await setShoppingCheck(db, 'us', MONDAY, 'egg', true);
  // Copies the tick under another id, as a second phone would have stored it; the list must still
  // name the food once.
  await db.exec(`INSERT INTO shopping_checks (id, family_id, week, item, created_at, updated_at)
    SELECT 'of the other phone', family_id, week, item, created_at, updated_at FROM shopping_checks`);
  expect(await listShoppingChecks(db, 'us', MONDAY)).toEqual(['egg']);
  await setShoppingCheck(db, 'us', MONDAY, 'egg', false);
  expect(await listShoppingChecks(db, 'us', MONDAY)).toEqual([]);
  await setShoppingCheck(db, 'us', MONDAY, 'egg', true);
  // Unticking kept both rows, and the new tick used what was there and added no third.
  expect(await db.first('SELECT count(*) AS rows FROM shopping_checks')).toEqual({ rows: 2 });
});

test('the plans of a day come in the order of its meals', async () => {
  const { db, babyId } = await openDiary();
  // Neither the order of saving nor that of the alphabet would give the expected result.
  for (const meal of ['dinner', 'snack', 'breakfast', 'lunch'] as const) {
    await saveMealPlan(db, { babyId, day: MONDAY, meal, foods: ['egg'] });
  }
  const plans = await listMealPlans(db, babyId, MONDAY, MONDAY);
  expect(plans.map((plan) => plan.meal)).toEqual(['breakfast', 'lunch', 'snack', 'dinner']);
});
