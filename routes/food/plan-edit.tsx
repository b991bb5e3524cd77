/*
 * Opens the form for a planned meal, either a stored one by its id or a blank one for the day and
 * meal in the route.
 */
import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';

import { useBaby } from '@/data/diary/data-context';
import { useLiveQuery } from '@/data/diary/live-query';
import { MEALS } from '@/data/entry/entry';
import { getMealPlan } from '@/data/records/meal-plans';
import { toDay } from '@/data/time/calendar-day';
import { PlanForm } from '@/food/plan/plan-form';
import { realDay } from '@/food/plan/week';
import { CloseMissing } from '@/ui/frame/close-missing';
import { useBelongsTo } from '@/ui/frame/screen-profile';

export default function PlanEditScreen() {
  const { id, day, meal } = useLocalSearchParams<{ id?: string; day?: string; meal?: string }>();
  const baby = useBaby();
  // Kept from the first render, so a blank plan's day doesn't shift when midnight passes with the
  // form open.
  const [today] = useState(() => toDay(new Date()));
  const plan = useLiveQuery(async (db) => (id ? getMealPlan(db, id) : null), [id]);
  const ready = useBelongsTo(plan?.babyId);
  if (!ready || plan === undefined) return null;
  if (!id) {
    // Route values are checked first: a day that isn't real becomes today, and an unknown or
    // absent meal becomes `lunch`.
    const blank = {
      day: realDay(day) ?? today,
      meal: MEALS.find((known) => known === meal) ?? 'lunch',
      foods: [],
    };
    return <PlanForm baby={baby} initial={blank} />;
  }
  return plan ? <PlanForm key={id} baby={baby} initial={plan} /> : <CloseMissing />;
}
