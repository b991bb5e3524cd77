import type { FoodItem } from '@/food/food-items';
import type { Harm } from '@/food/harm';
import { DangerLine } from '@/food/notice-line';
import { useTranslation } from '@/i18n/i18n';

import { harmWarnings } from './review-menu';
import { warningText } from './warning-text';

interface HarmLinesProps {
  foods: readonly FoodItem[];
  harm: Harm;
  /** Of the child, where there are several. */
  name?: string;
}

/** What of these foods has hurt the child. */
export function HarmLines({ foods, harm, name }: HarmLinesProps) {
  const { t } = useTranslation();
  return harmWarnings(foods, harm).map((warning) => {
    const text = warningText(warning, t);
    return <DangerLine key={warning.food.id}>{name ? `${name} · ${text}` : text}</DangerLine>;
  });
}
