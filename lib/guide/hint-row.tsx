/*
 * Draws a tinted row with two touch targets side by side: a wide one with icon, caption and
 * children that calls `onPress`, and a small close button that calls `onDismiss`. They are
 * siblings and not nested, so closing the hint doesn't also open what it leads to. The row keeps
 * no state; whoever renders it has to take it away after a dismissal.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { spokenName } from '@/platform/screen/shown-name';
import { AppText } from '@/ui/kit/app-text';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { IconButton } from '@/ui/kit/icon-button';
import { IconColumn } from '@/ui/kit/icon-column';
import type { IconName } from '@/ui/kit/icons';
import { PressRow } from '@/ui/kit/press-row';
import type { ActivityPalette } from '@/ui/theme/theme';
import { useTheme } from '@/ui/theme/theme-context';

/**
 * Passed as `hitSlop`, so that a finger may land this far outside the close icon, whose own size
 * is just `iconSize.md`.
 */
const CLOSE_REACH = 12;

interface HintRowProps {
  icon: IconName;
  palette: ActivityPalette;
  caption: string;
  /** What stands under the caption. */
  children: ReactNode;
  /** For screen readers. */
  label: string;
  hint: string;
  dismissLabel: string;
  onPress: () => void;
  onDismiss: () => void;
}

/** A word in passing on the home tab: it leads somewhere, or is waved away. */
export function HintRow({
  icon,
  palette,
  caption,
  children,
  label,
  hint,
  dismissLabel,
  onPress,
  onDismiss,
}: HintRowProps) {
  const { iconSize, radius, space } = useTheme();
  // Only the sides are padded here. The height comes from the padding inside the pressable part,
  // so its top and bottom edges react to a touch too.
  const look = {
    gap: space.md,
    paddingHorizontal: space.md,
    borderRadius: radius.lg,
    backgroundColor: palette.soft,
  };
  return (
    <View style={[styles.row, look]}>
      <PressRow
        role="button"
        {...spokenName(label, hint)}
        onPress={onPress}
        style={[styles.fill, { paddingVertical: space.sm }]}
      >
        <IconColumn>
          <IconBubble name={icon} palette={palette} size="sm" onColor />
        </IconColumn>
        <View style={styles.fill}>
          <AppText variant="caption" color={palette.onMuted} oneLine>
            {caption}
          </AppText>
          {children}
        </View>
      </PressRow>
      <IconButton
        icon="close"
        iconSize="md"
        label={dismissLabel}
        size={iconSize.md}
        color={palette.onMuted}
        hitSlop={CLOSE_REACH}
        onPress={onDismiss}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  fill: { flex: 1 },
});
