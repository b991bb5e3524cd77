/*
 * Renders one suggested feature as a tinted row with two separate touch targets: a wide one that
 * pushes the step's screen, and a close button that only calls `onDismiss`. The group decides the
 * colours through `GROUP_KIND`, the step gives the icon, the texts and the target. The row keeps
 * no state, so whoever renders it must take it away after a dismissal.
 */
import { router } from 'expo-router';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { IconButton } from '@/ui/kit/icon-button';
import { useTheme } from '@/ui/theme/theme-context';

import { type DiscoverGroup, type DiscoverStep, GROUP_KIND } from './discover-groups';

/**
 * The close button is given only the size of its icon, so its touch area is widened by this much
 * on each side: a button 24 wide would answer over 24 + 2 × 12 = 48.
 */
const CLOSE_REACH = 12;

interface DiscoverTipProps {
  group: DiscoverGroup;
  step: DiscoverStep;
  onDismiss: () => void;
}

/** Suggests one feature. */
export function DiscoverTip({ group, step, onDismiss }: DiscoverTipProps) {
  const { t } = useTranslation();
  const { colors, iconSize, minTouch, radius, space } = useTheme();
  // The title is asked to keep to one line only up to a font scale of 1. At 1.3 `oneLine` is
  // false, so enlarged text isn't held to it.
  const { fontScale } = useWindowDimensions();
  const palette = colors.activity[GROUP_KIND[group.id]];
  const title = t(`discover.steps.${step.id}.title`);
  // There is no vertical padding here. The inner pressable has it, together with the minimum
  // height, so that a touch near the upper or lower edge of the row still counts.
  const look = {
    gap: space.md,
    paddingHorizontal: space.md,
    borderRadius: radius.lg,
    backgroundColor: palette.soft,
  };
  return (
    <View style={[styles.row, look]}>
      <Pressable
        role="button"
        aria-label={title}
        accessibilityHint={t('discover.try')}
        onPress={() => router.push(step.href)}
        style={({ pressed }) => [
          styles.row,
          styles.fill,
          { minHeight: minTouch, gap: space.md, paddingVertical: space.sm },
          pressed && styles.pressed,
        ]}
      >
        <IconBubble name={step.icon} palette={palette} size="sm" onColor />
        <View style={styles.fill}>
          <AppText variant="caption" color={palette.onMuted} numberOfLines={1}>
            {t('discover.card.label')}
          </AppText>
          <AppText variant="bodyBold" color={palette.on} oneLine={fontScale <= 1}>
            {`${title} ›`}
          </AppText>
        </View>
      </Pressable>
      <IconButton
        icon="close"
        iconSize="md"
        label={t('discover.dismiss')}
        size={iconSize.md}
        color={palette.onMuted}
        hitSlop={CLOSE_REACH}
        onPress={onDismiss}
      />
    </View>
  );
}

/**
 * `row` lays out both the whole tip and its pressable. `fill` gives the pressable the width that
 * the close button leaves, and the texts the width that the bubble leaves.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  fill: { flex: 1 },
  pressed: { opacity: 0.6 },
});
