import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';

import { useData } from '@/data/diary/data-context';
import { useLiveQuery } from '@/data/diary/live-query';
import { MEALS } from '@/data/entry/entry';
import { getMealPlan } from '@/data/records/meal-plans';
import { toDay } from '@/data/time/calendar-day';
import { useOpenedFor } from '@/editor/use-opened-for';
import { PlanForm } from '@/food/plan/plan-form';
import { realDay } from '@/food/plan/week';
import { CloseMissing } from '@/ui/frame/close-missing';

export default function PlanEditScreen() {
  const { id, day, meal } = useLocalSearchParams<{ id?: string; day?: string; meal?: string }>();
  const { babies } = useData();
  const openedFor = useOpenedFor();
  const [today] = useState(() => toDay(new Date()));
  const plan = useLiveQuery(async (db) => (id ? getMealPlan(db, id) : null), [id]);
  if (!openedFor || (id && plan === undefined)) return null;

  const owner = id ? plan?.babyId : openedFor;
  const baby = babies.find((other) => other.id === owner);
  if (!baby) return <CloseMissing />;
  if (!id) {
    const blank = {
      day: realDay(day) ?? today,
      meal: MEALS.find((known) => known === meal) ?? 'lunch',
      foods: [],
    };
    return <PlanForm baby={baby} initial={blank} />;
  }
  return plan && <PlanForm key={id} baby={baby} initial={plan} />;
}
