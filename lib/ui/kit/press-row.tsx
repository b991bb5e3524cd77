import { type PressableProps, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { Pressable } from '@/platform/screen/pressable';

import { useTheme } from '../theme/theme-context';

interface PressRowProps extends Omit<PressableProps, 'style'> {
  style?: StyleProp<ViewStyle>;
}

/** A row of a list that takes the press as a whole: high enough for a thumb, and faint under it. */
export function PressRow({ style, ...pressable }: PressRowProps) {
  const { minTouch, space } = useTheme();
  const room = { minHeight: minTouch, gap: space.md };
  return (
    <Pressable {...pressable} style={({ pressed }) => [styles.row, room, style, pressed && styles.pressed]} />
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  pressed: { opacity: 0.6 },
});
