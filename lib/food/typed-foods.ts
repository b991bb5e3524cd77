import type { SolidsData } from '@/data/entry/entry';

import type { FoodItem } from './food-items';
import { allergensNamed, foodNamed, partsOf } from './names/food-named';

/** Before a name that is on no food list, where a meal's reaction points to it. */
const UNLISTED = 'typed:';

/** What was typed for a meal, here or in another app, each food by itself. */
export function typedNames({ customFoods, customFoodIds = [] }: SolidsData): string[] {
  return customFoods.slice(customFoodIds.length).flatMap(partsOf);
}

/** That of the catalogue's food with this name; a name of no food has one of its own. */
export function typedFoodId(name: string): string {
  return foodNamed(name) ?? UNLISTED + name.trim().toLowerCase();
}

/** Of a food to which a reaction was put down. What was on no list then may be on one since. */
export function suspectId(stored: string): string {
  return isUnlisted(stored) ? typedFoodId(stored.slice(UNLISTED.length)) : stored;
}

export function isUnlisted(foodId: string): boolean {
  return foodId.startsWith(UNLISTED);
}

/** As much as can be known of a food that is on no list. */
export function unlistedFood(name: string): FoodItem {
  const [allergen = null, ...alsoHolds] = allergensNamed(name);
  return {
    id: typedFoodId(name),
    customName: name,
    category: 'fruit',
    minMonths: null,
    allergen,
    alsoHolds,
    allergenUnknown: true,
    choking: false,
    notes: [],
    custom: true,
    hidden: false,
    triedBy: [],
  };
}
