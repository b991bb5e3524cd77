/*
 * Card that counts the different foods a baby has tried against a goal, as a number, a bar and one
 * pill per food group. The total comes ready from the food data, whereas the group counts are
 * worked out here from the foods' stats. Groups appear once at least one food is tried, and the
 * link to the tried foods only when the data can be changed.
 */
import { StyleSheet, View } from 'react-native';

import { useData } from '@/data/diary/data-context';
import { type FoodCategory, VARIETY_GOAL } from '@/food/catalog';
import type { FoodData } from '@/food/food-data';
import { wasTried } from '@/food/food-stats';
import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { BigNumber } from '@/ui/kit/big-number';
import { Card } from '@/ui/kit/card';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { NavRow } from '@/ui/kit/nav-row';
import { ProgressBar } from '@/ui/kit/progress-bar';
import { RowText } from '@/ui/kit/row-text';
import { useHalf } from '@/ui/kit/use-half';
import { WrapRow } from '@/ui/kit/wrap-row';
import { useTheme } from '@/ui/theme/theme-context';

const BAR_HEIGHT = 12;

/** Those that a varied diet is made of. */
const VARIETY_GROUPS: readonly FoodCategory[] = [
  'fruit',
  'vegetable',
  'grain',
  'legume',
  'meat',
  'fish',
  'egg',
  'dairy',
  'nuts',
];

/** How many different foods the baby knows. */
export function VarietyCard({ food: { items, stats, triedCount } }: { food: FoodData }) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const { readOnly } = useData();
  const half = useHalf();
  const { feed } = colors.activity;
  // The pills count from this list, while the big number uses `triedCount`. A tried food of a
  // category outside `VARIETY_GROUPS`, such as 'avoid', is in here but in no pill, so the pills
  // may add up to less than the list holds.
  const tried = items.filter(({ id }) => wasTried(stats.get(id)));

  // The bar is capped at the goal and the number isn't: with a goal of 30 and 34 foods tried, the
  // bar gets 30 of 30 and the number still reads 34.
  return (
    <Card style={{ gap: space.md, padding: space.md }}>
      <View style={[styles.head, { gap: space.md }]}>
        <IconBubble name="trophy" palette={feed} />
        <RowText title={t('food.variety')} style={half} />
        <BigNumber kind="feed" value={String(triedCount)} of={String(VARIETY_GOAL)} />
      </View>
      <ProgressBar
        label={t('food.variety')}
        value={Math.min(triedCount, VARIETY_GOAL)}
        max={VARIETY_GOAL}
        color={feed.onMuted}
        trackColor={colors.surfaceMuted}
        height={BAR_HEIGHT}
      />
      {triedCount > 0 && (
        <View style={{ gap: space.sm }}>
          <AppText variant="caption" muted>
            {t('food.byGroup')}
          </AppText>
          <WrapRow>
            {VARIETY_GROUPS.map((group) => (
              <GroupPill
                key={group}
                group={group}
                count={tried.filter(({ category }) => category === group).length}
              />
            ))}
          </WrapRow>
        </View>
      )}
      {!readOnly && <NavRow icon="check" title={t('food.tried.open')} href="/food/tried" />}
    </Card>
  );
}

/**
 * A group without a tried food stays visible in muted colours, which shows what is still lacking.
 * The pill is one accessible element with its own label, so name and count are read as a phrase.
 */
function GroupPill({ group, count }: { group: FoodCategory; count: number }) {
  const { t } = useTranslation();
  const { colors, radius, space } = useTheme();
  const { on, soft } = count > 0 ? colors.activity.feed : { on: colors.textMuted, soft: colors.surfaceMuted };
  const name = t(`food.categories.${group}`);
  const pill = { paddingHorizontal: space.sm, paddingVertical: space.xs, borderRadius: radius.pill };
  return (
    <View
      accessible
      role="img"
      aria-label={t('food.byGroupItem', { group: name, count })}
      style={[styles.pill, pill, { backgroundColor: soft }]}
    >
      <AppText variant="caption" color={on}>{`${name} ${count}`}</AppText>
    </View>
  );
}

/**
 * The head may wrap, so the number can move below the title when space is short, and a pill never
 * gets wider than its row.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  pill: { maxWidth: '100%' },
});
