/*
 * Turns a planned meal into a logged one. The plan is read afresh from the database and checked,
 * its foods are resolved and logged, and the id of the new entry is written to the plan, which
 * marks it as given. The undo takes both steps back.
 */
import type { Meal } from '@/data/entry/entry';
import type { Baby } from '@/data/records/baby';
import { getMealPlan, type MealPlan, setMealPlanEntry } from '@/data/records/meal-plans';
import type { Undo } from '@/data/records/undo';
import { parseDay, toDay } from '@/data/time/calendar-day';
import { type FoodItem, resolveFoods } from '@/food/food-items';
import { logMeal, solidsData } from '@/food/meal/solids-data';
import type { Database } from '@/platform/database/database-types';

/** When a meal of an earlier day is taken to have been. */
const MEAL_HOURS: Record<Meal, number> = { breakfast: 9, lunch: 13, snack: 17, dinner: 20 };

export interface Giving {
  baby: Pick<Baby, 'birthDate'>;
  byId: ReadonlyMap<string, FoodItem>;
  now: Date;
}

export function canGive(plan: MealPlan, { baby, byId, now }: Giving): boolean {
  // Days are compared as text, which follows the calendar for the form "2025-09-17". The day of
  // birth and today both count as due.
  const due = plan.day >= toDay(baby.birthDate) && plan.day <= toDay(now);
  // One food that is still known is enough; a plan with none has nothing to log.
  return due && !plan.entryId && plan.foods.some((id) => byId.has(id));
}

/** Logs the planned meal, and gives the way back. None when another phone has given or removed it meanwhile. */
export async function givePlan(db: Database, planId: string, giving: Giving): Promise<Undo | null> {
  const plan = await getMealPlan(db, planId);
  if (!plan || !canGive(plan, giving)) return null;

  const data = solidsData(plan.meal, resolveFoods(plan.foods, giving.byId));
  // The entry has to come first, as the plan is marked with its id.
  const saved = await logMeal(db, plan.babyId, timeOf(plan, giving.now), data);
  await setMealPlanEntry(db, planId, saved.id);

  return async (tx) => {
    await saved.undo(tx);
    const stored = await getMealPlan(tx, planId);
    // Clears the mark only if it is still the one set here. Another phone may have given the plan
    // since, and its entry must stay linked.
    if (stored?.entryId === saved.id) await setMealPlanEntry(tx, planId, null);
  };
}

/**
 * A snack planned for "2025-09-12" and given on the 17th is logged on the 12th at 17:00, while one
 * of today takes the present time.
 */
function timeOf({ day, meal }: MealPlan, now: Date): Date {
  if (day === toDay(now)) return now;
  const time = parseDay(day);
  time.setHours(MEAL_HOURS[meal]);
  return time;
}
