/*
 * Draws a food as a row with its glyph, name and caption, a quick button and the status pill.
 * Pressing the wide part opens the food, while the plus button hands the item to `onTried`. Since
 * `memo` compares props by reference, a parent that passes a new `item`, `stats` or `onTried` on
 * each render would undo its effect.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import type { FoodItem } from '@/food/food-items';
import { foodName } from '@/food/food-labels';
import type { FoodStats } from '@/food/food-stats';
import type { FoodStatus } from '@/food/food-status';
import { FoodGlyph } from '@/food/glyphs/food-glyph';
import type { QuickTried } from '@/food/meal/use-quick-tried';
import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import { PressRow } from '@/ui/kit/press-row';
import { useTheme } from '@/ui/theme/theme-context';

import { useFoodLine } from './food-line';
import { openFood } from './open-food';
import { PILL_SIZE, StatusPill } from './status-pill';

/**
 * Added to the touch area on each side of the small plus button, without moving its neighbours.
 */
const QUICK_REACH = 6;

interface FoodRowProps {
  item: FoodItem;
  status: FoodStatus;
  /**
   * Without stats the caption says that the food wasn't tried, unless it is still early and begins
   * with an age.
   */
  stats?: FoodStats;
  /**
   * `null` or absent leaves out the plus button, as for a food that may have done harm.
   */
  onTried?: QuickTried | null;
}

/** The compiler keeps a list only as a whole: without `memo`, each letter of a search would draw every row again. */
export const FoodRow = memo(function FoodRow({ item, status, stats, onTried }: FoodRowProps) {
  const { t } = useTranslation();
  const { colors, motion, space } = useTheme();
  const lineOf = useFoodLine();
  const { feed } = colors.activity;
  const name = foodName(item, t);
  // Used twice, as the visible caption and as the value for screen readers, so both give the same
  // warnings.
  const line = lineOf(item, status, stats);
  // An early food is dimmed and gets no plus button, even where `onTried` is given.
  const early = status === 'notYet';

  // The plus button stands beside the wide pressable, not inside it, so that logging a food
  // doesn't open it as well. The wide part takes the remaining width, which keeps the button and
  // the pill at the end of the row however long the name is.
  return (
    <View style={[styles.row, { gap: space.sm }, early && styles.early]}>
      <PressRow
        role="button"
        aria-label={name}
        aria-valuetext={line}
        onPress={() => openFood(item.id)}
        style={[styles.fill, { gap: space.sm, paddingVertical: space.sm }]}
      >
        <FoodGlyph id={item.id} category={item.category} size={36} />
        <View style={styles.fill}>
          <AppText variant="bodyBold" numberOfLines={2}>
            {name}
          </AppText>
          {/* Never cut: the allergen or the risk of choking stands at its end. */}
          <AppText variant="caption" muted>
            {line}
          </AppText>
        </View>
      </PressRow>
      {onTried && !early && (
        <Pressable
          role="button"
          aria-label={t('food.quick.label', { name })}
          hitSlop={QUICK_REACH}
          onPress={() => onTried(item)}
          style={({ pressed }) => [
            styles.quick,
            { backgroundColor: feed.base },
            pressed && { transform: [{ scale: motion.pressScale }] },
          ]}
        >
          <Icon name="plus" size="sm" color={feed.on} />
        </Pressable>
      )}
      <StatusPill status={status} compact />
    </View>
  );
});

/**
 * `quick` takes its size from the pill next to it, and half of that as radius makes it a circle.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  fill: { flex: 1 },
  early: { opacity: 0.7 },
  quick: {
    width: PILL_SIZE,
    height: PILL_SIZE,
    borderRadius: PILL_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
