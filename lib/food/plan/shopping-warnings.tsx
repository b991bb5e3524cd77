import type { Baby } from '@/data/records/baby';
import type { MealPlan } from '@/data/records/meal-plans';
import { resolveFoods } from '@/food/food-items';
import { HarmLines } from '@/food/meal/harm-lines';
import { useFoodData } from '@/food/use-food-data';

interface ShoppingWarningsProps {
  baby: Baby;
  plans: readonly MealPlan[];
  /** For one of several children. */
  named: boolean;
}

/** What is on the list for a child whom it has hurt. */
export function ShoppingWarnings({ baby, plans, named }: ShoppingWarningsProps) {
  const { ready, byId, harm } = useFoodData(baby);
  const planned = plans.filter((plan) => plan.babyId === baby.id && !plan.entryId);
  const foods = resolveFoods(
    planned.flatMap((plan) => plan.foods),
    byId,
  );
  if (!ready) return null;
  return <HarmLines foods={foods} harm={harm} name={named ? baby.name : undefined} />;
}
