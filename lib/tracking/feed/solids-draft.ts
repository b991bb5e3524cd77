import type { Meal, SolidsData } from '@/data/entry/entry';
import { customFoodId, type FoodItem } from '@/food/food-items';
import type { Reaction } from '@/food/food-stats';
import { type MealFood, mealFor, solidsData } from '@/food/meal/solids-data';
import { partsOf } from '@/food/names/food-named';
import { typedFoodId } from '@/food/typed-foods';
import { textOfCode, type Translate } from '@/i18n/i18n';

type Vote = 1 | -1;

/** A meal while its form is open. Votes and suspects of a food that is taken out wait here in case it comes back. */
export interface SolidsDraft {
  meal: Meal;
  /** Food ids, in the order chosen. */
  selection: string[];
  /** What the own foods were called when the meal was stored, by food id. */
  storedNames: Partial<Record<string, string>>;
  freeText: string[];
  /** What stands in the field for one more. */
  typing: string;
  votes: Partial<Record<string, Vote>>;
  reacted: boolean;
  reaction: Reaction;
  /** Another app told of the reaction, and not how strong it was. It stays so until somebody says. */
  untold: boolean;
}

export function openedSolids(data: SolidsData | null, now: Date): SolidsDraft {
  const ownIds = (data?.customFoodIds ?? []).map(customFoodId);
  const names = data?.customFoods ?? [];
  return {
    meal: data?.meal ?? mealFor(now),
    selection: [...new Set([...(data?.foods ?? []), ...ownIds])],
    // By position, not by name: a food may have been renamed since.
    storedNames: Object.fromEntries(ownIds.map((id, index) => [id, names[index]])),
    freeText: names.slice(ownIds.length),
    typing: '',
    votes: data?.liked ?? {},
    reacted: data?.reaction === true,
    reaction: data?.reactionDetail ?? { symptoms: [], severity: 'mild', foods: [] },
    untold: data?.reaction === true && !data.reactionDetail,
  };
}

/** A deleted own food, or a food of a newer version of the app, stays in the meal under the name that the diary shows. */
export function chosenFoods(
  draft: SolidsDraft,
  byId: ReadonlyMap<string, FoodItem>,
  t: Translate,
): MealFood[] {
  const nameOf = (id: string) =>
    id in draft.storedNames
      ? (draft.storedNames[id] ?? t('food.detail.custom'))
      : textOfCode(t, 'solids.foods', id);
  return draft.selection.map((id) => byId.get(id) ?? { id, customName: nameOf(id) });
}

/** With the food that still stands in its field: whoever presses Save means that too. */
export function withTyped(draft: SolidsDraft): SolidsDraft {
  const { freeText, typing } = draft;
  const name = typing.trim();
  const known = name === '' || freeText.some((other) => other.toLowerCase() === name.toLowerCase());
  return { ...draft, freeText: known ? freeText : [...freeText, name], typing: '' };
}

/** What may have caused a reaction: what was chosen, and what was typed. */
export function suspectFoods(draft: SolidsDraft, chosen: readonly MealFood[]): MealFood[] {
  const typed = draft.freeText.flatMap(partsOf).map((name) => ({ id: typedFoodId(name), customName: name }));
  const foods = [...chosen, ...typed];
  return foods.filter(({ id }, index) => foods.findIndex((other) => other.id === id) === index);
}

export function solidsRecord(draft: SolidsDraft, chosen: readonly MealFood[]): SolidsData {
  const { meal, freeText, votes, reacted, reaction, untold, selection } = draft;
  const liked: Record<string, Vote> = {};
  for (const id of selection) {
    const vote = votes[id];
    if (vote) liked[id] = vote;
  }
  const record = { ...solidsData(meal, chosen, freeText), liked };
  if (!reacted) return record;
  if (untold) return { ...record, reaction: true };
  const suspects = suspectFoods(draft, chosen);
  const foods = reaction.foods.filter((id) => suspects.some((food) => food.id === id));
  return { ...record, reaction: true, reactionDetail: { ...reaction, foods } };
}
