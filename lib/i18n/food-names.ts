import ca from './ca/food-names.json';
import en from './en/food-names.json';
import es from './es/food-names.json';
import type { Language } from './tables-types';

const TEXTS: Record<Language, typeof es> = { es, en, ca };
const LISTS = Object.values(TEXTS);

/** In every language, also where only one table is loaded: a meal keeps a name as it was typed or imported. */
export const FOOD_NAMES = LISTS.map(({ solids }) => solids.foods);

/** A medical card keeps an allergy as it was chosen. */
export const ALLERGEN_NAMES = LISTS.map(({ food }) => food.allergens);
