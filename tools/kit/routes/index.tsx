/*
 * Serves the gallery's only screen: it waits for language and fonts, sets up the providers, then
 * shows the page named in the address. `../text-scale` is imported for its effect alone and stays
 * first so that it runs before the other modules load.
 */
import '../text-scale';

import { loadAsync } from 'expo-font';
import { useLocalSearchParams } from 'expo-router';
import { use, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { DataProvider } from '@/data/diary/data-context';
import { restoreLanguage } from '@/i18n/i18n';
import { setWindowColor } from '@/platform/screen/window-color';
import { ReadOnlyNotice } from '@/ui/frame/read-only-notice';
import { ToastProvider } from '@/ui/frame/toast-context';
import { ThemeProvider, useTheme } from '@/ui/theme/theme-context';
import { THEME_STYLES } from '@/ui/theme/theme-styles';

import { Contents } from '../contents';
import { PAGES } from '../pages';
import { useSampleBabies } from '../use-sample-babies';

const { nursery, ondel } = THEME_STYLES;
/**
 * Created once at module level because `use` needs the same promise on every render; one made
 * inside `Gallery` would be new each time and suspend again.
 */
const ready = Promise.all([restoreLanguage(), loadAsync({ ...nursery.fontAssets, ...ondel.fontAssets })]);

/** The gallery of the design system: `/?page=` and the name of a page, or all of their names. */
export default function Gallery() {
  use(ready);
  return (
    <SafeAreaProvider>
      <ThemeProvider>
        <DataProvider>
          <ToastProvider>
            <ReadOnlyNotice />
            <CurrentPage />
          </ToastProvider>
        </DataProvider>
      </ThemeProvider>
    </SafeAreaProvider>
  );
}

function CurrentPage() {
  // A missing parameter becomes `contents`, which is not a key of `PAGES`, so it ends at
  // `Contents` just as an unknown name does.
  const { page = 'contents' } = useLocalSearchParams<{ page?: string }>();
  const { background } = useTheme().colors;
  const hasBabies = useSampleBabies();
  useEffect(() => setWindowColor(background), [background]);

  // Placed after the hooks, which have to run in the same order on every render.
  if (!hasBabies) return null;
  return (
    <View id={page} style={styles.fill}>
      {PAGES[page] ?? <Contents />}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
});
