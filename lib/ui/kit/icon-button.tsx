/*
 * Puts an Icon in a circular Pressable. The props picked from Pressable pass straight through,
 * while the style is put together here from the circle, the pressed and disabled states and the
 * caller's own style.
 */
import { type PressableProps, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { Pressable } from '@/platform/screen/pressable';

import { useTheme } from '../theme/theme-context';
import { Icon, type IconProps } from './icon';
import type { IconName } from './icons';

/**
 * Only these props of Pressable are let through. To support another one, add it to this list; the
 * rest parameter then carries it along.
 */
interface IconButtonProps extends Pick<
  PressableProps,
  'aria-expanded' | 'aria-selected' | 'disabled' | 'hitSlop' | 'onPress'
> {
  icon: IconName;
  /**
   * Independent of the circle: a larger button does not enlarge its icon.
   */
  iconSize?: IconProps['size'];
  /** What it does, for screen readers. */
  label?: string;
  /** Across the circle. */
  size: number;
  /**
   * Colour of the icon, the muted text colour of the theme unless given.
   */
  color?: string;
  /**
   * Without it the circle has no fill, and just the icon is visible.
   */
  background?: string;
  style?: StyleProp<ViewStyle>;
}

/** A round button that is nothing but its icon. */
export function IconButton({
  icon,
  iconSize = 'sm',
  label,
  size,
  color,
  background,
  style,
  ...pressable
}: IconButtonProps) {
  const { colors } = useTheme();
  // Half of the size as radius makes the square a circle.
  const circle = { width: size, height: size, borderRadius: size / 2, backgroundColor: background };
  // Later styles win: disabled sets its opacity after pressed, and the caller's style comes last,
  // so it can override the circle and both states.
  return (
    <Pressable
      role="button"
      aria-label={label}
      {...pressable}
      style={({ pressed }) => [
        styles.button,
        circle,
        pressed && styles.pressed,
        pressable.disabled && styles.disabled,
        style,
      ]}
    >
      <Icon name={icon} size={iconSize} color={color ?? colors.textMuted} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
  disabled: { opacity: 0.35 },
});
