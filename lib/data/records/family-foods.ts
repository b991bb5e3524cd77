import type { Database } from '@/platform/database/database-types';

import { parseIds } from './stored-values';
import type { SyncedRows } from './synced-rows';
import { changeRow, deleteRow, insertRow, restoreRow } from './write-row';

/** What a family adds to the food catalogue: a note on a catalogue food, or a food of its own. */
export interface FamilyFood {
  id: string;
  familyId: string | null;
  catalogKey: string | null;
  name: string | null;
  category: string | null;
  /** None when the family doesn't know from what age it suits. */
  minMonths: number | null;
  allergen: string | null;
  choking: boolean;
  hidden: boolean;
  /** Babies who knew the food before it was first logged. */
  triedBy: string[];
}

interface CustomFoodInput extends Pick<
  FamilyFood,
  'familyId' | 'name' | 'category' | 'minMonths' | 'allergen' | 'choking'
> {
  id?: string;
}

/** An own food by its row, a catalogue food by its key. */
export interface FoodRef {
  rowId?: string;
  familyId: string | null;
  catalogKey?: string;
}

const READ = [
  'id',
  'family_id',
  'catalog_key',
  'name',
  'category',
  'min_months',
  'allergen',
  'choking',
  'hidden',
  'tried_by',
] as const;
const COLUMNS = READ.join(', ');

type FoodRow = Pick<SyncedRows['foods'], (typeof READ)[number]>;

export async function listFamilyFoods(db: Database, familyId: string | null): Promise<FamilyFood[]> {
  const rows = await db.all<FoodRow>(
    `SELECT ${COLUMNS} FROM foods WHERE family_id IS ? AND deleted_at IS NULL ORDER BY name COLLATE NOCASE`,
    familyId,
  );
  return rows.map(toFamilyFood);
}

/** Own foods that are gone from the lists, and still tell which allergen a meal held: by it, or by their name. */
export async function listDeletedOwnFoods(db: Database, familyId: string | null): Promise<FamilyFood[]> {
  const rows = await db.all<FoodRow>(
    `SELECT ${COLUMNS} FROM foods WHERE family_id IS ? AND deleted_at IS NOT NULL AND catalog_key IS NULL`,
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
  const content = {
    name: food.name?.trim() ?? null,
    category: food.category,
    min_months: food.minMonths,
    allergen: food.allergen,
    choking: Number(food.choking),
  };
  if (!food.id) {
    const untouched = { catalog_key: null, hidden: 0, tried_by: '[]' };
    return insertRow(db, 'foods', { ...content, ...untouched, family_id: food.familyId });
  }
  await changeRow(db, 'foods', food.id, content);
  return food.id;
}

export function deleteFamilyFood(db: Database, id: string): Promise<void> {
  return deleteRow(db, 'foods', id);
}

export function restoreFamilyFood(db: Database, id: string): Promise<void> {
  return restoreRow(db, 'foods', id);
}

/** For `saveForm`. */
export const CUSTOM_FOODS = { get: getFamilyFood, save: saveCustomFood, remove: deleteFamilyFood };

export function setFamilyFoodHidden(db: Database, id: string, hidden: boolean): Promise<void> {
  return changeRow(db, 'foods', id, { hidden: Number(hidden) });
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
    await changeRow(tx, 'foods', row.id, { hidden: Number(hidden), deleted_at: null });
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
      await changeRow(tx, 'foods', row.id, { tried_by: JSON.stringify(triedBy), deleted_at: null });
    } else if (food.catalogKey) {
      await insertOverlay(tx, food.familyId, food.catalogKey, { hidden: false, triedBy });
    }
  });
}

/** Of the catalogue's foods deleted rows too: each has one, which comes back to life when it is needed again. */
function findFood(db: Database, food: FoodRef): Promise<FoodRow | null> {
  if (food.rowId)
    return db.first<FoodRow>(`SELECT ${COLUMNS} FROM foods WHERE id = ? AND deleted_at IS NULL`, food.rowId);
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
  await insertRow(db, 'foods', {
    family_id: familyId,
    catalog_key: catalogKey,
    name: null,
    category: null,
    min_months: null,
    allergen: null,
    choking: 0,
    hidden: Number(overlay.hidden),
    tried_by: JSON.stringify(overlay.triedBy),
  });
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
