import { readPreference, writePreference } from '@/data/diary/preferences';
import { HOUR } from '@/data/time/dates';
import { ensurePermission } from '@/platform/notifications/notification-permission';
import { timerNotification } from '@/platform/notifications/timer-notification';
import type { ScheduledNotification } from '@/platform/notifications/timer-notification-types';
import { takeTurns } from '@/platform/runtime/take-turns';
import { wantBackgroundRuns } from '@/sync/background-runs';

/** Something that the phone should say at a time. */
export type SystemReminder = Pick<ScheduledNotification, 'id' | 'at' | 'title' | 'body' | 'url'>;

type ReadyReminder = SystemReminder & Pick<ScheduledNotification, 'channelName' | 'color'>;

type Held = Pick<SystemReminder, 'id' | 'at'>;

const CHANNEL = 'reminders';
/** What the phone may hold, or show already: nothing else knows it. */
const SCHEDULED = 'reminders.scheduled';
/** The ids of those that follow from what the user has just logged or chosen. */
const OWN = /^(dose|visit|feed)-/;
const DOSE = /^dose-/;
/** Two of the seldom runs, should Android be late with one. A daily vitamin needs no more than those until then. */
const SOON = 12 * HOUR;
/** Longer than a sync takes: what is due meanwhile would be cancelled, and come too late to be scheduled again. */
const MOMENT = 10_000;

const inTurn = takeTurns();

/** What the latest sync had no permission to schedule. */
let waiting: readonly ReadyReminder[] | null = null;

/**
 * Replaces every reminder that the phone holds, and takes away what it shows and is no longer true. It needs no screens
 * and never fails.
 */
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
    for (const id of ids) {
      await timerNotification?.cancelScheduled(id).catch(warn);
      await timerNotification?.cancel(id).catch(warn);
    }
  });
}

async function replaceAll(reminders: readonly ReadyReminder[]): Promise<void> {
  if (!timerNotification) return;
  const now = Date.now();
  const held = await readHeld();
  // It is on show, or Android is late with it: a time that has passed can't be scheduled again.
  const isDue = (reminder: Held) => reminder.at <= now + MOMENT && held.some((one) => isSame(one, reminder));
  const ahead = reminders.filter((reminder) => reminder.at > now && !isDue(reminder));
  const isAhead = ({ id }: Held) => ahead.some((reminder) => reminder.id === id);
  const due = reminders.filter(isDue);

  const uncancelled: Held[] = [];
  for (const one of held) {
    if (due.some((reminder) => isSame(reminder, one))) continue;
    await timerNotification.cancelScheduled(one.id).catch(() => uncancelled.push(one));
    await timerNotification.cancel(one.id).catch(warn);
  }

  // The calendar's reminders are there from the first start on, when nobody has asked for one yet.
  const isAllowed = ahead.some(({ id }) => OWN.test(id)) ? ensurePermission : timerNotification.isAllowed;
  waiting = ahead.length > 0 && !(await isAllowed()) ? reminders : null;
  const known = [...due, ...ahead];
  const dose = !waiting && known.some(({ id, at }) => DOSE.test(id) && at <= now + SOON);
  // Not only with the permission: the task needs none, and it also brings the icon up to date.
  await wantBackgroundRuns({ reminders: known.length > 0, dose }).catch(warn);
  if (waiting) return;

  // Beforehand: should the app be ended halfway, the next sync still knows what to cancel.
  const holds = [...uncancelled.filter((one) => !isAhead(one)), ...due, ...ahead];
  await writePreference(
    SCHEDULED,
    holds.map(({ id, at }): Held => ({ id, at })),
  );
  for (const reminder of ahead) {
    await timerNotification.schedule({ ...reminder, channelId: CHANNEL }).catch(warn);
  }
}

/** Earlier versions stored the ids alone. */
async function readHeld(): Promise<Held[]> {
  const held = await readPreference<(Held | string)[]>(SCHEDULED, []);
  return held.map((one) => (typeof one === 'string' ? { id: one, at: 0 } : one));
}

function isSame(reminder: Held, { id, at }: Held): boolean {
  return reminder.id === id && reminder.at === at;
}

function warn(error: unknown): void {
  console.warn('[reminders]', error);
}
