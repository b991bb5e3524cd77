import { COMPLEMENTARY_START_MONTHS } from '@/food/baby-age';
import type { FoodItem } from '@/food/food-items';
import { wasTried } from '@/food/food-stats';
import type { Eater } from '@/food/food-status';
import type { Allergen } from '@/settings/allergen-order';

export type MenuWarning =
  | { kind: 'onlyMilk' }
  | { kind: 'tooYoung' | 'unknownAge' | 'choking'; food: FoodItem }
  /** With `allergen`, the reaction was to another food that carries it. */
  | { kind: 'previousReaction'; food: FoodItem; allergen?: Allergen }
  | { kind: 'newAllergen'; food: FoodItem }
  | { kind: 'severalNew' | 'severalNewAllergens'; foods: FoodItem[] };

const SERIOUS_WARNINGS: readonly MenuWarning['kind'][] = ['onlyMilk', 'tooYoung', 'previousReaction'];

export function isSerious({ kind }: MenuWarning): boolean {
  return SERIOUS_WARNINGS.includes(kind);
}

/** What a parent should know before giving these foods together. None of it keeps a meal from being logged. */
export function reviewMenu(foods: readonly FoodItem[], eater: Eater): MenuWarning[] {
  const warnings: MenuWarning[] = [];
  if (eater.age < COMPLEMENTARY_START_MONTHS) warnings.push({ kind: 'onlyMilk' });

  for (const food of foods) {
    if (food.minMonths === null) warnings.push({ kind: 'unknownAge', food });
    else if (eater.age < food.minMonths) warnings.push({ kind: 'tooYoung', food });
    warnings.push(...reactionWarning(food, foods, eater));
    if (food.choking) warnings.push({ kind: 'choking', food });
  }

  const untried = foods.filter(({ id }) => !wasTried(eater.stats.get(id)));
  if (untried.length > 1) warnings.push({ kind: 'severalNew', foods: untried });
  return [...warnings, ...newAllergenWarning(foods, eater)];
}

/** A reaction belongs to the allergen too. That is said once, and only when no food of the menu says it already. */
function reactionWarning(
  food: FoodItem,
  menu: readonly FoodItem[],
  { stats, reacted }: Eater,
): MenuWarning[] {
  const causedOne = ({ id }: FoodItem) => (stats.get(id)?.reactions ?? 0) > 0;
  if (causedOne(food)) return [{ kind: 'previousReaction', food }];

  const { allergen } = food;
  if (!allergen || !reacted.has(allergen)) return [];
  const carriers = menu.filter((other) => other.allergen === allergen);
  return carriers[0] === food && !carriers.some(causedOne)
    ? [{ kind: 'previousReaction', food, allergen }]
    : [];
}

function newAllergenWarning(menu: readonly FoodItem[], { introduced }: Eater): MenuWarning[] {
  const foods = menu.filter(({ allergen }) => allergen && !introduced.has(allergen));
  const [first] = foods;
  if (!first) return [];
  const several = foods.some(({ allergen }) => allergen !== first.allergen);
  return [several ? { kind: 'severalNewAllergens', foods } : { kind: 'newAllergen', food: first }];
}
