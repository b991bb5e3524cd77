import type { FamilyFood, FoodRef } from '@/data/records/family-foods';
import type { TextKey } from '@/i18n/keys';
import type { Allergen } from '@/settings/allergen-order';

import { ALLERGENS } from './allergens';
import {
  CATALOG,
  type CatalogFood,
  CHOKING_NOTES,
  FOOD_CATEGORIES,
  type FoodCategory,
  type FoodNote,
} from './catalog';
import { allergensNamed, foodNamed } from './names/food-named';

const OWN = 'custom:';

/** Stored in place of an own food's allergen. An older version of the app reads it as none. */
export const UNKNOWN_ALLERGEN = 'unknown';

/** A food of the catalogue with what the family has noted on it, or one of the family's own. */
export interface FoodItem {
  /** What meals, plans and shopping lists name it by. */
  id: string;
  nameKey?: TextKey;
  customName?: string;
  category: FoodCategory;
  /** None for an own food whose age nobody knows. */
  minMonths: number | null;
  allergen: Allergen | null;
  /** What else is nearly always in it, or only its name tells of: it may warn, and is never introduced by this. */
  alsoHolds: readonly Allergen[];
  /** Of an own food: nobody has said whether it has one. */
  allergenUnknown: boolean;
  choking: boolean;
  notes: readonly FoodNote[];
  custom: boolean;
  rowId?: string;
  hidden: boolean;
  /** Babies who knew it before the app was used. */
  triedBy: readonly string[];
}

export interface FoodSection {
  category: FoodCategory;
  items: FoodItem[];
}

export function customFoodId(rowId: string): string {
  return `${OWN}${rowId}`;
}

/** None for a food of the catalogue. */
export function ownRowId(foodId: string): string | null {
  return foodId.startsWith(OWN) ? foodId.slice(OWN.length) : null;
}

/** The catalogue in its order, then the own foods. */
export function buildFoodItems(rows: readonly FamilyFood[]): FoodItem[] {
  const overlays = new Map(rows.map((row) => [row.catalogKey, row]));
  return [
    ...CATALOG.map((food) => catalogItem(food, overlays.get(food.key))),
    ...rows.flatMap((row) => ownItem(row) ?? []),
  ];
}

function catalogItem(food: CatalogFood, overlay: FamilyFood | undefined): FoodItem {
  return {
    id: food.key,
    nameKey: `solids.foods.${food.key}`,
    category: food.category,
    minMonths: food.minMonths,
    allergen: food.allergen ?? null,
    alsoHolds: food.alsoHolds ?? [],
    allergenUnknown: false,
    choking: isChokingHazard(food),
    notes: food.notes ?? [],
    custom: false,
    rowId: overlay?.id,
    hidden: overlay?.hidden ?? false,
    triedBy: overlay?.triedBy ?? [],
  };
}

function isChokingHazard({ choking, notes }: CatalogFood): boolean {
  return choking === true || (notes?.some((note) => CHOKING_NOTES.includes(note)) ?? false);
}

/** None for a row that is no own food. Its codes may come from another version of the app. */
export function ownItem(row: FamilyFood): FoodItem | null {
  if (row.catalogKey || !row.name) return null;
  // One that was added under a name of the catalogue, when another language was shown, is no safer than that food.
  const named = foodNamed(row.name);
  const known = CATALOG.find(({ key }) => key === named);
  const allergen = ALLERGENS.find((stored) => stored === row.allergen) ?? null;
  // Who says that there is none knows better than a guess, and not better than the catalogue.
  const suggested = row.allergen || known ? allergensNamed(row.name) : [];
  return {
    id: customFoodId(row.id),
    customName: row.name,
    category: FOOD_CATEGORIES.find((category) => category === row.category) ?? 'fruit',
    minMonths: row.minMonths && Math.max(row.minMonths, known?.minMonths ?? 0),
    allergen,
    alsoHolds: suggested.filter((other) => other !== allergen),
    allergenUnknown: row.allergen === UNKNOWN_ALLERGEN,
    choking: row.choking || (known !== undefined && isChokingHazard(known)),
    notes: [],
    custom: true,
    rowId: row.id,
    hidden: row.hidden,
    triedBy: row.triedBy,
  };
}

export function allergensIn({ allergen, alsoHolds }: FoodItem): readonly Allergen[] {
  return allergen ? [allergen, ...alsoHolds] : alsoHolds;
}

/** Where the family's notes on it are kept. */
export function foodRef(item: FoodItem, familyId: string | null): FoodRef {
  return item.custom ? { familyId, rowId: item.rowId } : { familyId, catalogKey: item.id };
}

/** The foods that are still known, in the order given. */
export function resolveFoods(ids: readonly string[], byId: ReadonlyMap<string, FoodItem>): FoodItem[] {
  return [...new Set(ids)].flatMap((id) => byId.get(id) ?? []);
}

/** In display order, without the empty ones. */
export function sectionsOf(items: readonly FoodItem[]): FoodSection[] {
  return FOOD_CATEGORIES.map((category) => ({
    category,
    items: items.filter((item) => item.category === category),
  })).filter((section) => section.items.length > 0);
}
