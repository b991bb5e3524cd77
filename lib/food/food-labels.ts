import { foldText } from '@/data/values/fold-text';
import type { Translate } from '@/i18n/i18n';

import type { FoodItem } from './food-items';

type Named = Pick<FoodItem, 'nameKey' | 'customName'>;

export function foodName({ customName, nameKey }: Named, t: Translate): string {
  return customName ?? (nameKey ? t(nameKey) : '');
}

/** Every name matches an empty search. */
export function matchesSearch(item: Named, search: string, t: Translate): boolean {
  const wanted = foldText(search.trim());
  return wanted === '' || foldText(foodName(item, t)).includes(wanted);
}

export function minAgeLabel(months: number | null, t: Translate): string {
  if (months === null) return t('food.unknownAge');
  if (months >= 24 && months % 12 === 0) return t('food.fromYears', { count: months / 12 });
  return t('food.fromAge', { count: months });
}
