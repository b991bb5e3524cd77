import type { FoodItem } from '@/food/food-items';
import { foodName, minAgeLabel } from '@/food/food-labels';
import type { Translate } from '@/i18n/i18n';

import type { MenuWarning } from './review-menu';

export function warningText(warning: MenuWarning, t: Translate): string {
  switch (warning.kind) {
    case 'onlyMilk':
      return t('food.warn.onlyMilk');
    case 'tooYoung': {
      const age = minAgeLabel(warning.food.minMonths, t).toLocaleLowerCase();
      return t('food.warn.tooYoung', { name: foodName(warning.food, t), age });
    }
    case 'unknownAge':
      return t('food.warn.unknownAge', { name: foodName(warning.food, t) });
    case 'previousReaction': {
      const { food, allergen } = warning;
      const name = allergen ? t(`food.allergens.${allergen}`) : foodName(food, t);
      return t('food.warn.previousReaction', { name });
    }
    case 'choking': {
      const [note] = warning.food.notes;
      const how = t(note ? `food.notes.${note}` : 'food.warn.chokingGeneric');
      return t('food.warn.choking', { name: foodName(warning.food, t), how });
    }
    case 'severalNew':
      return t('food.warn.severalNew', { count: warning.foods.length });
    case 'severalNewAllergens':
      return t('food.warn.severalNewAllergens', { names: allergenNames(warning.foods, t) });
    case 'newAllergen':
      return t('food.warn.newAllergen', { name: allergenNames([warning.food], t) });
  }
}

function allergenNames(foods: readonly FoodItem[], t: Translate): string {
  const allergens = new Set(foods.flatMap(({ allergen }) => allergen ?? []));
  return [...allergens].map((allergen) => t(`food.allergens.${allergen}`)).join(', ');
}
