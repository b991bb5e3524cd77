import type { Entry } from '@/data/entry/entry';
import type { Baby, MedicalRecord } from '@/data/records/baby';
import { foldText } from '@/data/values/fold-text';
import type { Allergen } from '@/settings/allergen-order';

import { allergensIn, type FoodItem, resolveFoods } from './food-items';
import { isAllergic, isEmergency, isProven, reactionTo, type StatsById } from './food-stats';
import { allergensNamed, foodsInGroup, namesIn } from './names/food-named';
import { isSameName, wordsOf } from './names/same-name';
import { typedFoods, unlistedFood } from './typed-foods';

/** How the app knows: a meal caused a reaction, or the medical card names it. */
export type HarmSource = 'diary' | 'card';

/** What may have hurt a child. Every screen that offers, judges or plans a food asks here. */
export interface Harm {
  /** By food id. */
  foods: ReadonlyMap<string, HarmSource>;
  allergens: ReadonlyMap<Allergen, HarmSource>;
  /** A new allergen is for the pediatrician to suggest. */
  askFirst: boolean;
  /** The latest hives, vomiting or emergency. */
  allergicAt: Date | null;
}

/** Why a food is to be kept away: for itself, or for an allergen in it. */
export interface FoodHarm {
  source: HarmSource;
  allergen?: Allergen;
}

/** Other conditions name foods too: "manchas café con leche" are birthmarks. */
const OF_ALLERGY = /al\W?l?erg|anaph|anaf|intoler|co?elia[cq]|plv|cmp[ai]|mspi|fpies|fpiap|\beoe\b/;

/** `items` are all that a meal may have held, also those that were deleted since; `meals` come oldest first. */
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
  let askFirst = foods.size > 0;
  let allergicAt: Date | null = null;

  const byId = new Map([...typedFoods(meals), ...items].map((item) => [item.id, item]));
  const proven = new Set(
    items.flatMap(({ id, allergen }) => (allergen && isProven(stats.get(id)) ? allergen : [])),
  );
  for (const { kind, data, startedAt } of meals) {
    const reaction = kind === 'feed' && data.method === 'solids' && reactionTo(data);
    if (!reaction) continue;
    const emergency = isEmergency(reaction);
    const allergic = isAllergic(reaction);
    askFirst ||= emergency;
    if (allergic) allergicAt = startedAt;
    for (const food of resolveFoods(reaction.foods, byId)) {
      if (!emergency && isProven(stats.get(food.id))) continue;
      foods.set(food.id, 'diary');
      for (const allergen of suspectedIn(food, allergic, proven)) allergens.set(allergen, 'diary');
      // Nobody knows what else is in a dish.
      if (allergic && food.custom && !food.allergen) askFirst = true;
    }
  }
  return { foods, allergens, askFirst, allergicAt };
}

/** Which allergens may have been it. A proven one only where the food is hardly anything else. */
function suspectedIn(food: FoodItem, allergic: boolean, proven: ReadonlySet<Allergen>): Allergen[] {
  const held = allergensIn(food);
  if (!allergic) return held.filter((allergen) => !proven.has(allergen));
  const main = held.length === 1 ? held[0] : food.allergen;
  // "Strawberry yogurt" may be the yogurt.
  const named = namesIn(food.customName ?? '', () => false).flatMap(allergensNamed);
  return [...held, ...named].filter((allergen) => allergen === main || !proven.has(allergen));
}

/** Folded, and with "A.P.L.V." as the one word that it is. */
function joinInitials(text = ''): string {
  return foldText(text).replace(/\b(?:[a-z]\.){2,}[a-z]\b/g, (initials) => initials.replaceAll('.', ''));
}

/** A guess may warn, and never reassures: "no egg allergy" names egg. */
function foodsOnCard(card: MedicalRecord, items: readonly FoodItem[]): FoodItem[] {
  const allergies = joinInitials(card.allergies);
  const conditions = joinInitials(card.conditions);
  const text = OF_ALLERGY.test(conditions) ? `${allergies}\n${conditions}` : allergies;
  const own = (name: string) =>
    items.filter(({ customName = '' }) => isSameName(wordsOf(customName), wordsOf(name)));
  const names = namesIn(text, (name) => own(name).length > 0);
  return names.flatMap((name) => {
    const named = unlistedFood(name);
    return [named, ...foodsInGroup(name).map((id) => ({ ...named, id })), ...own(name)];
  });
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
