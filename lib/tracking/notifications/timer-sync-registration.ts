import { timerNotification } from '@/platform/timer-notification';

import { timerSyncTask } from './timer-sync';

timerNotification?.registerBackgroundTask?.(timerSyncTask);
