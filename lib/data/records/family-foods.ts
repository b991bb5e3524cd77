import type { Database } from '@/platform/database/database-types';

import { CHANGED, newId, parseIds, timestamp } from './stored-values';

/** What a family adds to the food catalogue: a note on a catalogue food, or a food of its own. */
export interface FamilyFood {
  id: string;
  familyId: string | null;
  catalogKey: string | null;
  name: string | null;
  category: string | null;
  minMonths: number | null;
  allergen: string | null;
  choking: boolean;
  hidden: boolean;
  /** Babies who knew the food before it was first logged. */
  triedBy: string[];
}

export interface CustomFoodInput {
  id?: string;
  familyId: string | null;
  name: string;
  category: string;
  /** None when the family doesn't know from what age it suits. */
  minMonths: number | null;
  allergen: string | null;
  choking: boolean;
}

/** An own food by its row, a catalogue food by its key. */
export interface FoodRef {
  rowId?: string;
  familyId: string | null;
  catalogKey?: string;
}

interface FoodRow {
  id: string;
  family_id: string | null;
  catalog_key: string | null;
  name: string | null;
  category: string | null;
  min_months: number | null;
  allergen: string | null;
  choking: number;
  hidden: number;
  tried_by: string;
}

const COLUMNS = 'id, family_id, catalog_key, name, category, min_months, allergen, choking, hidden, tried_by';

export async function listFamilyFoods(db: Database, familyId: string | null): Promise<FamilyFood[]> {
  const rows = await db.all<FoodRow>(
    `SELECT ${COLUMNS} FROM foods WHERE family_id IS ? AND deleted_at IS NULL ORDER BY name COLLATE NOCASE`,
    familyId,
  );
  return rows.map(toFamilyFood);
}

/** Own foods that are gone from the lists, and still tell which allergen a meal held. */
export async function listDeletedAllergenFoods(db: Database, familyId: string | null): Promise<FamilyFood[]> {
  const rows = await db.all<FoodRow>(
    `SELECT ${COLUMNS} FROM foods WHERE family_id IS ? AND deleted_at IS NOT NULL AND allergen IS NOT NULL`,
    familyId,
  );
  return rows.map(toFamilyFood);
}

export async function getFamilyFood(db: Database, id: string): Promise<FamilyFood | null> {
  const row = await db.first<FoodRow>(`SELECT ${COLUMNS} FROM foods WHERE id = ? AND deleted_at IS NULL`, id);
  return row && toFamilyFood(row);
}

/** Gives the row's id; with one in the input that row is edited. */
export async function saveCustomFood(db: Database, food: CustomFoodInput): Promise<string> {
  const now = timestamp();
  const values = [food.name.trim(), food.category, food.minMonths, food.allergen, Number(food.choking)];
  if (food.id) {
    await db.run(
      `UPDATE foods SET name = ?, category = ?, min_months = ?, allergen = ?, choking = ?, ${CHANGED} WHERE id = ?`,
      ...values,
      now,
      food.id,
    );
    return food.id;
  }
  const id = newId();
  await db.run(
    `INSERT INTO foods (name, category, min_months, allergen, choking, id, family_id, created_at, updated_at, dirty)
     VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, 1)`,
    ...values,
    id,
    food.familyId,
    now,
    now,
  );
  return id;
}

export async function deleteFamilyFood(db: Database, id: string): Promise<void> {
  const now = timestamp();
  await db.run(`UPDATE foods SET deleted_at = ?, ${CHANGED} WHERE id = ?`, now, now, id);
}

export async function restoreFamilyFood(db: Database, id: string): Promise<void> {
  await db.run(`UPDATE foods SET deleted_at = NULL, ${CHANGED} WHERE id = ?`, timestamp(), id);
}

export async function setFamilyFoodHidden(db: Database, id: string, hidden: boolean): Promise<void> {
  await db.run(`UPDATE foods SET hidden = ?, ${CHANGED} WHERE id = ?`, Number(hidden), timestamp(), id);
}

export function setCatalogFoodHidden(
  db: Database,
  familyId: string | null,
  catalogKey: string,
  hidden: boolean,
): Promise<void> {
  return db.transaction(async (tx) => {
    const row = await findFood(tx, { familyId, catalogKey });
    if (!row) return insertOverlay(tx, familyId, catalogKey, { hidden, triedBy: [] });
    await tx.run(
      `UPDATE foods SET hidden = ?, deleted_at = NULL, ${CHANGED} WHERE id = ?`,
      Number(hidden),
      timestamp(),
      row.id,
    );
  });
}

export function setFoodTriedBefore(
  db: Database,
  food: FoodRef,
  babyId: string,
  tried: boolean,
): Promise<void> {
  return db.transaction(async (tx) => {
    const row = await findFood(tx, food);
    const babies = new Set(parseIds(row?.tried_by ?? null));
    if (tried) babies.add(babyId);
    else babies.delete(babyId);
    const triedBy = [...babies];
    if (row) {
      await tx.run(
        `UPDATE foods SET tried_by = ?, deleted_at = NULL, ${CHANGED} WHERE id = ?`,
        JSON.stringify(triedBy),
        timestamp(),
        row.id,
      );
    } else if (food.catalogKey) {
      await insertOverlay(tx, food.familyId, food.catalogKey, { hidden: false, triedBy });
    }
  });
}

/** Deleted rows too: a catalogue food has one row, which comes back to life when it is needed again. */
function findFood(db: Database, food: FoodRef): Promise<FoodRow | null> {
  if (food.rowId) return db.first<FoodRow>(`SELECT ${COLUMNS} FROM foods WHERE id = ?`, food.rowId);
  return db.first<FoodRow>(
    `SELECT ${COLUMNS} FROM foods WHERE family_id IS ? AND catalog_key = ?`,
    food.familyId,
    food.catalogKey ?? '',
  );
}

async function insertOverlay(
  db: Database,
  familyId: string | null,
  catalogKey: string,
  overlay: Pick<FamilyFood, 'hidden' | 'triedBy'>,
): Promise<void> {
  const now = timestamp();
  await db.run(
    `INSERT INTO foods (id, family_id, catalog_key, hidden, tried_by, created_at, updated_at, dirty)
     VALUES (?, ?, ?, ?, ?, ?, ?, 1)`,
    newId(),
    familyId,
    catalogKey,
    Number(overlay.hidden),
    JSON.stringify(overlay.triedBy),
    now,
    now,
  );
}

function toFamilyFood(row: FoodRow): FamilyFood {
  return {
    id: row.id,
    familyId: row.family_id,
    catalogKey: row.catalog_key,
    name: row.name,
    category: row.category,
    minMonths: row.min_months,
    allergen: row.allergen,
    choking: row.choking === 1,
    hidden: row.hidden === 1,
    triedBy: parseIds(row.tried_by),
  };
}
