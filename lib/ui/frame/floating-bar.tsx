import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTheme } from '../theme/theme-context';

interface FloatingBarProps {
  onHeight: (height: number) => void;
  children: ReactNode;
}

/** What a tab always has at hand. It floats over the end of what scrolls, where the thumb is. */
export function FloatingBar({ onHeight, children }: FloatingBarProps) {
  const { colors, borderWidth, radius, shadow, space } = useTheme();
  const look = {
    left: space.md,
    right: space.md,
    bottom: space.md,
    padding: space.sm,
    borderRadius: radius.xl,
    backgroundColor: colors.surface,
    boxShadow: shadow,
    // The shadow alone wouldn't set it off from a card of its own colour.
    borderWidth,
    borderColor: colors.border,
  };
  return (
    <View onLayout={(event) => onHeight(event.nativeEvent.layout.height)} style={[styles.bar, look]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { position: 'absolute' },
});
