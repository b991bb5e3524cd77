/*
 * Browses the foods by category: rows with counts, and one bottom sheet that they share. Pressing
 * a row puts its category into the sheet's state and opens it, and the sheet then lists the
 * offered foods of that category as chips. Toggles go straight to the parent, whose new `selected`
 * updates both the counts and the chips, so closing the sheet has nothing to confirm.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { FOOD_CATEGORIES, type FoodCategory } from '@/food/catalog';
import type { FoodItem } from '@/food/food-items';
import { useTranslation } from '@/i18n/i18n';
import { BottomSheet } from '@/ui/form/bottom-sheet';
import { useFieldDim, useFieldLocked } from '@/ui/form/field-lock';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Icon } from '@/ui/kit/icon';
import { PressRow } from '@/ui/kit/press-row';
import { RowText } from '@/ui/kit/row-text';
import { WrapRow } from '@/ui/kit/wrap-row';
import { useTheme } from '@/ui/theme/theme-context';

import { FoodChips } from './food-chips';

/**
 * The most the chips may take in the sheet. Longer lists scroll, and the button below them stays
 * outside the scrolling part.
 */
const LIST_HEIGHT = 420;

interface PickerCategoriesProps {
  /** All foods: a hidden one that is chosen still counts. */
  items: readonly FoodItem[];
  /**
   * The foods that may be picked now, chosen ones among them.
   */
  offered: readonly FoodItem[];
  selected: readonly string[];
  onToggle: (id: string) => void;
}

/** A row for each category that has something to choose, and the sheet behind it. */
export function PickerCategories({ items, offered, selected, onToggle }: PickerCategoriesProps) {
  const { t } = useTranslation();
  // The sheet keeps its foods while it slides out.
  const [sheet, setSheet] = useState<{ category: FoodCategory; open: boolean }>({
    category: 'fruit',
    open: false,
  });

  // Changes only `open`. Resetting the category as well would swap the title and the chips while
  // the sheet is still leaving.
  const close = () => setSheet({ ...sheet, open: false });
  const title = t(`food.categories.${sheet.category}`);
  // `offered` also holds chosen foods, so `left` has to leave them out or they would count twice.
  // With five fruits on offer and two of them chosen, the row says 2 chosen and 3 left. Once all
  // five are chosen, `left` is 0 but the row stays, so that they can still be taken out. A
  // category drops out only when both counts are 0.
  const rows = FOOD_CATEGORIES.map((category) => ({
    category,
    chosen: items.filter((item) => item.category === category && selected.includes(item.id)).length,
    left: offered.filter((item) => item.category === category && !selected.includes(item.id)).length,
  })).filter(({ chosen, left }) => chosen + left > 0);

  return (
    <View>
      {rows.map((row) => (
        <CategoryRow
          key={row.category}
          {...row}
          onPress={() => setSheet({ category: row.category, open: true })}
        />
      ))}
      <BottomSheet visible={sheet.open} onClose={close} label={title}>
        <AppText variant="title">{title}</AppText>
        <ScrollView style={styles.list}>
          <WrapRow>
            <FoodChips
              items={offered.filter((item) => item.category === sheet.category)}
              selected={selected}
              onToggle={onToggle}
            />
          </WrapRow>
        </ScrollView>
        <ChunkyButton label={t('picker.done')} onPress={close} />
      </BottomSheet>
    </View>
  );
}

interface CategoryRowProps {
  category: FoodCategory;
  chosen: number;
  /**
   * Offered foods of the category that aren't chosen yet.
   */
  left: number;
  onPress: () => void;
}

/**
 * The badge appears only once something is chosen, while the number left is always drawn. A screen
 * reader hears one of the two as the value: the chosen count if there is one, otherwise the number
 * left.
 */
function CategoryRow({ category, chosen, left, onPress }: CategoryRowProps) {
  const { t } = useTranslation();
  const { colors, radius, space } = useTheme();
  // A locked field disables the press, and `dim` goes into the row's style.
  const locked = useFieldLocked();
  const dim = useFieldDim();
  const { feed } = colors.activity;
  const name = t(`food.categories.${category}`);
  const badge = { paddingHorizontal: space.sm, borderRadius: radius.pill, backgroundColor: feed.base };
  return (
    <PressRow
      role="button"
      aria-label={name}
      aria-valuetext={chosen > 0 ? t('food.menu.selected', { count: chosen }) : String(left)}
      disabled={locked}
      onPress={onPress}
      style={[{ gap: space.sm }, dim]}
    >
      <RowText title={name} />
      {chosen > 0 && (
        <View style={badge}>
          <AppText variant="caption" color={feed.on}>
            {chosen}
          </AppText>
        </View>
      )}
      <AppText variant="caption" muted>
        {left}
      </AppText>
      <Icon name="chevronRight" color={colors.textMuted} />
    </PressRow>
  );
}

const styles = StyleSheet.create({
  list: { flexGrow: 0, maxHeight: LIST_HEIGHT },
});
