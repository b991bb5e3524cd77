/*
 * Merges five groups of drawings into one table. A name found in two groups would take the later
 * drawing.
 */
import { ANIMAL_SHAPES } from './animal-shapes';
import { FRUIT_SHAPES } from './fruit-shapes';
import { GRAIN_SHAPES } from './grain-shapes';
import { PANTRY_SHAPES } from './pantry-shapes';
import { VEGETABLE_SHAPES } from './vegetable-shapes';

export const FOOD_SHAPES = {
  ...FRUIT_SHAPES,
  ...VEGETABLE_SHAPES,
  ...GRAIN_SHAPES,
  ...ANIMAL_SHAPES,
  ...PANTRY_SHAPES,
};

export type FoodShape = keyof typeof FOOD_SHAPES;
