/*
 * Rows that lead from the food tab to other screens, two of them with a live figure as their hint.
 */
import { useLiveQuery } from '@/data/diary/live-query';
import { listMealPlans } from '@/data/records/meal-plans';
import type { FoodData } from '@/food/food-data';
import { useTranslation } from '@/i18n/i18n';
import { ColorRow } from '@/ui/kit/color-row';

export function AllergensCard({ food: { allergens, introduced } }: { food: FoodData }) {
  const { t } = useTranslation();
  const hint = t('food.allergensIntro', { done: introduced.size, total: allergens.length });
  return (
    <ColorRow
      kind="health"
      icon="shield"
      title={t('food.allergensTitle')}
      hint={hint}
      href="/food/allergens"
    />
  );
}

export function PlanCard({ babyId, today }: { babyId: string; today: string }) {
  const { t } = useTranslation();
  // The same day as start and end asks for that day alone. Both values are dependencies, so the
  // query follows a change of child or of date.
  const plans = useLiveQuery((db) => listMealPlans(db, babyId, today, today), [babyId, today]);
  // While the query has no result yet, `plans` is undefined and so is the hint; an empty list is
  // an answer, and says that nothing is planned.
  const hint =
    plans && (plans.length > 0 ? t('plan.todayCount', { count: plans.length }) : t('plan.todayNone'));
  return <ColorRow kind="routine" icon="checklist" title={t('plan.title')} hint={hint} href="/food/plan" />;
}

export function StashCard() {
  const { t } = useTranslation();
  return <ColorRow kind="pump" icon="pump" title={t('stash.title')} hint={t('stash.hint')} href="/stash" />;
}
