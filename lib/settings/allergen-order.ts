/*
 * Lists the allergens once, so that their type and the repair of a stored order both follow from
 * it.
 */
import { completeOrder } from '@/data/values/complete-order';

/** The order in which allergens are proposed. */
export const ALLERGEN_ORDER = [
  'gluten',
  'egg',
  'fish',
  'peanut',
  'treeNuts',
  'sesame',
  'milk',
  'soy',
  'celery',
  'mustard',
  'lupin',
  'crustaceans',
  'molluscs',
  'sulphites',
] as const;

export type Allergen = (typeof ALLERGEN_ORDER)[number];

/**
 * A stored egg, dust becomes egg, gluten, fish and so on: what is unknown goes, what is missing
 * follows.
 */
export function normalizeAllergenOrder(order: readonly Allergen[]): Allergen[] {
  return completeOrder(order, ALLERGEN_ORDER);
}
