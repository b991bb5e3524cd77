import { readPreference, writePreference } from '@/data/diary/preferences';
import { wasJustTouched } from '@/platform/notifications/recent-touch';
import { timerNotification } from '@/platform/notifications/timer-notification';
import type { TimerNotification } from '@/platform/notifications/timer-notification-types';
import { createSignal } from '@/platform/runtime/signal';

const REFUSED = 'notifications.refused';

const granted = createSignal(false);

/** One at a time, whoever wants to know. */
let question: Promise<boolean> | null = null;

/** Whether there may be notifications. Asks only in answer to a touch, and never again after a no. */
export async function ensurePermission(): Promise<boolean> {
  if (!timerNotification) return false;
  if (await timerNotification.isAllowed()) return true;
  if (!wasJustTouched()) return false;
  question ??= ask(timerNotification).finally(() => (question = null));
  return question;
}

async function ask(notifications: TimerNotification): Promise<boolean> {
  if (await readPreference(REFUSED, false)) return false;
  const allowed = await notifications.askPermission();
  if (allowed) granted.set(true);
  else await writePreference(REFUSED, true);
  return allowed;
}

/** Tells of a yes to the app's own question, whoever it was asked for. */
export const onPermissionGranted = granted.subscribe;
