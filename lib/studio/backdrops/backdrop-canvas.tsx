/*
 * Gives every backdrop drawing the same frame: an absolutely placed picture of the card's size,
 * filled by a function passed in. That function gets a sheet with the measurements, the theme and
 * the shades, so drawings need no hooks of their own.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Rect } from 'react-native-svg';

import { SharpSvg } from '@/platform/capture/sharp';
import { useTheme } from '@/ui/theme/theme-context';

import type { BackdropProps } from './backdrop-kinds';
import { shadesOf, type Sheet } from './sheet';

export type Draw = (sheet: Sheet) => ReactNode;

export function BackdropCanvas({
  kindColor,
  width,
  height,
  k,
  vivid = false,
  draw,
}: Omit<BackdropProps, 'kind'> & { draw: Draw }) {
  // Has to come before the early return, since React needs the same hooks on every render.
  const theme = useTheme();
  // A card that hasn't been measured yet would need endlessly many details of no size.
  if (!(width > 0 && height > 0 && k > 0)) return null;

  // The theme and the vividness are bound in here, so a drawing can ask for the shades of another
  // kind by its name alone.
  const sheet: Sheet = {
    width,
    height,
    k,
    theme,
    own: shadesOf(theme, kindColor, vivid),
    shadesOf: (kind) => shadesOf(theme, kind, vivid),
  };
  return (
    <View aria-hidden style={[styles.corner, { width, height }]}>
      <SharpSvg width={width} height={height}>
        {draw(sheet)}
      </SharpSvg>
    </View>
  );
}

/**
 * The percentages refer to the picture around it, so it needs no sheet.
 */
export function Ground({ color }: { color: string }) {
  return <Rect width="100%" height="100%" fill={color} />;
}

const styles = StyleSheet.create({
  corner: { position: 'absolute', top: 0, left: 0 },
});
