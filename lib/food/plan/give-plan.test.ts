/*
 * Runs the giving of planned meals, its undo and the shopping list against an opened diary. The
 * helper below binds the database, the baby and a fixed time, so that each test names only days
 * and foods and reads back the start times of the logged meals.
 */
import { listSolidsEntries } from '@/data/records/entries';
import {
  deleteMealPlan,
  getMealPlan,
  listMealPlans,
  saveMealPlan,
  setMealPlanEntry,
} from '@/data/records/meal-plans';
import { buildFoodItems } from '@/food/food-items';
import { translatorFor } from '@/i18n/i18n';
import { openDiary } from '@tests/open-diary';

import { givePlan } from './give-plan';
import { shoppingList, shoppingText } from './shopping-list';

/**
 * Months count from zero, so this is 17 September 2025, 12:05.
 */
const NOW = new Date(2025, 8, 17, 12, 5);
/**
 * Built without any own foods, so the id "custom:deleted" used below is not in it.
 */
const byId = new Map(buildFoodItems([]).map((item) => [item.id, item]));

async function openPlans() {
  const { db, baby, babyId } = await openDiary();
  return {
    db,
    babyId,
    // The meal is a snack throughout, which is why an earlier day is expected at 17:00.
    plan: (day: string, foods = ['pear']) => saveMealPlan(db, { babyId, day, meal: 'snack', foods }),
    give: (id: string) => givePlan(db, id, { baby, byId, now: NOW }),
    times: async () => (await listSolidsEntries(db, babyId)).map(({ startedAt }) => startedAt),
  };
}

test('today’s meal is given now, and an earlier one at its hour', async () => {
  const { plan, give, times } = await openPlans();
  await give(await plan('2025-09-17'));
  await give(await plan('2025-09-12'));
  // The meal of the 12th was given second, yet comes first in the list.
  expect(await times()).toEqual([new Date(2025, 8, 12, 17), NOW]);
});

test('nothing is logged for a plan that is given, gone, empty, before the birth or still to come', async () => {
  const { db, plan, give, times } = await openPlans();
  const [given, gone] = [await plan('2025-09-17'), await plan('2025-09-17')];
  await setMealPlanEntry(db, given, 'from-another-phone');
  await deleteMealPlan(db, gone);
  // In this order: no food that is still known, a day before the birth, and the day after `NOW`.
  const others = [
    await plan('2025-09-17', ['custom:deleted']),
    await plan('2024-12-31'),
    await plan('2025-09-18'),
  ];

  for (const id of [given, gone, ...others]) expect(await give(id)).toBeNull();
  expect(await times()).toEqual([]);
});

test('Undo leaves a plan given that another phone has given too', async () => {
  const { db, plan, give, times } = await openPlans();
  const id = await plan('2025-09-17');
  const undo = await give(id);
  // Stands for the other phone: the plan now points to an entry that is not the one `give` has
  // logged.
  await setMealPlanEntry(db, id, 'from-another-phone');
  await undo?.(db);
  expect(await times()).toEqual([]);
  expect((await getMealPlan(db, id))?.entryId).toBe('from-another-phone');
});

test('the shopping list counts a food once for each meal that is still to be given', async () => {
  const { db, babyId, plan, give } = await openPlans();
  await give(await plan('2025-09-15', ['pear', 'carrot']));
  await plan('2025-09-16', ['carrot', 'carrot', 'custom:deleted', 'banana']);
  await plan('2025-09-18', ['pumpkin', 'carrot']);

  // The plan of the 15th is given and drops out with its pear and carrot. Carrot then counts once
  // for the 16th, though it stands there twice, and once for the 18th, which makes 2; pumpkin
  // makes 1.
  const list = shoppingList(await listMealPlans(db, babyId, '2025-09-15', '2025-09-21'), byId);
  expect(list.get('vegetable')?.map(({ times }) => times)).toEqual([2, 1]);
  expect(shoppingText(list, translatorFor('en'))).toBe(
    'Shopping list\n\nVegetables:\n- Carrot\n- Pumpkin\nFruit:\n- Banana',
  );
});
