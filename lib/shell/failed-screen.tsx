/*
 * Explains why the app can't go on and offers another try, or a rescue if the diary is damaged.
 * FailedScreen brings its own ThemeProvider, because Explanation needs a theme and this screen
 * stands in for the whole app. The reason shown starts as a quick guess from the error, may be
 * replaced by the slower findFault, and changes again if a rescue fails.
 */
import type { ErrorBoundaryProps } from 'expo-router';
import * as SplashScreen from 'expo-splash-screen';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { diaryDamage, findFault, rescueDiary } from '@/data/diary/open-diary';
import { useTranslation } from '@/i18n/i18n';
import { storageFault } from '@/platform/database/storage-fault';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Mascot } from '@/ui/kit/mascot';
import { ThemeProvider, useTheme } from '@/ui/theme/theme-context';

/**
 * The keys are also the type of `reason`, so a new reason needs its text here.
 */
const TEXTS = {
  unknown: 'app.failed.unknown',
  openElsewhere: 'app.failed.openElsewhere',
  full: 'sync.errors.storageFull',
  damaged: 'app.failed.damaged',
  /** A damaged diary of which nothing could be rescued. */
  lost: 'app.failed.lost',
} as const;

/** In place of the whole app when it can't go on, such as when its diary doesn't open. */
export function FailedScreen({ error, retry }: ErrorBoundaryProps) {
  useEffect(() => {
    console.warn('[app] failed', error);
    // The app may have failed while starting, with the native splash still covering this
    // explanation.
    SplashScreen.hide();
  }, [error]);

  function tryAgain() {
    // The recorded damage is cleared before the retry, so that the new attempt starts without it.
    diaryDamage.set(null);
    void retry();
  }

  return (
    <ThemeProvider>
      <Explanation error={error} onRetry={tryAgain} />
    </ThemeProvider>
  );
}

function Explanation({ error, onRetry }: { error: Error; onRetry: () => void }) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const [reason, setReason] = useState<keyof typeof TEXTS>(storageFault(error) ?? 'unknown');
  const [rescuing, setRescuing] = useState(false);

  useEffect(() => {
    // An empty answer keeps the first guess.
    void findFault(error).then((fault) => fault && setReason(fault));
  }, [error]);

  async function rescue() {
    setRescuing(true);
    try {
      const rows = await rescueDiary(t('pregnancy.defaultName'));
      // Rescued rows lead straight to a new start, and `rescuing` stays true so that the buttons
      // can't be pressed meanwhile. With 0 rows the reason becomes `lost`, and the second button
      // then offers to go on.
      if (rows > 0) return onRetry();
      setReason('lost');
    } catch (failure) {
      console.warn('[diary] not rescued', failure);
      setReason(storageFault(failure) ?? 'unknown');
    }
    setRescuing(false);
  }

  return (
    <View style={[styles.screen, { gap: space.lg, padding: space.xl, backgroundColor: colors.background }]}>
      <Mascot size={88} mood="sleeping" />
      <AppText role="alert" style={styles.text}>
        {t(TEXTS[reason])}
      </AppText>
      {reason === 'damaged' && (
        <ChunkyButton
          label={t('app.rescue')}
          disabled={rescuing}
          aria-busy={rescuing}
          onPress={() => void rescue()}
        />
      )}
      <ChunkyButton
        label={t(reason === 'lost' ? 'app.goOn' : 'app.tryAgain')}
        variant={reason === 'damaged' ? 'secondary' : 'primary'}
        disabled={rescuing}
        onPress={onRetry}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  text: { textAlign: 'center' },
});
