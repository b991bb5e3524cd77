import type { ReactNode } from 'react';
import {
  Animated,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';

import { haptics } from '@/platform/screen/haptics';
import { NATIVE_DRIVER } from '@/platform/screen/native-driver';
import { Pressable } from '@/platform/screen/pressable';

import type { ThemeColors } from '../theme/theme';
import { useTheme } from '../theme/theme-context';
import { AppText } from './app-text';
import { PulsingView } from './pulsing-view';
import { useAnimatedValue } from './use-animated-value';
import { useReducedMotion } from './use-reduced-motion';

/**
 * `onColor` is the primary one on a ground of any colour, which could be that of `primary`. `destructive` is the quiet form of
 * a harmful action, `danger` the loud one.
 */
export type ButtonVariant = 'primary' | 'onColor' | 'secondary' | 'destructive' | 'danger';

interface ButtonColors {
  face: string;
  label: string;
  slab: string;
  border?: string;
}

/** With `aria-busy` a bar under the label shows that its work runs. */
interface ChunkyButtonProps extends Pick<
  PressableProps,
  'role' | 'aria-selected' | 'aria-checked' | 'aria-expanded' | 'aria-busy'
> {
  label?: string;
  /** In place of the label; `accessibilityLabel` then says what the button does. */
  children?: ReactNode;
  variant?: ButtonVariant;
  background?: string;
  foreground?: string;
  depthColor?: string;
  borderColor?: string;
  /** Of the face, which is never lower than a thumb needs. */
  height?: number;
  width?: number;
  radius?: number;
  onPress?: () => void;
  onLongPress?: () => void;
  disabled?: boolean;
  /** Can't be pressed either, and keeps its colours: they show a choice. */
  locked?: boolean;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
}

const DOWN = { speed: 40, bounciness: 0, useNativeDriver: NATIVE_DRIVER };
const UP = { friction: 3.5, tension: 160, useNativeDriver: NATIVE_DRIVER };

/** The push button: it stands on a slab and sinks into it, or shrinks under the thumb, as the style has it. */
export function ChunkyButton({
  label,
  children,
  variant = 'primary',
  background,
  foreground,
  depthColor,
  borderColor,
  height = 48,
  width,
  radius,
  onPress,
  onLongPress,
  disabled = false,
  locked = false,
  accessibilityLabel = label,
  style,
  ...accessibility
}: ChunkyButtonProps) {
  const theme = useTheme();
  const { fontScale } = useWindowDimensions();
  const scale = useAnimatedValue(1);
  const shrinks = !useReducedMotion() && theme.motion.pressScale < 1;

  const own = variantColors(theme.colors, variant);
  const wished = {
    face: background ?? own.face,
    label: foreground ?? own.label,
    slab: depthColor ?? own.slab,
    border: borderColor ?? own.border,
  };
  const colors = disabled ? disabledColors(theme.colors, wished) : wished;

  const depth = theme.buttonDepth;
  const shape = {
    minHeight: Math.max(height, theme.minTouch),
    borderRadius: radius ?? theme.radius.md,
  };
  const face = {
    ...shape,
    marginBottom: depth,
    paddingHorizontal: theme.space.md,
    gap: theme.space.sm,
    backgroundColor: colors.face,
    borderWidth: colors.border ? theme.borderWidth : 0,
    borderColor: colors.border,
    boxShadow: theme.shadow,
  };

  // Who asked for large type gets a second line rather than small type; a single word would be broken in two.
  const lines = fontScale > 1 && label?.includes(' ') ? 2 : 1;

  function press() {
    haptics.tap();
    onPress?.();
  }

  function shrink() {
    if (shrinks) Animated.spring(scale, { ...DOWN, toValue: theme.motion.pressScale }).start();
  }

  function grow() {
    Animated.spring(scale, { ...UP, toValue: 1 }).start();
  }

  return (
    <Animated.View style={[{ width, transform: [{ scale }] }, style]}>
      <Pressable
        role="button"
        {...accessibility}
        accessibilityLabel={accessibilityLabel}
        disabled={disabled || locked}
        onPress={press}
        onLongPress={onLongPress}
        onPressIn={shrink}
        onPressOut={grow}
        style={styles.fill}
      >
        {({ pressed }) => (
          <>
            {depth > 0 && <View style={[styles.slab, shape, { top: depth, backgroundColor: colors.slab }]} />}
            <View style={[styles.face, face, pressed && { transform: [{ translateY: depth }] }]}>
              {children ?? (
                <AppText
                  variant="bodyBold"
                  color={colors.label}
                  numberOfLines={lines}
                  adjustsFontSizeToFit
                  minimumFontScale={0.7}
                  style={[styles.label, { fontFamily: theme.fonts.display }]}
                >
                  {label}
                </AppText>
              )}
              {accessibility['aria-busy'] && (
                <PulsingView style={[styles.busy, { backgroundColor: colors.label }]} />
              )}
            </View>
          </>
        )}
      </Pressable>
    </Animated.View>
  );
}

function variantColors(colors: ThemeColors, variant: ButtonVariant): ButtonColors {
  const muted = { face: colors.surfaceMuted, slab: colors.border, border: colors.border };
  const table: Record<ButtonVariant, ButtonColors> = {
    primary: { face: colors.primary, label: colors.onPrimary, slab: colors.primaryDepth },
    onColor: { face: colors.inverse, label: colors.onInverse, slab: colors.primaryDepth },
    secondary: { ...muted, label: colors.text },
    destructive: { ...muted, label: colors.danger },
    danger: { face: colors.danger, label: colors.onPrimary, slab: colors.danger },
  };
  return table[variant];
}

function disabledColors(colors: ThemeColors, { border }: ButtonColors): ButtonColors {
  return {
    face: colors.surfaceMuted,
    label: colors.textMuted,
    slab: colors.border,
    border: border && colors.border,
  };
}

const styles = StyleSheet.create({
  fill: { flexGrow: 1 },
  slab: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  face: { flexGrow: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  label: { flexShrink: 1, textAlign: 'center' },
  busy: { position: 'absolute', bottom: 2, width: 28, height: 4, borderRadius: 2 },
});
