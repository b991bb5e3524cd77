/*
 * Draws an icon in the middle of a filled circle. The diameter decides the rounding and the size
 * of the icon, and the theme decides whether the circle is pale or in the palette's full colour.
 */
import { StyleSheet, View } from 'react-native';

import type { ActivityPalette, Theme } from '../theme/theme';
import { useTheme } from '../theme/theme-context';
import { Icon } from './icon';
import type { IconName } from './icons';

interface IconBubbleProps {
  name: IconName;
  palette: ActivityPalette;
  /**
   * Either a named size of the theme or a diameter as a number.
   */
  size?: keyof Theme['bubbleSize'] | number;
  /** It stands on a card of the palette's own colour. */
  onColor?: boolean;
}

export function IconBubble({ name, palette, size = 'md', onColor = false }: IconBubbleProps) {
  const { bubbleSize, iconBubbles, colors } = useTheme();
  const diameter = typeof size === 'number' ? size : bubbleSize[size];
  // On a card in the palette's colour, as in ColorRow, the pale circle takes the surface colour;
  // elsewhere it is the soft shade of the palette.
  const pale = onColor ? colors.surface : palette.soft;
  // When the theme turns iconBubbles off, the circle takes the base colour and onColor has no
  // effect. On a card of that same colour the circle then merges with it and just the icon is
  // seen, but the space stays the same.
  const circle = {
    width: diameter,
    height: diameter,
    borderRadius: diameter / 2,
    backgroundColor: iconBubbles ? pale : palette.base,
  };
  // The icon takes half of the diameter, rounded to a whole number: 45 gives 23.
  return (
    <View style={[styles.bubble, circle]}>
      <Icon name={name} size={Math.round(diameter / 2)} color={palette.on} />
    </View>
  );
}

const styles = StyleSheet.create({
  bubble: { alignItems: 'center', justifyContent: 'center' },
});
