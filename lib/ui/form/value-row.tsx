import { useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';

import { AppText } from '../kit/app-text';
import { Icon } from '../kit/icon';
import { useTheme } from '../theme/theme-context';
import { useFieldDim, useFieldLocked } from './field-lock';

export const PILL_HEIGHT = 40;

interface ValueRowProps {
  label: string;
  text: string;
  /** The value always stands under the label. */
  stacked?: boolean;
  onPress: () => void;
}

/**
 * A day or a time in a pill beside its label. Where the two don't fit side by side, the pill goes under the label,
 * as wide as the row, and stays there, so that it doesn't jump with every value.
 */
export function ValueRow({ label, text, stacked = false, onPress }: ValueRowProps) {
  const { t } = useTranslation();
  const { colors, minTouch, radius, space } = useTheme();
  const locked = useFieldLocked();
  const dim = useFieldDim();
  const [wrapped, setWrapped] = useState(false);

  function checkWrap({ nativeEvent }: LayoutChangeEvent) {
    if (!stacked && nativeEvent.layout.y > PILL_HEIGHT / 2) setWrapped(true);
  }

  const row = { paddingVertical: (minTouch - PILL_HEIGHT) / 2, columnGap: space.md, rowGap: space.sm };
  const pill = {
    gap: space.xs,
    paddingHorizontal: space.md,
    paddingVertical: space.xs,
    // Round on one line, and on several no rounder than the text allows.
    borderRadius: radius.lg,
    backgroundColor: colors.surfaceMuted,
  };

  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-valuetext={text}
      accessibilityHint={t('picker.change')}
      disabled={locked}
      onPress={onPress}
      style={({ pressed }) => [styles.row, row, pressed && styles.pressed]}
    >
      <View style={[styles.heading, { gap: space.md }]}>
        <Icon name="history" size="lg" color={colors.primary} />
        <AppText variant="bodyBold" style={styles.text}>
          {label}
        </AppText>
      </View>
      <View style={stacked ? styles.under : wrapped ? styles.across : styles.beside} onLayout={checkWrap}>
        <View style={[styles.pill, pill, dim]}>
          <AppText
            variant="bodyBold"
            color={colors.primary}
            numberOfLines={2}
            adjustsFontSizeToFit
            minimumFontScale={0.8}
            style={[styles.text, wrapped && styles.wide]}
          >
            {text}
          </AppText>
          <Icon name="chevronDown" size="sm" color={colors.primary} />
        </View>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  pressed: { opacity: 0.7 },
  heading: { flexDirection: 'row', alignItems: 'center', maxWidth: '100%' },
  text: { flexShrink: 1 },
  wide: { flexGrow: 1 },
  beside: { flexGrow: 1, maxWidth: '100%', alignItems: 'flex-end' },
  under: { width: '100%', alignItems: 'flex-start' },
  across: { width: '100%' },
  pill: { flexDirection: 'row', alignItems: 'center', minHeight: PILL_HEIGHT, maxWidth: '100%' },
});
