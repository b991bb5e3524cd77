import { createSignal } from '@/platform/runtime/signal';

import { forgetTouch, wasJustTouched } from './recent-touch';
import { timerNotification } from './timer-notification';
import type { TimerNotification } from './timer-notification-types';

const answers = createSignal(0);

/** One at a time, whoever wants to know. */
let question: Promise<boolean> | null = null;

/** Whether there may be notifications. Asks only in answer to a touch; after a no the phone decides whether it asks again. */
export async function ensurePermission(): Promise<boolean> {
  if (!timerNotification) return false;
  if (await timerNotification.isAllowed()) return true;
  if (!wasJustTouched()) return false;
  question ??= ask(timerNotification).finally(() => (question = null));
  return question;
}

async function ask(notifications: TimerNotification): Promise<boolean> {
  const allowed = await notifications.askPermission();
  // The phone's question lay over the app. Coming back, the app shows all timers again, and would ask a second time.
  forgetTouch?.();
  answers.set(answers.get() + 1);
  return allowed;
}

/** Tells of an answer to the app's own question, whoever it was asked for. */
export const onPermissionAnswer = answers.subscribe;
