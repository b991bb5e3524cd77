import { type Href, router } from 'expo-router';
import { useEffect } from 'react';

import { timerNotification } from '@/platform/notifications/timer-notification';

import { useLiveTimers } from './use-live-timers';
import { usePendingActions } from './use-pending-actions';

/** The notifications of running timers, for as long as the app is open. Mounted once, under the toasts. */
export function RunningTimerNotifier() {
  const round = usePendingActions();
  useLiveTimers(round);

  useEffect(() => {
    // Routes that come from outside are unknown to the types.
    const subscription = timerNotification?.addListener('onOpen', (route) => router.navigate(route as Href));
    return () => subscription?.remove();
  }, []);

  return null;
}
