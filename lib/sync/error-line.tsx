import { StyleSheet } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import type { TextKey } from '@/i18n/keys';
import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

/** Why the server didn't do what was asked. */
export function ErrorLine({ error, centered = false }: { error: TextKey | null; centered?: boolean }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  if (!error) return null;
  return (
    <AppText role="alert" variant="bodyBold" color={colors.danger} style={centered && styles.centered}>
      {t(error)}
    </AppText>
  );
}

const styles = StyleSheet.create({
  centered: { textAlign: 'center' },
});
