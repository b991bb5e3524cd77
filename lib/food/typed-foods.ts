import type { Entry, SolidsData } from '@/data/entry/entry';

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

/** As much as can be known of a food by its name. */
export function unlistedFood(name: string): FoodItem {
  return {
    id: typedFoodId(name),
    customName: name,
    category: 'fruit',
    minMonths: null,
    allergen: null,
    alsoHolds: allergensNamed(name),
    allergenUnknown: true,
    choking: false,
    notes: [],
    custom: true,
    hidden: false,
    triedBy: [],
  };
}

/** What was typed for these meals, as far as its name tells: of what is on the food list, the list knows more. */
export function typedFoods(entries: readonly Entry[]): FoodItem[] {
  const names = entries.flatMap(({ kind, data }) =>
    kind === 'feed' && data.method === 'solids' ? typedNames(data) : [],
  );
  return [...new Set(names)].map(unlistedFood);
}
