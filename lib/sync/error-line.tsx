import { useContext, useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import type { TextKey } from '@/i18n/keys';
import { ErrorWatcher } from '@/ui/form/error-text';
import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

/** Why the server didn't do what was asked. */
export function ErrorLine({ error, centered = false }: { error: TextKey | null; centered?: boolean }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const watcher = useContext(ErrorWatcher);
  const view = useRef<ViewInstance>(null);

  // It comes long after the press, and may lie behind the bar or the keyboard.
  const leadHere = useEffectEvent(() => {
    if (view.current) void watcher?.leadToError([view.current]);
  });
  useEffect(() => {
    if (error) leadHere();
  }, [error]);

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
