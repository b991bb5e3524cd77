/*
 * Mounts the background helpers of the app side by side, among them reminders, the sync of the
 * home widget and the switching of the app icon. They get no props, so each has to find what it
 * needs by itself: AppIconSwitcher reads the data and theme contexts, so this has to stand below
 * both providers.
 */
import { DiscoverTour } from '@/guide/discover/discover-tour';
import { DiscoverTracker } from '@/guide/discover/discover-tracker';
import { DraftSweeper } from '@/guide/welcome/draft-sweeper';
import { AppointmentInbox } from '@/health/appointments/appointment-inbox';
import { HomeWidgetSync } from '@/health/widget/home-widget-sync';
import { ReminderScheduler } from '@/reminders/reminder-scheduler';
import { TesterChannel } from '@/sync/tester-channel';
import { RunningTimerNotifier } from '@/tracking/notifications/running-timer-notifier';
import { ReadOnlyNotice } from '@/ui/frame/read-only-notice';

import { AppIconSwitcher } from './app-icon-switcher';
import { UsageTracker } from './usage-tracker';

/** What works beside the screens for as long as the app is open, and isn't needed before they take touches. */
export function Companions() {
  // Mount it once, as a second copy would double listeners such as the one in AppIconSwitcher.
  return (
    <>
      <RunningTimerNotifier />
      <ReminderScheduler />
      <HomeWidgetSync />
      <AppointmentInbox />
      <ReadOnlyNotice />
      <AppIconSwitcher />
      <DraftSweeper />
      <DiscoverTracker />
      <DiscoverTour />
      <UsageTracker />
      <TesterChannel />
    </>
  );
}
