/*
 * Puts the warnings of a menu into words. `warningText` picks a translation by the warning's kind
 * and fills in the names of its foods or allergens; harm goes through `harmText`, which words it
 * by its source.
 */
import { foodName, minAgeLabel } from '@/food/food-labels';
import type { HarmSource } from '@/food/harm';
import type { Translate } from '@/i18n/i18n';

import type { MenuWarning } from './review-menu';

/** Why a food, or all that holds an allergen, is to be kept away. */
export function harmText(name: string, source: HarmSource, t: Translate): string {
  return t(source === 'card' ? 'food.warn.onCard' : 'food.warn.previousReaction', { name });
}

export function warningText(warning: MenuWarning, t: Translate): string {
  switch (warning.kind) {
    case 'onlyMilk':
      return t('food.warn.onlyMilk');
    case 'tooYoung': {
      // `reviewMenu` gives this kind only to a food with a known minimum age, so `minMonths` isn't
      // null here.
      const age = minAgeLabel(warning.food.minMonths, t).toLocaleLowerCase();
      return t('food.warn.tooYoung', { name: foodName(warning.food, t), age });
    }
    case 'unknownAge':
      return t('food.warn.unknownAge', { name: foodName(warning.food, t) });
    case 'unknownAllergen':
      return t('food.warn.unknownAllergen', { name: foodName(warning.food, t) });
    case 'previousReaction': {
      const { food, allergen, source } = warning;
      // Harm tied to an allergen names the allergen instead of the food, which is why
      // `harmWarnings` says it only once.
      const name = allergen ? t(`food.allergens.${allergen}`) : foodName(food, t);
      return harmText(name, source, t);
    }
    case 'choking': {
      // Only the first note is told. A food without notes gets the generic text.
      const [note] = warning.food.notes;
      const how = t(note ? `food.notes.${note}` : 'food.warn.chokingGeneric');
      return t('food.warn.choking', { name: foodName(warning.food, t), how });
    }
    case 'severalNew':
      return t('food.warn.severalNew', { count: warning.foods.length });
    case 'severalNewAllergens':
    case 'newAllergen': {
      // Two allergens become one string, such as "Egg, Milk".
      const names = warning.allergens.map((allergen) => t(`food.allergens.${allergen}`)).join(', ');
      // Comes before the choice by kind: when the pediatrician is to be asked, one allergen and
      // several share the same text.
      if (warning.askFirst) return t('food.warn.askFirst', { names });
      return warning.kind === 'newAllergen'
        ? t('food.warn.newAllergen', { name: names })
        : t('food.warn.severalNewAllergens', { names });
    }
  }
}
