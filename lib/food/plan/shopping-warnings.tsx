import type { Baby } from '@/data/records/baby';
import type { MealPlan } from '@/data/records/meal-plans';
import { resolveFoods } from '@/food/food-items';
import { harmWarnings } from '@/food/meal/review-menu';
import { warningText } from '@/food/meal/warning-text';
import { DangerLine } from '@/food/notice-line';
import { useFoodData } from '@/food/use-food-data';
import { useTranslation } from '@/i18n/i18n';

interface ShoppingWarningsProps {
  baby: Baby;
  plans: readonly MealPlan[];
  /** For one of several children. */
  named: boolean;
}

/** What is on the list for a child whom it has hurt. */
export function ShoppingWarnings({ baby, plans, named }: ShoppingWarningsProps) {
  const { t } = useTranslation();
  const { ready, byId, harm } = useFoodData(baby);
  const planned = plans.filter((plan) => plan.babyId === baby.id && !plan.entryId);
  const foods = resolveFoods(
    planned.flatMap((plan) => plan.foods),
    byId,
  );
  if (!ready) return null;
  return harmWarnings(foods, harm).map((warning) => (
    <DangerLine key={warning.food.id}>
      {named ? `${baby.name} · ${warningText(warning, t)}` : warningText(warning, t)}
    </DangerLine>
  ));
}
