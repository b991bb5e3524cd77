import { StyleSheet, View } from 'react-native';

import { answerOnce } from '@/platform/screen/double-press';
import { Pressable } from '@/platform/screen/pressable';

import { AppText } from '../kit/app-text';
import type { IconName } from '../kit/icons';
import { LineIcon } from '../kit/line-icon';
import type { ActivityPalette } from '../theme/theme';
import { useTheme } from '../theme/theme-context';
import { withOpacity } from '../theme/with-opacity';
import { useFieldDim, useFieldLocked } from './field-lock';

const LEAST_HEIGHT = 40;

interface ChipProps {
  label: string;
  /** None for what can't be chosen, only pressed. */
  selected?: boolean;
  onPress: () => void;
  /** A dot of this colour before the label. */
  swatch?: string;
  icon?: IconName;
  /** Colours that hold whether it is selected or not. */
  tone?: Pick<ActivityPalette, 'soft' | 'on'>;
}

export function Chip({ label, selected, onPress, swatch, icon, tone }: ChipProps) {
  const { borderWidth, colors, minTouch, motion, radius, space } = useTheme();
  const locked = useFieldLocked();
  const dim = useFieldDim();

  const plain = selected
    ? { background: colors.surfaceMuted, border: colors.primary, on: colors.text }
    : { background: colors.surface, border: colors.border, on: colors.textMuted };
  const { background, border, on } = tone ? { background: tone.soft, border: tone.on, on: tone.on } : plain;
  // Without it a black dot is lost at night.
  const ring = withOpacity(colors.textMuted, 0.5);
  const pill = {
    minHeight: Math.max(LEAST_HEIGHT, minTouch - 12),
    gap: space.xs,
    paddingHorizontal: space.md,
    paddingVertical: space.xs,
    borderWidth,
    // Round on one line, and on several no rounder than the text allows.
    borderRadius: radius.lg,
    borderColor: border,
    backgroundColor: background,
  };

  return (
    <Pressable
      role="button"
      aria-selected={selected}
      aria-label={label}
      disabled={locked}
      onPress={() => answerOnce(onPress)}
      style={({ pressed }) => [
        styles.pill,
        pill,
        !selected && dim,
        pressed && { opacity: 0.85, transform: [{ scale: motion.pressScale }] },
      ]}
    >
      {swatch && <View style={[styles.swatch, { backgroundColor: swatch, borderColor: ring }]} />}
      <AppText variant="label" color={on} style={styles.label}>
        {label}
      </AppText>
      {icon && <LineIcon name={icon} size="sm" variant="label" color={on} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  pill: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', maxWidth: '100%' },
  swatch: { width: 14, height: 14, borderRadius: 7, borderWidth: 1 },
  // Without the font's own margins, and a little lower, the letters stand in the middle of the pill.
  label: { flexShrink: 1, minWidth: 0, includeFontPadding: false, top: 1 },
});
