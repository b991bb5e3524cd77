/*
 * Draws a switch whose state belongs entirely to the caller: a press only reports the opposite of
 * `value`, and the knob moves once the new value comes back in.
 */
import { StyleSheet, View } from 'react-native';

import { Pressable } from '@/platform/screen/pressable';

import { useTheme } from '../theme/theme-context';
import { useFieldDim, useFieldLocked } from './field-lock';

const HEIGHT = 32;
const INSET = 3;
/**
 * Widens the touch area beyond the drawing on each side: 32 + 2 * 8 = 48 high.
 */
const REACH = 8;

export interface ToggleProps {
  value: boolean;
  onChange: (value: boolean) => void;
  label?: string;
}

/** An on/off switch. */
export function Toggle({ value, onChange, label }: ToggleProps) {
  const { borderWidth, colors, shadow } = useTheme();
  const locked = useFieldLocked();
  const dim = useFieldDim();

  // The knob has no position of its own; `alignItems` pushes it to one end of the track.
  const track = {
    borderWidth,
    alignItems: value ? 'flex-end' : 'flex-start',
    backgroundColor: value ? colors.primary : colors.surfaceMuted,
    borderColor: value ? colors.primary : colors.border,
  } as const;
  // Border and padding both lie within `HEIGHT`. A border of 2 would leave 32 - 2 * (3 + 2) = 22.
  const size = HEIGHT - 2 * (INSET + borderWidth);
  const knob = {
    width: size,
    height: size,
    borderRadius: size / 2,
    // Without it the knob of a switch that is off can't be seen at night.
    borderWidth: value ? 0 : borderWidth,
    borderColor: colors.textMuted,
    backgroundColor: value ? colors.onPrimary : colors.surface,
    boxShadow: shadow,
  };

  return (
    <Pressable
      role="switch"
      aria-checked={value}
      aria-label={label}
      disabled={locked}
      hitSlop={REACH}
      onPress={() => onChange(!value)}
      style={[styles.track, track, dim]}
    >
      <View style={knob} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  track: { width: 52, height: HEIGHT, borderRadius: HEIGHT / 2, padding: INSET },
});
