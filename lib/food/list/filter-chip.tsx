/*
 * Draws one choice of a radio group as a pill. It keeps no selection of its own: the parent passes
 * `selected` and changes it in answer to `onPress`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

interface FilterChipProps {
  label: string;
  selected: boolean;
  onPress: () => void;
  /**
   * Zero is shown too; leaving it out is what hides the number.
   */
  count?: number;
  /** Drawn small before the label. */
  lead?: ReactNode;
}

export function FilterChip({ label, selected, onPress, count, lead }: FilterChipProps) {
  const { borderWidth, colors, minTouch, radius, space } = useTheme();
  const { feed } = colors.activity;
  // `lead` is tested for truth, so a caller may pass `false` and get the wider left padding of a
  // plain label.
  const pill = {
    minHeight: minTouch - space.sm,
    gap: space.xs,
    paddingLeft: lead ? space.sm : space.md,
    paddingRight: space.md,
    borderWidth,
    borderRadius: radius.pill,
    borderColor: selected ? feed.on : colors.border,
    backgroundColor: selected ? feed.soft : colors.surface,
  };
  // The label and count are read out as one name, such as "Tried, 4", and the lead is hidden from
  // screen readers.
  return (
    <Pressable
      role="radio"
      aria-checked={selected}
      aria-label={count === undefined ? label : `${label}, ${count}`}
      onPress={onPress}
      style={({ pressed }) => [styles.chip, pill, pressed && styles.pressed]}
    >
      {lead && (
        <View aria-hidden style={styles.lead}>
          {lead}
        </View>
      )}
      <AppText variant="label" color={selected ? feed.on : undefined}>
        {label}
      </AppText>
      {count !== undefined && (
        <AppText variant="caption" muted>
          {count}
        </AppText>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  chip: { flexDirection: 'row', alignItems: 'center' },
  lead: { transform: [{ scale: 0.8 }] },
  pressed: { opacity: 0.7 },
});
