import type { ErrorBoundaryProps } from 'expo-router';
import * as SplashScreen from 'expo-splash-screen';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Mascot } from '@/ui/kit/mascot';
import { ThemeProvider, useTheme } from '@/ui/theme/theme-context';

/** In place of the whole app when it can't go on, such as when its diary doesn't open. */
export function FailedScreen({ error, retry }: ErrorBoundaryProps) {
  useEffect(() => {
    console.warn('[app] failed', error);
    SplashScreen.hide();
  }, [error]);

  return (
    <ThemeProvider>
      <Explanation onRetry={() => void retry()} />
    </ThemeProvider>
  );
}

function Explanation({ onRetry }: { onRetry: () => void }) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  return (
    <View style={[styles.screen, { gap: space.lg, padding: space.xl, backgroundColor: colors.background }]}>
      <Mascot size={88} mood="sleeping" />
      <AppText role="alert" style={styles.text}>
        {t('app.failed')}
      </AppText>
      <ChunkyButton label={t('app.tryAgain')} onPress={onRetry} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  text: { textAlign: 'center' },
});
