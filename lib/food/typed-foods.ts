import type { SolidsData } from '@/data/entry/entry';

import type { FoodItem } from './food-items';
import { foodNamed } from './names/food-named';

/** Before a name that is on no food list, where a meal's reaction points to it. */
const UNLISTED = 'typed:';

/** What was typed for a meal, here or in another app. */
export function typedNames({ customFoods, customFoodIds = [] }: SolidsData): string[] {
  return customFoods.slice(customFoodIds.length);
}

/** That of the catalogue's food with this name; a name of no food has one of its own. */
export function typedFoodId(name: string): string {
  return foodNamed(name) ?? UNLISTED + name.trim().toLowerCase();
}

export function isUnlisted(foodId: string): boolean {
  return foodId.startsWith(UNLISTED);
}

/** As much as can be known of a food that is on no list. */
export function unlistedFood(name: string): FoodItem {
  return {
    id: typedFoodId(name),
    customName: name,
    category: 'fruit',
    minMonths: null,
    allergen: null,
    alsoHolds: [],
    allergenUnknown: true,
    choking: false,
    notes: [],
    custom: true,
    hidden: false,
    triedBy: [],
  };
}
