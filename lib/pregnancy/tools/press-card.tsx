/*
 * Wraps a themed card in a pressable that shrinks while it is held and is disabled while
 * `useFieldLocked` says so. Props that the function doesn't name are spread first, so the role,
 * shown name, lock and press style set after them win.
 */
import type { ReactNode } from 'react';
import { type PressableProps, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { Pressable } from '@/platform/screen/pressable';
import { shownName } from '@/platform/screen/shown-name';
import { useFieldLocked } from '@/ui/form/field-lock';
import { Card } from '@/ui/kit/card';
import { useTheme } from '@/ui/theme/theme-context';

/**
 * A card that acts as a checkbox or radio passes its own role and checked state. Without a role it
 * is a button.
 */
interface PressCardProps extends Pick<PressableProps, 'role' | 'aria-checked'> {
  label: string;
  /** As the card shows it, below the label. */
  hint?: string;
  onPress: () => void;
  background?: string;
  /** Of the card. */
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A card across all the room it has, that gives way under the thumb. */
export function PressCard({
  label,
  hint,
  role = 'button',
  background,
  style,
  children,
  ...pressable
}: PressCardProps) {
  const { minTouch, motion, space } = useTheme();
  // The lock comes from a hook and not from a prop, so a caller can't forget to pass it on.
  const locked = useFieldLocked();
  return (
    <Pressable
      {...pressable}
      role={role}
      {...shownName(label, hint)}
      disabled={locked}
      style={({ pressed }) => [styles.wide, pressed && { transform: [{ scale: motion.pressScale }] }]}
    >
      <Card
        background={background}
        style={[styles.high, { minHeight: minTouch, padding: space.md, gap: space.sm }, style]}
      >
        {children}
      </Card>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  wide: { width: '100%' },
  high: { flexGrow: 1 },
});
