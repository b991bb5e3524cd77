/*
 * Tells how many foods and allergens were given for the first time in a period, either in one line
 * or in rows with the change. Both cards read the same food data and count with `countNew`, so
 * their numbers agree for the same period. They draw nothing until the data is ready and something
 * has been tried.
 */
import { StyleSheet, View } from 'react-native';

import { useFoodData } from '@/food/use-food-data';
import { useTranslation } from '@/i18n/i18n';
import { Card } from '@/ui/kit/card';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { RowText } from '@/ui/kit/row-text';
import { useTheme } from '@/ui/theme/theme-context';

import { FigureRow } from './figure-row';
import { TitledCard } from './titled-card';
import { changeMark, type Figure } from './trend-texts';
import type { Period, TrendPeriods } from './trends';

interface FirstGiven {
  /**
   * Null counts as not given yet, and so is new in no period.
   */
  firstAt: Date | null;
}

/** What was new on the plate, in a line. */
export function FoodLineCard({ periods: { current } }: { periods: TrendPeriods }) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const { ready, items, stats, allergens, triedCount } = useFoodData();
  if (!ready || triedCount === 0) return null;
  // Goes by the listed foods and not by all stats, which leaves out dishes that were only typed
  // for a meal. A food without stats gives an empty list and drops out.
  const foods = items.flatMap(({ id }) => stats.get(id) ?? []);

  return (
    <Card>
      <View accessible style={[styles.row, { gap: space.md }]}>
        <IconBubble name="food" palette={colors.activity.feed} size="sm" />
        <RowText
          title={t('trends.newFoodsLine', { count: countNew(foods, current) })}
          hint={t('trends.triedLine', {
            tried: t('trends.triedTotal', { count: triedCount }),
            allergens: t('trends.newAllergensLine', { count: countNew(allergens, current) }),
          })}
        />
      </View>
    </Card>
  );
}

/** The same in rows, each against the period before. */
export function FoodRowsCard({ periods }: { periods: TrendPeriods }) {
  const { t } = useTranslation();
  const { ready, items, stats, allergens, triedCount } = useFoodData();
  if (!ready || triedCount === 0) return null;
  const foods = items.flatMap(({ id }) => stats.get(id) ?? []);

  // Three new foods now and one in the period before give the value "3" and a difference of 2 for
  // the mark.
  function figureOf(records: readonly FirstGiven[]): Figure {
    const count = countNew(records, periods.current);
    return {
      value: String(count),
      change: changeMark(count - countNew(records, periods.previous), String, t),
    };
  }

  // The total of tried foods isn't bound to a period, so it has no change to show.
  return (
    <TitledCard section="feed" icon="food" title={t('trends.sections.solids')}>
      <FigureRow label={t('trends.metrics.newFoods')} figure={figureOf(foods)} />
      <FigureRow label={t('trends.metrics.newAllergens')} figure={figureOf(allergens)} />
      <FigureRow
        label={t('trends.metrics.triedTotal')}
        figure={{ value: String(triedCount), change: null }}
      />
    </TitledCard>
  );
}

/**
 * The start belongs to the period and the end doesn't. Where one period ends at the moment the
 * next begins, a food first given right then counts once, in the later one.
 */
function countNew(records: readonly FirstGiven[], { from, to }: Period): number {
  return records.filter(({ firstAt }) => firstAt && firstAt >= from && firstAt < to).length;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
});
