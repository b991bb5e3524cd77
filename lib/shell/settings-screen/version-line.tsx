/*
 * Shows a small icon, the app's translated name and its version, centred in a row. The version
 * appears just as BUILD has it; unlike in sendUsage, an empty one gets no replacement.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { BUILD } from '@/platform/app/build-settings';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import { useTheme } from '@/ui/theme/theme-context';

export function VersionLine() {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  return (
    <View style={[styles.line, { gap: space.sm }]}>
      <Icon name="baby" size="sm" color={colors.textMuted} />
      <AppText variant="caption" muted>{`${t('app.name')} ${BUILD.version}`}</AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
});
