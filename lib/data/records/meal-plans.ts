/*
 * Stores what a baby is planned to eat, one `meal_plans` row for each plan, with its foods as a
 * JSON list of ids. Reads turn rows into plans through `toMealPlan` and leave out deleted ones,
 * which stay in the table until they are restored. The link to the logged meal is kept apart from
 * the content: saving never changes it on an existing plan, and only `setMealPlanEntry` does.
 */
import type { Database } from '@/platform/database/database-types';

import type { Meal } from '../entry/entry';
import { parseIds, placeholders } from './stored-values';
import type { SyncedRows } from './synced-rows';
import { changeRow, deleteRow, insertRow, restoreRow } from './write-row';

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

/**
 * Both the SELECT list and the row type come from these names, so a column added here is read and
 * typed at once, but reaches callers only through `toMealPlan`.
 */
const READ = ['id', 'baby_id', 'day', 'meal', 'foods', 'entry_id'] as const;
const COLUMNS = READ.join(', ');

type MealPlanRow = Pick<SyncedRows['meal_plans'], (typeof READ)[number]>;

/** The plans of the days from `first` to `last`, in the order of the day's meals. */
export async function listMealPlans(
  db: Database,
  babyId: string,
  first: string,
  last: string,
): Promise<MealPlan[]> {
  // BETWEEN takes in both ends, and compares the days as text, which works because YYYY-MM-DD
  // sorts like the dates.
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
  // Placeholders are filled by position, so the ids have to come before the two days. Within a day
  // the order is that of creation, not of the meals.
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
  // Neither the baby nor the entry is in here: an edit leaves both as they were, whatever `babyId`
  // the input has.
  const content = { day: plan.day, meal: plan.meal, foods: JSON.stringify(plan.foods) };
  if (!plan.id) return insertRow(db, 'meal_plans', { ...content, baby_id: plan.babyId, entry_id: null });
  await changeRow(db, 'meal_plans', plan.id, content);
  return plan.id;
}

export function setMealPlanEntry(db: Database, id: string, entryId: string | null): Promise<void> {
  return changeRow(db, 'meal_plans', id, { entry_id: entryId });
}

export function deleteMealPlan(db: Database, id: string): Promise<void> {
  return deleteRow(db, 'meal_plans', id);
}

export function restoreMealPlan(db: Database, id: string): Promise<void> {
  return restoreRow(db, 'meal_plans', id);
}

/** For `saveForm`. */
export const MEAL_PLANS = { get: getMealPlan, save: saveMealPlan, remove: deleteMealPlan };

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
