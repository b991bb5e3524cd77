/*
 * Hands the background task to the platform where notifications support it.
 */
import { timerNotification } from '@/platform/notifications/timer-notification';

import { timerSyncTask } from './timer-sync';

timerNotification?.registerBackgroundTask?.(timerSyncTask);
