/*
 * Draws each food shape at two sizes with its name below. The looks are worked out once, when the
 * module loads, by matching every shape against the foods of the catalogue.
 */
import { StyleSheet, View } from 'react-native';

import { CATALOG } from '@/food/catalog';
import { FoodGlyph } from '@/food/glyphs/food-glyph';
import { foodLook, type FoodLook } from '@/food/glyphs/food-look';
import { FOOD_SHAPES, type FoodShape } from '@/food/glyphs/food-shapes';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { useTheme } from '@/ui/theme/theme-context';

import { Samples } from './samples';

/**
 * Kept in catalogue order, and that order matters: `find` stops at the first match, so moving a
 * food in `CATALOG` can change a tint. A shape that no food uses is still listed, in red.
 */
const USED = CATALOG.map((food) => foodLook(food.key, food.category));

/** Every shape, in the tint of the first food that has it. */
const LOOKS = (Object.keys(FOOD_SHAPES) as FoodShape[]).map(
  (shape): FoodLook => USED.find((look) => look.shape === shape) ?? { shape, tint: 'red' },
);

export function FoodsPage() {
  const { space } = useTheme();
  return (
    <Samples>
      <Card style={[styles.grid, { gap: space.xs }]}>
        {LOOKS.map((look) => (
          <View key={look.shape}>
            <View style={styles.sizes}>
              <FoodGlyph look={look} size={56} />
              <FoodGlyph look={look} size={36} />
            </View>
            <AppText variant="caption">{look.shape}</AppText>
          </View>
        ))}
      </Card>
    </Samples>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  sizes: { flexDirection: 'row', alignItems: 'flex-end' },
});
