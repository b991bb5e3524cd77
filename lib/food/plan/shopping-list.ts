import type { MealPlan } from '@/data/records/meal-plans';
import type { FoodCategory } from '@/food/catalog';
import { type FoodItem, resolveFoods } from '@/food/food-items';
import { foodName } from '@/food/food-labels';
import type { Translate } from '@/i18n/i18n';

export interface ShoppingItem {
  item: FoodItem;
  /** In how many meals. */
  times: number;
}

export type ShoppingList = ReadonlyMap<FoodCategory, readonly ShoppingItem[]>;

/** What the meals need that are still to be given, in the order in which it is first needed. */
export function shoppingList(plans: readonly MealPlan[], byId: ReadonlyMap<string, FoodItem>): ShoppingList {
  const needed = plans.filter((plan) => !plan.entryId).flatMap((plan) => resolveFoods(plan.foods, byId));
  const list = new Map<FoodCategory, ShoppingItem[]>();
  for (const item of new Set(needed)) {
    const times = needed.filter((other) => other === item).length;
    list.set(item.category, [...(list.get(item.category) ?? []), { item, times }]);
  }
  return list;
}

/** For a message to whoever goes shopping. */
export function shoppingText(list: ShoppingList, t: Translate): string {
  const lines = [...list].flatMap(([category, items]) => [
    `${t(`food.categories.${category}`)}:`,
    ...items.map(({ item }) => `- ${foodName(item, t)}`),
  ]);
  return [t('plan.shoppingTitle'), '', ...lines].join('\n');
}
