import type { Database } from '@/platform/database/database-types';

import type { Meal } from '../entry/entry';
import { CHANGED, newId, parseIds, placeholders, timestamp } from './stored-values';

export interface MealPlan {
  id: string;
  babyId: string;
  /** Local calendar day, YYYY-MM-DD. */
  day: string;
  meal: Meal;
  /** Food ids: catalogue keys, or "custom:" and the row of an own food. */
  foods: string[];
  /** The meal logged from this plan. */
  entryId: string | null;
}

export interface MealPlanInput extends Pick<MealPlan, 'babyId' | 'day' | 'meal' | 'foods'> {
  id?: string;
}

interface MealPlanRow {
  id: string;
  baby_id: string;
  day: string;
  meal: Meal;
  foods: string;
  entry_id: string | null;
}

const COLUMNS = 'id, baby_id, day, meal, foods, entry_id';

/** The plans of the days from `first` to `last`, in the order of the day's meals. */
export async function listMealPlans(
  db: Database,
  babyId: string,
  first: string,
  last: string,
): Promise<MealPlan[]> {
  const rows = await db.all<MealPlanRow>(
    `SELECT ${COLUMNS} FROM meal_plans
     WHERE baby_id = ? AND day BETWEEN ? AND ? AND deleted_at IS NULL
     ORDER BY day, CASE meal WHEN 'breakfast' THEN 0 WHEN 'lunch' THEN 1 WHEN 'snack' THEN 2 ELSE 3 END, created_at`,
    babyId,
    first,
    last,
  );
  return rows.map(toMealPlan);
}

export async function listMealPlansOf(
  db: Database,
  babyIds: readonly string[],
  first: string,
  last: string,
): Promise<MealPlan[]> {
  if (babyIds.length === 0) return [];
  const rows = await db.all<MealPlanRow>(
    `SELECT ${COLUMNS} FROM meal_plans
     WHERE baby_id IN (${placeholders(babyIds)}) AND day BETWEEN ? AND ? AND deleted_at IS NULL
     ORDER BY day, created_at`,
    ...babyIds,
    first,
    last,
  );
  return rows.map(toMealPlan);
}

export async function getMealPlan(db: Database, id: string): Promise<MealPlan | null> {
  const row = await db.first<MealPlanRow>(
    `SELECT ${COLUMNS} FROM meal_plans WHERE id = ? AND deleted_at IS NULL`,
    id,
  );
  return row && toMealPlan(row);
}

/** Gives the plan's id; with one in the input that plan is edited. */
export async function saveMealPlan(db: Database, plan: MealPlanInput): Promise<string> {
  const now = timestamp();
  const values = [plan.day, plan.meal, JSON.stringify(plan.foods)];
  if (plan.id) {
    await db.run(
      `UPDATE meal_plans SET day = ?, meal = ?, foods = ?, ${CHANGED} WHERE id = ?`,
      ...values,
      now,
      plan.id,
    );
    return plan.id;
  }
  const id = newId();
  await db.run(
    `INSERT INTO meal_plans (day, meal, foods, id, baby_id, created_at, updated_at, dirty)
     VALUES (?, ?, ?, ?, ?, ?, ?, 1)`,
    ...values,
    id,
    plan.babyId,
    now,
    now,
  );
  return id;
}

export async function setMealPlanEntry(db: Database, id: string, entryId: string | null): Promise<void> {
  await db.run(`UPDATE meal_plans SET entry_id = ?, ${CHANGED} WHERE id = ?`, entryId, timestamp(), id);
}

export async function deleteMealPlan(db: Database, id: string): Promise<void> {
  const now = timestamp();
  await db.run(`UPDATE meal_plans SET deleted_at = ?, ${CHANGED} WHERE id = ?`, now, now, id);
}

export async function restoreMealPlan(db: Database, id: string): Promise<void> {
  await db.run(`UPDATE meal_plans SET deleted_at = NULL, ${CHANGED} WHERE id = ?`, timestamp(), id);
}

function toMealPlan(row: MealPlanRow): MealPlan {
  return {
    id: row.id,
    babyId: row.baby_id,
    day: row.day,
    meal: row.meal,
    foods: parseIds(row.foods),
    entryId: row.entry_id,
  };
}
