/*
 * Draws one food as a row to tick. It keeps no state: a press hands the parent the food and the
 * opposite of `checked`, and the tick moves when the parent passes the new value back.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';

import { CheckMark, CheckRow } from '@/food/check-row';
import type { FoodItem } from '@/food/food-items';
import { foodName } from '@/food/food-labels';
import { FoodGlyph } from '@/food/glyphs/food-glyph';
import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';

interface TriedRowProps {
  item: FoodItem;
  checked: boolean;
  /**
   * Has to stay the same function between renders. `memo` compares props by identity, so a new one
   * each time would draw the row again.
   */
  onChange: (item: FoodItem, checked: boolean) => void;
}

/** With `memo`, or every tick and every letter of a search would draw all foods again. */
export const TriedRow = memo(function TriedRow({ item, checked, onChange }: TriedRowProps) {
  const { t } = useTranslation();
  const name = foodName(item, t);
  return (
    <CheckRow label={name} checked={checked} onPress={() => onChange(item, !checked)}>
      <FoodGlyph id={item.id} category={item.category} size={36} />
      <AppText variant="bodyBold" numberOfLines={2} style={styles.name}>
        {name}
      </AppText>
      <CheckMark checked={checked} />
    </CheckRow>
  );
});

const styles = StyleSheet.create({
  name: { flex: 1 },
});
