/*
 * A padded, rounded box in the theme's colours.
 */
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { useTheme } from '../theme/theme-context';

interface CardProps {
  children?: ReactNode;
  /** A coloured card has no border. */
  background?: string;
  style?: StyleProp<ViewStyle>;
}

export function Card({ children, background, style }: CardProps) {
  const { colors, radius, space, shadow, borderWidth } = useTheme();
  // The border shows only where neither a background nor a theme shadow sets the card off. The
  // caller's `style` is applied after this look and can override it.
  const look = {
    backgroundColor: background ?? colors.surface,
    borderRadius: radius.lg,
    padding: space.lg,
    borderWidth: background || shadow ? 0 : borderWidth,
    borderColor: colors.border,
    boxShadow: shadow,
  };
  return <View style={[look, style]}>{children}</View>;
}
