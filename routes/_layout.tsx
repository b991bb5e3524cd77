import { Stack } from 'expo-router';
import * as SplashScreen from 'expo-splash-screen';
import { useEffect } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { DataProvider } from '@/data/diary/data-context';
import { CameraReturn } from '@/editor/camera-trip';
import { DiscoverTour } from '@/guide/discover/discover-tour';
import { DiscoverTracker } from '@/guide/discover/discover-tracker';
import { DraftSweeper } from '@/guide/welcome/draft-sweeper';
import { AppointmentInbox } from '@/health/appointments/appointment-inbox';
import { HomeWidgetSync } from '@/health/widget/home-widget-sync';
import { noteTouch } from '@/platform/notifications/recent-touch';
import { SystemBars } from '@/platform/screen/system-bars';
import { setWindowColor } from '@/platform/screen/window-color';
import { ReminderScheduler } from '@/reminders/reminder-scheduler';
import { SettingsProvider } from '@/settings/settings';
import { AnimatedSplash } from '@/shell/animated-splash';
import { AppIconSwitcher } from '@/shell/app-icon-switcher';
import { ProfileGuard } from '@/shell/profile-guard';
import { presentationOf } from '@/shell/screen-presentations';
import { UsageTracker } from '@/shell/usage-tracker';
import { useStartUp } from '@/shell/use-start-up';
import { SyncProvider } from '@/sync/sync-provider';
import { TesterChannel } from '@/sync/tester-channel';
import { RunningTimerNotifier } from '@/tracking/notifications/running-timer-notifier';
import { ReadOnlyNotice } from '@/ui/frame/read-only-notice';
import { ToastProvider } from '@/ui/frame/toast-context';
import { ThemeProvider, useTheme } from '@/ui/theme/theme-context';

export { FailedScreen as ErrorBoundary } from '@/shell/failed-screen';

/** What is opened from outside the app has the tabs behind it. */
export const unstable_settings = { anchor: '(tabs)' };

const NATIVE_SPLASH_AT_MOST = 1500;

void SplashScreen.preventAutoHideAsync();

export default function RootLayout() {
  const { started, ready, hasTexts } = useStartUp();

  useEffect(() => {
    const timer = setTimeout(SplashScreen.hide, NATIVE_SPLASH_AT_MOST);
    return () => clearTimeout(timer);
  }, []);

  return (
    <AnimatedSplash ready={ready} onShown={SplashScreen.hide}>
      {started && (
        <SafeAreaProvider onTouchStart={noteTouch} onClickCapture={noteTouch}>
          <ThemeProvider>
            <SettingsProvider>
              <DataProvider>
                <SyncProvider>
                  <UsageTracker />
                  <DiscoverTracker />
                  <DraftSweeper />
                  <AppIconSwitcher />
                  {/* Screens keep the texts that they were drawn with: without any, they have to start afresh. */}
                  <ThemedStack key={String(hasTexts)} />
                  <DiscoverTour />
                </SyncProvider>
              </DataProvider>
            </SettingsProvider>
          </ThemeProvider>
        </SafeAreaProvider>
      )}
    </AnimatedSplash>
  );
}

/** The screens, and beside them what works for as long as the app is open. */
function ThemedStack() {
  const { colors, scheme } = useTheme();
  useEffect(() => setWindowColor(colors.surfaceMuted), [colors.surfaceMuted]);

  return (
    <ToastProvider>
      <RunningTimerNotifier />
      <ReminderScheduler />
      <HomeWidgetSync />
      <TesterChannel />
      <AppointmentInbox />
      <ReadOnlyNotice />
      <ProfileGuard />
      <CameraReturn />
      <SystemBars style={scheme === 'dark' ? 'light' : 'dark'} />
      <Stack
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
