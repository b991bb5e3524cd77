import { readPreference, writePreference } from '@/data/diary/preferences';
import { timerNotification } from '@/platform/notifications/timer-notification';
import type { ScheduledNotification } from '@/platform/notifications/timer-notification-types';
import { takeTurns } from '@/platform/runtime/take-turns';

import { ensurePermission } from './notification-permission';

/** Something that the phone should say at a time. */
export type SystemReminder = Pick<ScheduledNotification, 'id' | 'at' | 'title' | 'body' | 'url'>;

type ReadyReminder = Omit<ScheduledNotification, 'channelId'>;

const CHANNEL = 'reminders';
/** The ids that the phone may hold: nothing else knows them. */
const SCHEDULED = 'reminders.scheduled';

const inTurn = takeTurns();

/** What the latest sync had no permission to schedule. */
let waiting: readonly ReadyReminder[] | null = null;

/** Replaces every reminder that the phone holds. It needs no screens and never fails. */
export function syncSystemReminders(reminders: readonly ReadyReminder[], enabled: boolean): Promise<void> {
  return inTurn(() => replaceAll(enabled ? reminders : [])).catch(warn);
}

/** For when the permission may have been given. Asks nobody. */
export function scheduleWaitingReminders(): Promise<void> {
  return inTurn(async () => {
    if (waiting && (await timerNotification?.isAllowed())) await replaceAll(waiting);
  }).catch(warn);
}

/** Takes these away, whether they are still to come or on show already. One that fails keeps no other. */
export function withdrawReminders(ids: readonly string[]): Promise<void> {
  return inTurn(async () => {
    waiting &&= waiting.filter(({ id }) => !ids.includes(id));
    for (const id of ids) {
      await timerNotification?.cancelScheduled(id).catch(warn);
      await timerNotification?.cancel(id).catch(warn);
    }
  });
}

async function replaceAll(reminders: readonly ReadyReminder[]): Promise<void> {
  if (!timerNotification) return;
  const uncancelled: string[] = [];
  for (const id of await readPreference<string[]>(SCHEDULED, [])) {
    await timerNotification.cancelScheduled(id).catch(() => uncancelled.push(id));
  }

  const ahead = reminders.filter(({ at }) => at > Date.now());
  waiting = ahead.length > 0 && !(await ensurePermission()) ? ahead : null;
  if (waiting) return;

  // Beforehand: should the app be ended halfway, the next sync still knows what to cancel.
  await writePreference(SCHEDULED, [...new Set([...uncancelled, ...ahead.map(({ id }) => id)])]);
  for (const reminder of ahead) {
    // The last one may still be on show, and say that a medicine can be given which has been given since.
    await timerNotification.cancel(reminder.id).catch(warn);
    await timerNotification.schedule({ ...reminder, channelId: CHANNEL }).catch(warn);
  }
}

function warn(error: unknown): void {
  console.warn('[reminders]', error);
}
