import type { Meal } from '../entry/entry';

interface Row {
  id: string;
  created_at: string;
  updated_at: string;
  deleted_at: string | null;
}

/** Only the server knows who wrote a row. */
interface SignedRow extends Row {
  created_by: string | null;
  updated_by: string | null;
}

/**
 * The tables that the family's phones share, with their columns as the steps of the schema made them. A column that is
 * added here is asked for wherever rows are made, and by the table of the sync engine.
 */
export interface SyncedRows {
  babies: Row & {
    family_id: string | null;
    name: string;
    sex: string | null;
    birth_date: string;
    gestation_weeks: number | null;
    medical: string;
    pregnancy: string | null;
  };
  entries: SignedRow & {
    baby_id: string;
    /** Another phone may have a newer version of the app, which knows more kinds. */
    kind: string;
    started_at: string;
    ended_at: string | null;
    data: string;
    note: string | null;
  };
  foods: Row & {
    family_id: string | null;
    catalog_key: string | null;
    name: string | null;
    category: string | null;
    min_months: number | null;
    allergen: string | null;
    choking: number;
    hidden: number;
    tried_by: string;
  };
  meal_plans: Row & {
    baby_id: string;
    day: string;
    meal: Meal;
    foods: string;
    entry_id: string | null;
  };
  day_notes: SignedRow & {
    baby_id: string;
    day: string;
    text: string;
  };
  photos: Row & {
    entry_id: string;
    local_name: string | null;
    remote_path: string | null;
    width: number | null;
    height: number | null;
  };
  shopping_checks: Row & {
    family_id: string | null;
    week: string;
    item: string;
  };
}

export type SyncedTableName = keyof SyncedRows;
