/*
 * Shows a translated error as an alert in the danger colour, and renders nothing while there is
 * none.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import type { TextKey } from '@/i18n/keys';
import { useLeadHere } from '@/ui/form/use-lead-here';
import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

/** Why the server didn't do what was asked. */
export function ErrorLine({ error, centered = false }: { error: TextKey | null; centered?: boolean }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  // It comes long after the press.
  const view = useLeadHere(error);

  // Stays below the hooks: `error` may turn from null to a key between renders, and React needs
  // the same hooks in each.
  if (!error) return null;
  return (
    <View ref={view}>
      <AppText role="alert" variant="bodyBold" color={colors.danger} style={centered && styles.centered}>
        {t(error)}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  centered: { textAlign: 'center' },
});
