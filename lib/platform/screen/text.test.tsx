/*
 * Draws the same style under different font scales and limits, and compares the flattened style
 * that reaches the host text.
 */
import { render, screen } from '@testing-library/react-native';
import { PixelRatio, StyleSheet, type TextProps } from 'react-native';

import { Text } from './text';

test.each<{ it: string; scale: number; text?: TextProps; lineHeight?: number }>([
  { it: 'keeps its line height at the usual size', scale: 1, lineHeight: 30 },
  { it: 'takes the lines of the font once it is larger', scale: 2 },
  { it: 'keeps them where it never grows', scale: 2, text: { allowFontScaling: false }, lineHeight: 30 },
  { it: 'keeps them where it may not grow', scale: 2, text: { maxFontSizeMultiplier: 1 }, lineHeight: 30 },
])('a text $it', async ({ scale, text, lineHeight }) => {
  jest.spyOn(PixelRatio, 'getFontScale').mockReturnValue(scale);
  await render(
    <Text {...text} style={{ fontSize: 24, lineHeight: 30 }}>
      Night
    </Text>,
  );
  // Grown text has its line height overridden with undefined. `toEqual` counts an undefined
  // property as absent, so the row without `lineHeight` expects just that.
  expect(StyleSheet.flatten(screen.getByText('Night').props.style)).toEqual({ fontSize: 24, lineHeight });
});
