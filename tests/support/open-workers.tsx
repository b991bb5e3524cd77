import { render } from '@testing-library/react-native';

import type { Database } from '@/platform/database/database-types';
import { ReminderScheduler } from '@/reminders/reminder-scheduler';
import { RunningTimerNotifier } from '@/tracking/notifications/running-timer-notifier';

import { InApp } from './in-app';

/** What keeps the phone's notifications in step while the app is open. */
export const openWorkers = (db: Database) =>
  render(
    <InApp db={db}>
      <ReminderScheduler />
      <RunningTimerNotifier />
    </InApp>,
  );
