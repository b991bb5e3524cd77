import type { Entry, SolidsData } from '@/data/entry/entry';
import type { Allergen } from '@/settings/allergen-order';

import { ALLERGENS } from './allergens';
import { customFoodId, type FoodItem } from './food-items';
import { suspectId, typedFoodId, typedNames } from './typed-foods';

/** One food's record for one baby; the numbers count meals. */
export interface FoodStats {
  times: number;
  firstAt: Date | null;
  lastAt: Date | null;
  liked: number;
  disliked: number;
  reactions: number;
  /** How often it has gone well since the latest reaction that may be its own. */
  well: number;
  /** Tried before the app was used. */
  prior?: true;
}

export type Reaction = NonNullable<SolidsData['reactionDetail']>;

/** Also of what was only typed for a meal. */
export type StatsById = ReadonlyMap<string, FoodStats>;

export interface AllergenState {
  allergen: Allergen;
  /** Given at least once, however it went. */
  introduced: boolean;
  /** None when it was only tried before the app was used. */
  firstAt: Date | null;
  reactions: number;
}

/** Other apps tell of a reaction, and not how strong it was. */
const UNTOLD: Reaction = { symptoms: [], severity: 'severe', foods: [] };
/** So many good meals after each reaction so far. */
const PROVEN = 5;
const NEVER: FoodStats = {
  times: 0,
  firstAt: null,
  lastAt: null,
  liked: 0,
  disliked: 0,
  reactions: 0,
  well: 0,
};

export function isEmergency({ severity, symptoms }: Reaction): boolean {
  const both = symptoms.includes('hives') && symptoms.includes('vomiting');
  return severity === 'severe' || both || symptoms.includes('breathing') || symptoms.includes('swelling');
}

export function isAllergic(reaction: Reaction): boolean {
  return isEmergency(reaction) || reaction.symptoms.some((sign) => sign === 'hives' || sign === 'vomiting');
}

/** Each once, also one that was both chosen and typed. */
function entryFoodIds(meal: SolidsData): Iterable<string> {
  const { foods, customFoods, customFoodIds = [] } = meal;
  // Most meals are done here, and a diary has thousands.
  if (customFoods.length + customFoodIds.length === 0) return foods;
  return new Set([...foods, ...customFoodIds.map(customFoodId), ...typedNames(meal).map(typedFoodId)]);
}

/** Of entries of any kind, oldest first. */
export function computeStats(entries: readonly Entry[]): Map<string, FoodStats> {
  const stats = new Map<string, FoodStats>();
  for (const entry of entries) {
    if (entry.kind === 'feed' && entry.data.method === 'solids') addMeal(stats, entry.data, entry.startedAt);
  }
  return stats;
}

function addMeal(stats: Map<string, FoodStats>, meal: SolidsData, at: Date): void {
  const time = at.getTime();
  const reaction = reactionTo(meal);
  for (const id of entryFoodIds(meal)) {
    const record = stats.get(id) ?? { ...NEVER };
    stats.set(id, record);
    record.times += 1;
    if (!record.firstAt || time < record.firstAt.getTime()) record.firstAt = at;
    if (!record.lastAt || time > record.lastAt.getTime()) record.lastAt = at;
    if (meal.liked?.[id] === 1) record.liked += 1;
    if (meal.liked?.[id] === -1) record.disliked += 1;
    if (!reaction?.foods.includes(id)) {
      record.well += 1;
      continue;
    }
    record.reactions += 1;
    // Some redness is hardly due to what goes well day after day.
    if (isAllergic(reaction) || reaction.foods.length === 1 || !isProven(record)) record.well = 0;
  }
}

/** With all that may have caused it. */
export function reactionTo(meal: SolidsData): Reaction | null {
  const told = meal.reactionDetail ?? (meal.reaction ? UNTOLD : null);
  if (!told) return null;
  const eaten = [...entryFoodIds(meal)];
  const named = told.foods.map(suspectId);
  const suspects = eaten.filter((id) => named.includes(id));
  // While nobody knows which food it was, it may be any of the meal.
  return { ...told, foods: suspects.length > 0 ? suspects : eaten };
}

/** Changes the map that it is given. */
export function withPriorTries(
  stats: Map<string, FoodStats>,
  items: readonly FoodItem[],
  babyId: string,
): Map<string, FoodStats> {
  for (const { id, triedBy } of items) {
    if (triedBy.includes(babyId)) stats.set(id, { ...(stats.get(id) ?? NEVER), prior: true });
  }
  return stats;
}

export function wasTried(stats: FoodStats | undefined): boolean {
  return stats !== undefined && (stats.times > 0 || stats.prior === true);
}

/** It has gone well so often that it is no longer suspected, nor for the next redness. */
export function isProven(stats: FoodStats | undefined): boolean {
  return stats !== undefined && stats.well >= PROVEN * Math.max(1, stats.reactions);
}

/** Hidden foods count too: hiding one takes back nothing that it caused. */
export function allergenStates(items: readonly FoodItem[], stats: StatsById): AllergenState[] {
  return ALLERGENS.map((allergen) => {
    const records = items
      .filter((item) => item.allergen === allergen)
      .flatMap(({ id }) => stats.get(id) ?? []);
    const firstTimes = records.flatMap(({ firstAt }) => firstAt?.getTime() ?? []);
    return {
      allergen,
      introduced: records.some(wasTried),
      firstAt: firstTimes.length > 0 ? new Date(Math.min(...firstTimes)) : null,
      reactions: records.reduce((sum, { reactions }) => sum + reactions, 0),
    };
  });
}
