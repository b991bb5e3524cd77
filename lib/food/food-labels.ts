import { foldText } from '@/data/values/fold-text';
import type { Translate } from '@/i18n/i18n';

import type { FoodItem } from './food-items';
import { foodNamed } from './names/food-named';
import { isSameName, isSameWord, wordsOf } from './names/same-name';

type Named = Pick<FoodItem, 'nameKey' | 'customName'>;
type Searched = Named & Pick<FoodItem, 'id'>;

export function foodName({ customName, nameKey }: Named, t: Translate): string {
  return customName ?? (nameKey ? t(nameKey) : '');
}

/** Every name matches an empty search. */
export function matchesSearch(item: Searched, search: string, t: Translate): boolean {
  const wanted = foldText(search.trim());
  const name = foodName(item, t);
  if (foldText(name).includes(wanted) || foodNamed(wanted) === item.id) return true;
  // In the singular or the plural.
  const words = wordsOf(name);
  return wordsOf(wanted).every((word) => words.some((other) => isSameWord(word, other)));
}

/** Whether the food is what goes by this name, and not only something like it. */
export function isCalled(item: Searched, name: string, t: Translate): boolean {
  return foodNamed(name) === item.id || isSameName(wordsOf(name), wordsOf(foodName(item, t)));
}

export function minAgeLabel(months: number | null, t: Translate): string {
  if (months === null) return t('food.unknownAge');
  if (months >= 24 && months % 12 === 0) return t('food.fromYears', { count: months / 12 });
  return t('food.fromAge', { count: months });
}
