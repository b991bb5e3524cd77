/*
 * Shows one day of the meal plan as a card, and each of its meals as a row. The caller builds the
 * rows and passes them in as children, and decides which day is today and which meal can be given.
 * Adding and editing both lead to the same screen, which gets a day for a new meal and an id for
 * an existing one. Nothing is written to the diary from here.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useData } from '@/data/diary/data-context';
import type { MealPlan } from '@/data/records/meal-plans';
import { parseDay } from '@/data/time/calendar-day';
import { asHeading, calendarText } from '@/data/time/calendar-text';
import type { FoodItem } from '@/food/food-items';
import { foodName } from '@/food/food-labels';
import type { Harm } from '@/food/harm';
import { HarmLines } from '@/food/meal/harm-lines';
import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Icon } from '@/ui/kit/icon';
import { IconButton } from '@/ui/kit/icon-button';
import { openScreen } from '@/ui/kit/open-screen';
import { useTheme } from '@/ui/theme/theme-context';

const TODAY_BORDER = 2;

interface PlanDayProps {
  /**
   * In the form `parseDay` reads, and handed on unchanged to the screen that adds a meal.
   */
  day: string;
  isToday: boolean;
  /** Its meals. */
  children: ReactNode[];
}

export function PlanDay({ day, isToday, children }: PlanDayProps) {
  const { t, language } = useTranslation();
  const { colors, minTouch, space } = useTheme();
  const { readOnly } = useData();
  const { feed } = colors.activity;
  // Needed for today as well: the heading then says so in a word, but the label of the add button
  // still names the date.
  const date = asHeading(calendarText(parseDay(day), 'weekdayAndShortMonth', language), language);

  // Today's card alone has a border. The note that nothing is planned hangs on the number of
  // children, so a day without meals has to pass an empty array.
  return (
    <Card style={[{ padding: space.md }, isToday && { borderWidth: TODAY_BORDER, borderColor: feed.depth }]}>
      <View style={[styles.row, { gap: space.sm }]}>
        <View style={styles.fill}>
          <AppText role="heading" variant="bodyBold">
            {isToday ? t('time.today') : date}
          </AppText>
          {children.length === 0 && (
            <AppText variant="caption" muted>
              {t('plan.nothing')}
            </AppText>
          )}
        </View>
        {!readOnly && (
          <IconButton
            icon="plus"
            iconSize="md"
            label={t('plan.addTo', { day: date })}
            size={minTouch - space.sm}
            hitSlop={space.xs}
            color={feed.on}
            background={feed.soft}
            onPress={() => openScreen({ pathname: '/food/plan-edit', params: { day } })}
          />
        )}
      </View>
      {children}
    </Card>
  );
}

interface PlanRowProps {
  plan: MealPlan;
  /**
   * The foods of the plan, already looked up by the caller. The row does not read the ids in
   * `plan.foods` itself, so what is missing here is neither named nor checked for harm.
   */
  foods: readonly FoodItem[];
  /** What has hurt the child. */
  harm: Harm;
  /** Only for a meal that can be given. */
  onGive?: () => void;
}

/**
 * A plan with an `entryId` counts as given: it shows the check mark and loses the lines about
 * harm, which matter only before the meal. The button to give it hangs on `onGive` alone, so the
 * caller has to leave that out for a given meal, or both would show.
 */
export function PlanRow({ plan, foods, harm, onGive }: PlanRowProps) {
  const { t } = useTranslation();
  const { colors, minTouch, space } = useTheme();
  const { feed } = colors.activity;
  const { done } = colors.meaning;
  const meal = t(`solids.meals.${plan.meal}`);
  // Serves twice, as the visible text and as the value a screen reader gets beside the name of the
  // meal.
  const names = foods.map((item) => foodName(item, t)).join(', ');

  return (
    <View role="group" aria-label={meal} style={{ gap: space.xs, marginTop: space.sm }}>
      <View style={[styles.row, { gap: space.sm }]}>
        <Pressable
          role="button"
          aria-label={meal}
          aria-valuetext={names}
          onPress={() => openScreen({ pathname: '/food/plan-edit', params: { id: plan.id } })}
          style={({ pressed }) => [styles.meal, { minHeight: minTouch }, pressed && styles.pressed]}
        >
          <AppText variant="caption" color={feed.onMuted}>
            {meal}
          </AppText>
          <AppText>{names}</AppText>
        </Pressable>
        {plan.entryId && (
          <View style={[styles.row, { gap: space.xs }]}>
            <Icon name="check" size="sm" color={done.on} />
            <AppText variant="caption" color={done.on}>
              {t('plan.done')}
            </AppText>
          </View>
        )}
        {onGive && (
          <ChunkyButton
            label={t('plan.give')}
            background={feed.base}
            foreground={feed.on}
            depthColor={feed.depth}
            onPress={onGive}
          />
        )}
      </View>
      {!plan.entryId && <HarmLines foods={foods} harm={harm} />}
    </View>
  );
}

/**
 * `fill` and `meal` take the free width of their row, which keeps the buttons and the check mark
 * at its end.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  fill: { flex: 1 },
  meal: { flex: 1, justifyContent: 'center' },
  pressed: { opacity: 0.6 },
});
