/*
 * Sets up what surrounds the screens: the splash, the providers for theme, settings, data, sync
 * and toasts, and the stack of routes. The start-up hook drives it in stages: `started` mounts the
 * providers and the stack, while `ready` goes to the splash and lets the companions mount. The
 * splash wraps all of it, so it can show before any provider exists.
 */
import { Stack } from 'expo-router';
import * as SplashScreen from 'expo-splash-screen';
import { useEffect } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { DataProvider } from '@/data/diary/data-context';
import { CameraReturn } from '@/editor/camera-trip';
import { noteTouch } from '@/platform/notifications/recent-touch';
import { SystemBars } from '@/platform/screen/system-bars';
import { setWindowColor } from '@/platform/screen/window-color';
import { SettingsProvider } from '@/settings/settings';
import { AnimatedSplash } from '@/shell/animated-splash';
import { Companions } from '@/shell/companions';
import { presentationOf } from '@/shell/screen-presentations';
import { useStartUp } from '@/shell/use-start-up';
import { whoseScreen } from '@/shell/whose-screen';
import { SyncProvider } from '@/sync/sync-provider';
import { ToastProvider } from '@/ui/frame/toast-context';
import { ThemeProvider, useTheme } from '@/ui/theme/theme-context';

export { FailedScreen as ErrorBoundary } from '@/shell/failed-screen';

/** What is opened from outside the app has the tabs behind it. */
export const unstable_settings = { anchor: '(tabs)' };

/**
 * In milliseconds. The native splash goes after this time even if the animated one hasn't called
 * `onShown` by then.
 */
const NATIVE_SPLASH_AT_MOST = 1500;

// Runs as the module loads, before the first render, or the system could take the native splash
// down too early. From here on it goes only when `hide` is called.
void SplashScreen.preventAutoHideAsync();

export default function RootLayout() {
  const { started, ready, hasTexts } = useStartUp();

  useEffect(() => {
    const timer = setTimeout(SplashScreen.hide, NATIVE_SPLASH_AT_MOST);
    return () => clearTimeout(timer);
  }, []);

  // `ThemedStack` reads the theme, so it has to be a component of its own below `ThemeProvider`.
  return (
    <AnimatedSplash ready={ready} onShown={SplashScreen.hide}>
      {started && (
        <SafeAreaProvider onTouchStart={noteTouch} onClickCapture={noteTouch}>
          <ThemeProvider>
            <SettingsProvider>
              <DataProvider>
                <SyncProvider>
                  {/* Screens keep the texts that they were drawn with: without any, they have to start afresh. */}
                  <ThemedStack key={String(hasTexts)} ready={ready} />
                </SyncProvider>
              </DataProvider>
            </SettingsProvider>
          </ThemeProvider>
        </SafeAreaProvider>
      )}
    </AnimatedSplash>
  );
}

/** The screens, and what works beside them. */
function ThemedStack({ ready }: { ready: boolean }) {
  const { colors, scheme } = useTheme();
  useEffect(() => setWindowColor(colors.surfaceMuted), [colors.surfaceMuted]);

  // The route's own presentation is spread last, so it wins over the shared defaults such as the
  // animation. The bars take the opposite of the scheme: light signs on a dark theme.
  return (
    <ToastProvider>
      {ready && <Companions />}
      <CameraReturn />
      <SystemBars style={scheme === 'dark' ? 'light' : 'dark'} />
      <Stack
        screenLayout={whoseScreen()}
        screenOptions={({ route }) => ({
          headerShown: false,
          contentStyle: { backgroundColor: colors.background },
          animation: 'fade_from_bottom',
          animationDuration: 250,
          ...presentationOf(route.name),
        })}
      />
    </ToastProvider>
  );
}
