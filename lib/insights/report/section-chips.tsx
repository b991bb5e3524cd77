/*
 * Draws a chip for each section of a report, filled when the section is included and dashed when
 * it is left out. What is excluded and the `toggle` that changes it come in as props, so the chips
 * keep no state of their own.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import type { IconName } from '@/ui/kit/icons';
import { WrapRow } from '@/ui/kit/wrap-row';
import { useTheme } from '@/ui/theme/theme-context';

import type { ExcludedSections } from './use-excluded-sections';

interface SectionChipsProps extends ExcludedSections {
  /**
   * Has to list the excluded sections too, or their chips would vanish and they couldn't be
   * brought back. A report's `available` holds those keys.
   */
  sections: readonly { key: string; label: string; icon: IconName }[];
}

/** What a report includes: a chip for each section that has content. */
export function SectionChips({ sections, excluded, toggle }: SectionChipsProps) {
  const { t } = useTranslation();
  const { borderWidth, colors, radius, space } = useTheme();
  const pill = { gap: space.xs, paddingHorizontal: space.md, borderWidth, borderRadius: radius.lg };
  const filled = { borderColor: colors.primary, backgroundColor: colors.primary };
  // `as const` keeps 'dashed' a literal type, as the style doesn't accept just any string.
  const dashed = { borderColor: colors.textMuted, borderStyle: 'dashed' } as const;

  return (
    <View role="group" aria-label={t('report.include')} style={{ gap: space.sm }}>
      <AppText variant="bodyBold">{t('report.include')}</AppText>
      <WrapRow>
        {sections.map(({ key, label, icon }) => {
          // The list holds what is left out, so a section that is new to it starts as included.
          const included = !excluded.includes(key);
          const color = included ? colors.onPrimary : colors.textMuted;
          return (
            <Pressable
              key={key}
              role="checkbox"
              aria-checked={included}
              aria-label={label}
              onPress={() => toggle(key)}
              style={({ pressed }) => [
                styles.chip,
                pill,
                included ? filled : dashed,
                pressed && styles.pressed,
              ]}
            >
              <Icon name={icon} size="sm" color={color} />
              <AppText variant="label" color={color} style={styles.label}>
                {label}
              </AppText>
            </Pressable>
          );
        })}
      </WrapRow>
    </View>
  );
}

/**
 * A chip is at most as wide as its row, and a long label shrinks to fit beside the icon.
 */
const styles = StyleSheet.create({
  chip: { minHeight: 44, maxWidth: '100%', flexDirection: 'row', alignItems: 'center' },
  pressed: { opacity: 0.7 },
  label: { flexShrink: 1 },
});
