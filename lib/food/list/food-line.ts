/*
 * Puts together the caption of a food from translated parts, joined by dots. A food that is still
 * too early begins with its age, any other with its history, and the warnings follow.
 */
import type { FoodItem } from '@/food/food-items';
import { type FoodStats, wasTried } from '@/food/food-stats';
import type { FoodStatus } from '@/food/food-status';
import { type Translate, useTranslation } from '@/i18n/i18n';

/** A food in a few words: how far the baby is with it, and what to mind. */
export function useFoodLine() {
  const { t } = useTranslation();
  return (item: FoodItem, status: FoodStatus, stats: FoodStats | undefined): string => {
    const early = status === 'notYet';
    const parts = early ? [fromAge(item.minMonths, t)] : history(stats, t);
    // `history` reports reactions itself, so this adds them just for early foods.
    if (early && stats?.reactions) parts.push(t('food.line.reaction'));
    // One warning at most: an allergen takes the place of the choking note.
    if (item.allergen) parts.push(t(`food.allergens.${item.allergen}`));
    else if (item.choking && !early) parts.push(t('food.line.choking'));
    if (item.custom) parts.push(t('food.detail.custom'));
    return parts.join(' · ');
  };
}

function fromAge(months: number | null, t: Translate): string {
  if (months === null) return t('food.line.ask');
  // 24 months read as 2 years, but 18 stay 18 months.
  if (months >= 12 && months % 12 === 0) return t('food.line.fromYears', { count: months / 12 });
  return t('food.line.fromMonths', { count: months });
}

function history(stats: FoodStats | undefined, t: Translate): string[] {
  if (!stats || !wasTried(stats)) return [t('food.line.notTried')];
  const { times, reactions, liked, disliked } = stats;
  // A food can count as tried with no meals logged.
  const tried = times > 0 ? t('food.line.times', { count: times }) : t('food.line.triedBefore');
  if (reactions > 0) return [tried, t('food.line.reaction')];
  // A tie says nothing, 0 to 0 included.
  if (liked === disliked) return [tried];
  return [tried, t(liked > disliked ? 'food.line.liked' : 'food.line.disliked')];
}
