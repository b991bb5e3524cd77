/*
 * A sideways row of foods to try now, each with a button that logs it at once. The foods come from
 * `suggestedFoods`, but a press freezes the order shown at that moment, so the tiles don't shift
 * under the finger as the data changes. A tile opens the food's own screen, while its lower part
 * logs the food and then turns into a tick.
 */
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import type { FoodData } from '@/food/food-data';
import type { FoodItem } from '@/food/food-items';
import { foodName } from '@/food/food-labels';
import { FoodGlyph } from '@/food/glyphs/food-glyph';
import { openFood } from '@/food/list/open-food';
import type { QuickTried } from '@/food/meal/use-quick-tried';
import { useTranslation } from '@/i18n/i18n';
import { onForeground } from '@/platform/app/on-foreground';
import { Pressable } from '@/platform/screen/pressable';
import { useScreenFocused } from '@/ui/frame/use-screen-focused';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import { Titled } from '@/ui/kit/titled';
import { useTheme } from '@/ui/theme/theme-context';

import { suggestedFoods } from './suggested-foods';

/** On a narrow phone the third tile peeks in, which tells that the row goes on. */
const TILE_WIDTH = 144;

export function Suggestions({ food, onTried }: { food: FoodData; onTried: QuickTried | null }) {
  const { t } = useTranslation();
  const { space } = useTheme();
  const { items, hold } = useStandingRow(food);
  if (items.length === 0) return null;

  function log(item: FoodItem) {
    // The order must be held before the food is logged: a tried food is no longer suggested, and
    // its tile would vanish from the row.
    hold();
    onTried?.(item);
  }

  return (
    <View role="group" aria-label={t('food.suggest.title')}>
      <Titled title={t('food.suggest.title')}>
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          // The cards cast a shadow on what is below.
          style={{ marginHorizontal: -space.md, marginBottom: -space.xl }}
          contentContainerStyle={{ gap: space.sm, paddingHorizontal: space.md, paddingBottom: space.xl }}
        >
          {items.map((item) => (
            <SuggestionTile
              key={item.id}
              item={item}
              tried={food.statusOf(item) === 'tried'}
              newAllergen={item === food.next?.food}
              onTried={onTried && log}
            />
          ))}
        </ScrollView>
      </Titled>
    </View>
  );
}

/**
 * From a press on one until the tab or the app is left, each food keeps its place, also once it is tried, and new ones come at
 * the end: the next press is on its way to one beside it.
 */
function useStandingRow(food: FoodData) {
  // Ids rather than foods are held, and each render looks them up afresh, so a tile shows the
  // food's current data.
  const focused = useScreenFocused();
  const [held, setHeld] = useState<readonly string[]>([]);
  // Leaving the tab lets go of the order during render. The length check is needed, because a new
  // empty array counts as a change and would render without end.
  if (!focused && held.length > 0) setHeld([]);
  // Leaving the app doesn't have to change the tab's focus, so coming back to the foreground
  // clears the order as well. The listener is removed on unmount.
  useEffect(() => {
    const returns = onForeground(() => setHeld([]));
    return () => returns.remove();
  }, []);

  const suggested = suggestedFoods(food);
  // A held food stays while it is still suggested or has been tried. One that was deleted, or is
  // no longer suggested for another reason, drops out. `includes` compares objects, so `byId` has
  // to hold the very ones that are in `food.items`.
  const kept = held.flatMap((id) => {
    const item = food.byId.get(id);
    return item && (suggested.includes(item) || food.statusOf(item) === 'tried') ? item : [];
  });
  // A Set keeps the first place of each food. With a, b, c held and a just tried, the suggestions
  // b, c, d give a, b, c, d. The row can so grow past the limit in `suggestedFoods`.
  const items = [...new Set([...kept, ...suggested])];
  // Each press holds the whole row as now shown, including foods that joined at the end since the
  // last one.
  return { items, hold: () => setHeld(items.map(({ id }) => id)) };
}

interface SuggestionTileProps {
  item: FoodItem;
  tried: boolean;
  newAllergen: boolean;
  /**
   * With null the tile has neither button nor tick and only opens the food.
   */
  onTried: QuickTried | null;
}

function SuggestionTile({ item, tried, newAllergen, onTried }: SuggestionTileProps) {
  const { t } = useTranslation();
  const { colors, minTouch, radius, space } = useTheme();
  const palette = newAllergen ? colors.meaning.allergen : colors.activity.feed;
  const name = foodName(item, t);
  const untried = newAllergen ? 'food.suggest.allergen' : 'food.line.notTried';
  // Tried wins over the allergen caption, so a new allergen that was just logged says so at once.
  const caption = t(tried ? 'food.status.tried' : untried);
  // Shared by the button and by the tick that replaces it, so both have the same minimum height
  // and shape.
  const quick = {
    minHeight: minTouch - space.sm,
    gap: space.xs,
    borderRadius: radius.pill,
    backgroundColor: palette.base,
  };

  return (
    <Card background={palette.soft} style={{ minWidth: TILE_WIDTH, padding: space.sm }}>
      <Pressable
        role="button"
        aria-label={name}
        aria-valuetext={caption}
        onPress={() => openFood(item.id)}
        style={({ pressed }) => [styles.food, { padding: space.sm }, pressed && styles.pressed]}
      >
        <FoodGlyph id={item.id} category={item.category} size={52} />
        <AppText variant="bodyBold" color={palette.on} numberOfLines={1} style={{ marginTop: space.xs }}>
          {name}
        </AppText>
        <AppText variant="caption" color={palette.onMuted}>
          {caption}
        </AppText>
      </Pressable>
      {onTried && tried && (
        <View style={[styles.quick, quick]}>
          <Icon name="check" size="sm" color={palette.on} />
        </View>
      )}
      {onTried && !tried && (
        <Pressable
          role="button"
          aria-label={t('food.quick.label', { name })}
          onPress={() => onTried(item)}
          style={({ pressed }) => [styles.quick, quick, pressed && styles.pressed]}
        >
          <Icon name="plus" size="sm" color={palette.on} />
          <AppText variant="label" color={palette.on}>
            {t('food.quick.today')}
          </AppText>
        </Pressable>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  food: { alignItems: 'center' },
  quick: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
});
