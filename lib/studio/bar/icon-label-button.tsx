/*
 * Renders a button with an icon and a one-line label that shares a row with others. The colour
 * follows the variant, but a disabled button is muted whatever its variant. With large system text
 * the icon goes, which leaves its room to the label.
 */
import { StyleSheet, useWindowDimensions } from 'react-native';

import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Icon } from '@/ui/kit/icon';
import type { IconName } from '@/ui/kit/icons';
import { LARGE_TEXT } from '@/ui/theme/large-text';
import { useTheme } from '@/ui/theme/theme-context';

interface IconLabelButtonProps {
  icon: IconName;
  label: string;
  /** Where the label alone says too little. */
  accessibilityLabel?: string;
  variant?: 'primary' | 'onColor' | 'secondary';
  /** Its share of the row that it stands in. */
  flex?: number;
  borderColor?: string;
  disabled?: boolean;
  onPress: () => void;
}

export function IconLabelButton({
  icon,
  label,
  variant = 'primary',
  flex = 1,
  ...button
}: IconLabelButtonProps) {
  const { colors, fonts } = useTheme();
  const roomForIcon = useWindowDimensions().fontScale < LARGE_TEXT;
  const own = { primary: colors.onPrimary, onColor: colors.onInverse, secondary: colors.text }[variant];
  const color = button.disabled ? colors.textMuted : own;
  // The label is what a screen reader says unless the caller's accessibilityLabel, spread after
  // it, replaces it. Leave that prop out when it isn't needed, as an explicit undefined would
  // replace the label too.
  return (
    <ChunkyButton accessibilityLabel={label} {...button} variant={variant} style={{ flex }}>
      {roomForIcon && <Icon name={icon} size="sm" color={color} />}
      <AppText variant="bodyBold" color={color} oneLine style={[styles.label, { fontFamily: fonts.display }]}>
        {label}
      </AppText>
    </ChunkyButton>
  );
}

const styles = StyleSheet.create({
  label: { flexShrink: 1 },
});
