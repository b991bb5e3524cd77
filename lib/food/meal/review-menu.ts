import { COMPLEMENTARY_START_MONTHS } from '@/food/baby-age';
import { allergensIn, type FoodItem } from '@/food/food-items';
import { wasTried } from '@/food/food-stats';
import type { Eater } from '@/food/food-status';
import { type FoodHarm, type Harm, harmIn } from '@/food/harm';
import { isUnlisted } from '@/food/typed-foods';
import type { Allergen } from '@/settings/allergen-order';

export type MenuWarning =
  | { kind: 'onlyMilk' }
  | { kind: 'tooYoung' | 'unknownAge' | 'unknownAllergen' | 'choking'; food: FoodItem }
  | HarmWarning
  /** With `askFirst`, a new allergen is for the pediatrician to suggest. */
  | { kind: 'newAllergen' | 'severalNewAllergens'; allergens: readonly Allergen[]; askFirst: boolean }
  | { kind: 'severalNew'; foods: FoodItem[] };

export interface HarmWarning extends FoodHarm {
  kind: 'previousReaction';
  food: FoodItem;
}

const SERIOUS_WARNINGS: readonly MenuWarning['kind'][] = ['onlyMilk', 'tooYoung', 'previousReaction'];

export function isSerious(warning: MenuWarning): boolean {
  return SERIOUS_WARNINGS.includes(warning.kind) || ('askFirst' in warning && warning.askFirst);
}

/** What a parent should know before giving these foods together. None of it keeps a meal from being logged. */
export function reviewMenu(foods: readonly FoodItem[], eater: Eater): MenuWarning[] {
  const warnings: MenuWarning[] = [];
  if (eater.age < COMPLEMENTARY_START_MONTHS) warnings.push({ kind: 'onlyMilk' });

  const harms = harmWarnings(foods, eater.harm);
  for (const food of foods) {
    if (food.minMonths === null) warnings.push({ kind: 'unknownAge', food });
    else if (eater.age < food.minMonths) warnings.push({ kind: 'tooYoung', food });
    else if (food.allergenUnknown) warnings.push({ kind: 'unknownAllergen', food });
    warnings.push(...harms.filter((harm) => harm.food === food));
    if (food.choking) warnings.push({ kind: 'choking', food });
  }

  // Of a dish that is on no list hardly anything is known.
  const listed = foods.filter(({ id }) => !isUnlisted(id));
  const untried = listed.filter(({ id }) => !wasTried(eater.stats.get(id)));
  if (untried.length > 1) warnings.push({ kind: 'severalNew', foods: untried });
  return [...warnings, ...newAllergenWarning(untried, eater)];
}

/** A reaction belongs to the allergen too. That is said once, and only when no food of the menu says it already. */
export function harmWarnings(menu: readonly FoodItem[], harm: Harm): HarmWarning[] {
  const found = menu.flatMap((food): HarmWarning[] => {
    const why = harmIn(food, harm);
    return why ? [{ kind: 'previousReaction', food, ...why }] : [];
  });
  return found.filter(({ allergen }, index) => {
    if (!allergen) return true;
    const saidBefore = found.slice(0, index).some((other) => other.allergen === allergen);
    return (
      !saidBefore && !found.some((other) => !other.allergen && allergensIn(other.food).includes(allergen))
    );
  });
}

function newAllergenWarning(menu: readonly FoodItem[], { introduced, harm }: Eater): MenuWarning[] {
  const fresh = menu.flatMap(allergensIn).filter((id) => !introduced.has(id) && !harm.allergens.has(id));
  const allergens = [...new Set(fresh)];
  if (allergens.length === 0) return [];
  const kind = allergens.length > 1 ? 'severalNewAllergens' : 'newAllergen';
  return [{ kind, allergens, askFirst: harm.askFirst }];
}
