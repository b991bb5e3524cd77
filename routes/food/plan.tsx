/*
 * Shows a week of planned meals, day by day, and lets a due one be given straight from its row.
 * The offset picks the week, the week bounds the live query, and its plans are grouped under their
 * days. Giving a meal writes to the diary, and the toast keeps the function that undoes it.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { useData } from '@/data/diary/data-context';
import { useLiveQuery } from '@/data/diary/live-query';
import { listMealPlans, type MealPlan } from '@/data/records/meal-plans';
import { toDay } from '@/data/time/calendar-day';
import { resolveFoods } from '@/food/food-items';
import { canGive, givePlan } from '@/food/plan/give-plan';
import { PlanDay, PlanRow } from '@/food/plan/plan-day';
import { weekDays } from '@/food/plan/week';
import { WeekHeader } from '@/food/plan/week-header';
import { useFoodData } from '@/food/use-food-data';
import { useTranslation } from '@/i18n/i18n';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { useToast } from '@/ui/frame/toast-context';
import { useNaming } from '@/ui/frame/use-naming';
import { useSavePress } from '@/ui/frame/use-save-press';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { openScreen } from '@/ui/kit/open-screen';
import { SkeletonCards } from '@/ui/kit/skeleton-cards';
import { useMinute } from '@/ui/kit/use-minute';
import { useTheme } from '@/ui/theme/theme-context';

export default function PlanScreen() {
  const { t } = useTranslation();
  const { space } = useTheme();
  const { readOnly, write } = useData();
  const { showToast } = useToast();
  const naming = useNaming();
  const { ready, baby, byId, harm } = useFoodData();
  const press = useSavePress();
  // Renders anew as the minute changes, so today's mark and what can be given move on while the
  // screen stays open.
  const now = new Date(useMinute());
  const [offset, setOffset] = useState(0);

  // On a Wednesday with offset 0, an empty Monday and Tuesday are left out below, while a Monday
  // with meals stays. With any other offset every day of the week is listed.
  const today = toDay(now);
  const week = weekDays(now, offset);
  const [monday] = week;
  // The last day follows from the first, so baby and Monday are enough for the key. Leaving either
  // out would keep the old plans after a switch.
  const plans = useLiveQuery((db) => listMealPlans(db, baby.id, monday, week[6]), [`${baby.id} ${monday}`]);

  const give = async ({ id }: MealPlan) => {
    // Takes the time of the press; `now` from the render may be up to a minute old.
    const undo = await write((db) => givePlan(db, id, { baby, byId, now: new Date() }));
    // Without an undo function nothing is announced. Otherwise the toast's action runs it through
    // `write` as well.
    if (undo) showToast(naming(baby.id, t('plan.given')), () => write(undo));
  };
  // Decides whether a row gets an `onGive` at all: a read-only diary or a plan that `canGive`
  // turns down passes undefined.
  const givable = (plan: MealPlan) => !readOnly && canGive(plan, { baby, byId, now });

  // This week's empty days that are over would only push today down.
  const days = week
    .map((day) => ({ day, meals: plans?.filter((plan) => plan.day === day) ?? [] }))
    .filter(({ day, meals }) => offset !== 0 || day >= today || meals.length > 0);

  // The shopping button passes this week's Monday along, so the list opens for the week on view
  // and not for the current one. The days wait for both the foods and the plans, since each row
  // resolves its foods through `byId`.
  return (
    <ModalScreen
      title={t('plan.title')}
      writes="inline"
      footer={
        <ChunkyButton
          label={t('plan.shopping')}
          onPress={() => openScreen({ pathname: '/food/shopping', params: { from: monday } })}
        />
      }
    >
      <WeekHeader week={week} offset={offset} onChange={setOffset} />
      {ready && plans ? (
        <View style={{ gap: space.md }}>
          {days.map(({ day, meals }) => (
            <PlanDay key={day} day={day} isToday={day === today}>
              {meals.map((plan) => (
                <PlanRow
                  key={plan.id}
                  plan={plan}
                  foods={resolveFoods(plan.foods, byId)}
                  harm={harm}
                  onGive={givable(plan) ? () => press(() => give(plan)) : undefined}
                />
              ))}
            </PlanDay>
          ))}
        </View>
      ) : (
        <SkeletonCards />
      )}
    </ModalScreen>
  );
}
