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
    margin: space.md,
    padding: space.sm,
    borderRadius: radius.xl,
    backgroundColor: colors.surface,
    boxShadow: shadow,
    // The shadow alone wouldn't set it off from a card of its own colour.
    borderWidth,
    borderColor: colors.border,
  };
  return (
    <View style={styles.place}>
      {/* Between the bar and the tabs there is room for half a line, which nobody could read. */}
      <View style={[styles.ground, { backgroundColor: colors.background }]} />
      <View onLayout={(event) => onHeight(event.nativeEvent.layout.height)} style={look}>
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', bottom: 0, left: 0, right: 0, pointerEvents: 'box-none' },
  ground: { ...StyleSheet.absoluteFill, top: '50%' },
});
