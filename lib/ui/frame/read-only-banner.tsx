/*
 * Draws a shield and one sentence on a muted surface. It doesn't check whether the diary is
 * read-only: whoever draws it decides that.
 */
import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';

import { AppText } from '../kit/app-text';
import { LineIcon } from '../kit/line-icon';
import { useTheme } from '../theme/theme-context';
import { ActiveFamilyName } from './active-family-name';

/** Says that the diary can only be read, and whose it is. */
export function ReadOnlyBanner() {
  const { t } = useTranslation();
  const { colors, radius, space } = useTheme();
  // With no name, or an empty one, the text falls back to that of the viewer role.
  const family = useContext(ActiveFamilyName);
  const look = {
    gap: space.sm,
    padding: space.md,
    borderRadius: radius.lg,
    backgroundColor: colors.surfaceMuted,
  };
  // `accessible` joins icon and text into one element for screen readers.
  return (
    <View accessible accessibilityRole="text" style={[styles.banner, look]}>
      <LineIcon name="shield" variant="bodyBold" color={colors.textMuted} />
      <AppText variant="bodyBold" muted style={styles.text}>
        {family ? t('sync.readOnlyBanner', { family }) : t('sync.roles.viewer')}
      </AppText>
    </View>
  );
}

/**
 * The text takes the rest of the row and wraps there, while the icon stays at the first line.
 */
const styles = StyleSheet.create({
  banner: { flexDirection: 'row', alignItems: 'flex-start' },
  text: { flex: 1 },
});
