import { StyleSheet, View } from 'react-native';

import { formatDayLabel } from '@/data/time/format-time';
import type { FoodData } from '@/food/food-data';
import type { FoodItem } from '@/food/food-items';
import { foodName, minAgeLabel } from '@/food/food-labels';
import type { AllergenState } from '@/food/food-stats';
import { StatusPill } from '@/food/list/status-pill';
import { harmText } from '@/food/meal/warning-text';
import { type Translate, useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Icon } from '@/ui/kit/icon';
import { openScreen } from '@/ui/kit/open-screen';
import { useTheme } from '@/ui/theme/theme-context';

/** How an allergen went, or the food to introduce it with. */
export function AllergenRow({ state, food }: { state: AllergenState; food: FoodData }) {
  const { t } = useTranslation();
  const { colors, minTouch, space } = useTheme();
  const { allergen, done } = colors.meaning;

  const carriers = food.items.filter((item) => item.allergen === state.allergen && !item.hidden);
  const suitable = carriers.find((item) => food.statusOf(item) !== 'notYet');
  const [later] = carriers;
  const source = food.harm.allergens.get(state.allergen);
  const name = t(`food.allergens.${state.allergen}`);
  // What caused a reaction may have held it beside another, or stand on no list: then only `harm` knows.
  const onceGiven = state.introduced && (!source || state.reactions > 0);
  // Not without the pediatrician, who may well advise it.
  const mayStart = !state.introduced && !source && !food.harm.askFirst;

  return (
    <View
      role="group"
      aria-label={name}
      style={[styles.row, { minHeight: minTouch, gap: space.sm, paddingVertical: space.sm }]}
    >
      <View style={styles.texts}>
        <AppText variant="bodyBold">{name}</AppText>
        <AppText variant="caption" color={source ? colors.danger : colors.textMuted}>
          {onceGiven && howItWent(state, t)}
          {!onceGiven && source && harmText(name, source, t)}
          {!onceGiven &&
            !source &&
            (mayStart || !suitable ? howToStart(suitable, later, t) : t('food.line.ask'))}
        </AppText>
      </View>
      {(state.introduced || source) && (
        <Icon name={source ? 'warning' : 'check'} color={source ? colors.danger : done.on} />
      )}
      {mayStart && suitable && (
        <ChunkyButton
          label={t('food.tryIt')}
          background={allergen.base}
          foreground={allergen.on}
          depthColor={allergen.depth}
          onPress={() => openScreen({ pathname: '/food/menu', params: { add: suitable.id } })}
        />
      )}
      {!state.introduced && !source && !suitable && later && <StatusPill status="notYet" compact />}
    </View>
  );
}

/** Since when a baby has had it, and whether it went badly. */
function howItWent({ firstAt, reactions }: AllergenState, t: Translate): string {
  const since = firstAt
    ? t('food.allergenIntroduced', { date: formatDayLabel(firstAt) })
    : t('food.detail.triedBefore');
  return reactions > 0 ? `${since} · ${t('food.allergenReactions', { count: reactions })}` : since;
}

function howToStart(suitable: FoodItem | undefined, later: FoodItem | undefined, t: Translate): string {
  if (suitable) return t('food.next.withFood', { food: foodName(suitable, t) });
  return later ? minAgeLabel(later.minMonths, t) : t('food.allergenNoFood');
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
});
