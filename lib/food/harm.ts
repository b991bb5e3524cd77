import type { Entry, SolidsData } from '@/data/entry/entry';
import type { Baby, MedicalRecord } from '@/data/records/baby';
import { foldText } from '@/data/values/fold-text';
import type { Allergen } from '@/settings/allergen-order';

import { allergensIn, type FoodItem } from './food-items';
import { mealReaction, type StatsById } from './food-stats';
import { allergensNamed, namesIn } from './names/food-named';
import { isSameName, wordsOf } from './names/same-name';
import { typedFoodId, typedNames, unlistedFood } from './typed-foods';

/** How the app knows: a meal caused a reaction, or the medical card names it. */
export type HarmSource = 'diary' | 'card';

/** What has hurt a child. Every screen that offers, judges or plans a food asks here. */
export interface Harm {
  /** By food id. */
  foods: ReadonlyMap<string, HarmSource>;
  allergens: ReadonlyMap<Allergen, HarmSource>;
  /** After a strong reaction, or with a food on the card, a new allergen is for the pediatrician to suggest. */
  askFirst: boolean;
}

/** Why a food is to be kept away: for itself, or for an allergen in it. */
export interface FoodHarm {
  source: HarmSource;
  allergen?: Allergen;
}

type Reaction = NonNullable<SolidsData['reactionDetail']>;

/** Other conditions name foods too: "manchas café con leche" are birthmarks. */
const OF_ALLERGY = /al\W?l?erg|anaph|anaf|intoler|co?elia[cq]|aplv|cmpa|fpies/;

export function isEmergency({ severity, symptoms }: Reaction): boolean {
  const both = symptoms.includes('hives') && symptoms.includes('vomiting');
  return severity === 'severe' || both || symptoms.includes('breathing') || symptoms.includes('swelling');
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
  for (const food of foodsOnCard(medical, items)) {
    foods.set(food.id, 'card');
    for (const allergen of allergensIn(food)) allergens.set(allergen, 'card');
  }
  const onCard = foods.size > 0;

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

/** A guess may warn, and never reassures: "no egg allergy" names egg. */
function foodsOnCard(
  { allergies = '', conditions = '' }: MedicalRecord,
  items: readonly FoodItem[],
): FoodItem[] {
  const text = OF_ALLERGY.test(foldText(conditions)) ? `${allergies}\n${conditions}` : allergies;
  const own = (name: string) =>
    items.filter(({ customName = '' }) => isSameName(wordsOf(customName), wordsOf(name)));
  const names = namesIn(text, (name) => own(name).length > 0);
  return names.flatMap((name) => [unlistedFood(name), ...own(name)]);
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
