/*
 * Draws a food as SVG from a shape, a tint and the theme's surface colour. The look is either
 * given or found by foodLook from id and category.
 */
import { Path, Svg } from 'react-native-svg';

import { useGlyphPen } from '@/editor/use-glyph-pen';
import type { FoodCategory } from '@/food/catalog';
import { useTheme } from '@/ui/theme/theme-context';

import { foodLook, type FoodLook } from './food-look';
import { FOOD_SHAPES } from './food-shapes';
import { FOOD_TINTS } from './food-tints';
import type { Paint } from './glyph-parts';

const LEAST_STROKE = 2.4;

type FoodGlyphProps = { size?: number } & ({ id: string; category: FoodCategory } | { look: FoodLook });

/** The drawing of a food. Screen readers pass over it: it always stands beside the food's name. */
export function FoodGlyph({ size = 32, ...food }: FoodGlyphProps) {
  const { colors } = useTheme();
  const pen = useGlyphPen(size, LEAST_STROKE);
  const { shape, tint } = 'look' in food ? food.look : foodLook(food.id, food.category);
  // Parts name their paints. With the red tint, "fill" becomes #F7B9B3; a paint that is no name
  // here, such as a colour code, is used as it stands.
  const named: Partial<Record<Paint, string>> = { ...FOOD_TINTS[tint], surface: colors.surface };
  return (
    <Svg {...pen}>
      {FOOD_SHAPES[shape].map(({ path, fill, line, weight }, index) => (
        <Path
          key={index}
          d={path}
          fill={named[fill] ?? fill}
          stroke={named[line] ?? line}
          strokeWidth={weight * pen.strokeWidth}
        />
      ))}
    </Svg>
  );
}
