import { StyleSheet, View } from 'react-native';

import { formatDayLabel } from '@/data/time/format-time';
import type { FoodData } from '@/food/food-data';
import type { FoodItem } from '@/food/food-items';
import { foodName, minAgeLabel } from '@/food/food-labels';
import type { AllergenState } from '@/food/food-stats';
import { StatusPill } from '@/food/list/status-pill';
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
  const reacted = state.reactions > 0;
  const name = t(`food.allergens.${state.allergen}`);

  return (
    <View
      role="group"
      aria-label={name}
      style={[styles.row, { minHeight: minTouch, gap: space.sm, paddingVertical: space.sm }]}
    >
      <View style={styles.texts}>
        <AppText variant="bodyBold">{name}</AppText>
        <AppText variant="caption" color={reacted ? colors.danger : colors.textMuted}>
          {state.introduced ? howItWent(state, t) : howToStart(suitable, later, t)}
        </AppText>
      </View>
      {state.introduced && (
        <Icon name={reacted ? 'warning' : 'check'} color={reacted ? colors.danger : done.on} />
      )}
      {!state.introduced && suitable && (
        <ChunkyButton
          label={t('food.tryIt')}
          background={allergen.base}
          foreground={allergen.on}
          depthColor={allergen.depth}
          onPress={() => openScreen({ pathname: '/food/menu', params: { add: suitable.id } })}
        />
      )}
      {!state.introduced && !suitable && later && <StatusPill status="notYet" compact />}
    </View>
  );
}

/** Since when a baby has had it, and whether it went badly. */
export function howItWent({ firstAt, reactions }: AllergenState, t: Translate): string {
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
