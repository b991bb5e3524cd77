import type { Entry, SolidsData } from '@/data/entry/entry';
import type { Baby } from '@/data/records/baby';
import { splitLabels } from '@/data/records/card-lists';
import type { Allergen } from '@/settings/allergen-order';

import { allergensIn, type FoodItem } from './food-items';
import { mealReaction, type StatsById } from './food-stats';
import { allergensNamed, foodNamed, partsOf, withoutAllergy } from './names/food-named';
import { typedFoodId, typedNames } from './typed-foods';

/** How the app knows: a meal caused a reaction, or the medical card names an allergy. */
export type HarmSource = 'diary' | 'card';

/** What has hurt a child. Every screen that offers, judges or plans a food asks here. */
export interface Harm {
  /** By food id. */
  foods: ReadonlyMap<string, HarmSource>;
  allergens: ReadonlyMap<Allergen, HarmSource>;
  /** After a strong reaction, or with an allergy, a new allergen is for the pediatrician to suggest. */
  askFirst: boolean;
}

/** Why a food is to be kept away: for itself, or for an allergen in it. */
export interface FoodHarm {
  source: HarmSource;
  allergen?: Allergen;
}

type Reaction = NonNullable<SolidsData['reactionDetail']>;

export function isEmergency({ severity, symptoms }: Reaction): boolean {
  return severity === 'severe' || symptoms.includes('breathing') || symptoms.includes('swelling');
}

/** `items` are all that a meal may have held, also those that were deleted since. */
export function harmOf(
  { medical }: Pick<Baby, 'medical'>,
  items: readonly FoodItem[],
  stats: StatsById,
  meals: readonly Entry[],
): Harm {
  const foods = new Map<string, HarmSource>();
  const allergens = new Map<Allergen, HarmSource>();

  const card = [...splitLabels(medical.allergies), ...splitLabels(medical.conditions)];
  for (const label of card.flatMap(partsOf)) {
    const name = withoutAllergy(label);
    const food = foodNamed(name);
    const own = items.filter(({ customName }) => customName && withoutAllergy(customName) === name);
    for (const item of [...own, ...items.filter(({ id }) => id === food)]) {
      foods.set(item.id, 'card');
      for (const allergen of allergensIn(item)) allergens.set(allergen, 'card');
    }
    for (const allergen of allergensNamed(name)) allergens.set(allergen, 'card');
  }
  const onCard = foods.size + allergens.size > 0;

  for (const item of items) {
    if (!stats.get(item.id)?.reactions) continue;
    foods.set(item.id, 'diary');
    for (const allergen of allergensIn(item)) allergens.set(allergen, 'diary');
  }

  let strong = false;
  for (const { kind, data } of meals) {
    if (kind !== 'feed' || data.method !== 'solids') continue;
    const reaction = mealReaction(data);
    if (!reaction) continue;
    // How strong it was, other apps don't tell of an allergic reaction.
    strong ||= !data.reactionDetail || isEmergency(data.reactionDetail);
    for (const name of typedNames(data)) {
      const id = typedFoodId(name);
      if (!reaction.blames(id)) continue;
      foods.set(id, 'diary');
      // "Milk" is no food of the catalogue, and still says what it was.
      for (const allergen of allergensNamed(name)) allergens.set(allergen, 'diary');
    }
  }
  return { foods, allergens, askFirst: onCard || strong };
}

export function harmIn(item: FoodItem, { foods, allergens }: Harm): FoodHarm | null {
  const source = foods.get(item.id);
  if (source) return { source };
  for (const allergen of allergensIn(item)) {
    const known = allergens.get(allergen);
    if (known) return { source: known, allergen };
  }
  return null;
}
