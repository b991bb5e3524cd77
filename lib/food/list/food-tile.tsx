/*
 * Draws a food as a tile with a large glyph, its name and a small status pill in the corner; a
 * press opens the food. The status alone decides the look: a tried food gets the tinted background
 * and coloured name, the others a plain surface and a paler glyph.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import type { FoodItem } from '@/food/food-items';
import { foodName } from '@/food/food-labels';
import type { FoodStatus } from '@/food/food-status';
import { FoodGlyph } from '@/food/glyphs/food-glyph';
import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

import { openFood } from './open-food';
import { StatusPill } from './status-pill';

/** A food gets its full colours once it is tried, as in a collection. */
const OPACITY: Record<FoodStatus, number> = { tried: 1, ok: 0.6, caution: 0.6, notYet: 0.35 };

/** With `memo` for the same reason as `FoodRow`. */
export const FoodTile = memo(function FoodTile({ item, status }: { item: FoodItem; status: FoodStatus }) {
  const { t } = useTranslation();
  const { colors, radius, shadow, space } = useTheme();
  const { feed } = colors.activity;
  const name = foodName(item, t);
  const tried = status === 'tried';
  const look = {
    gap: space.xs,
    paddingHorizontal: space.xs,
    paddingVertical: space.md,
    borderRadius: radius.md,
    backgroundColor: tried ? feed.soft : colors.surface,
    boxShadow: shadow,
  };

  // The pill is hidden from screen readers, so the label names the status in words. The opacity is
  // set around the glyph alone, which keeps the name readable at 0.35.
  return (
    <Pressable
      role="button"
      aria-label={`${name} · ${t(`food.status.${status}`)}`}
      onPress={() => openFood(item.id)}
      style={({ pressed }) => [styles.tile, look, pressed && styles.pressed]}
    >
      <View style={{ opacity: OPACITY[status] }}>
        <FoodGlyph id={item.id} category={item.category} size={48} />
      </View>
      <AppText variant="label" color={tried ? feed.on : undefined} oneLine>
        {name}
      </AppText>
      <View aria-hidden style={styles.corner}>
        <StatusPill status={status} compact />
      </View>
    </Pressable>
  );
});

/**
 * Three tiles take 93% of the width and leave 7% for the gaps between them. The pill is positioned
 * absolutely, so it takes no room from the glyph.
 */
const styles = StyleSheet.create({
  tile: { width: '31%', alignItems: 'center' },
  pressed: { opacity: 0.6 },
  corner: { position: 'absolute', top: 4, right: 4, transform: [{ scale: 0.7 }] },
});
