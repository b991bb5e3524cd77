/*
 * Keeps shown and scheduled notifications in maps by id, and presses of their buttons in a queue.
 * deliver moves reminders that are due from scheduled to shown; press queues an action and tells
 * the listeners, and takePendingActions empties the queue. All of this state lives as long as the
 * module.
 */
import type {
  LiveNotification,
  ScheduledNotification,
  TimerNotification,
} from '@/platform/notifications/timer-notification-types';

const shown = new Map<string, LiveNotification>();
const scheduled = new Map<string, ScheduledNotification>();
const listeners = new Set<() => void>();
let presses: unknown[] = [];

/** What a phone shows: to be mocked in place of `timerNotification`. */
export const tray = {
  shown,
  scheduled,
  // Also turns no-break spaces in the texts into ordinary ones.
  texts: () => [...shown.values()].map(({ title, body }) => `${title}: ${body}`.replace(/\s/g, ' ')),
  /** The one that comes first under this name, whoever it is for. */
  next: (name: string) => [...scheduled.values()].find(({ id }) => id.startsWith(`${name}@`)),
  /** Shows what is due by now. */
  deliver() {
    for (const [id, reminder] of scheduled) {
      if (reminder.at > Date.now()) continue;
      scheduled.delete(id);
      // The reminder's own fields come last and win over these defaults.
      shown.set(id, { babyId: '', countFrom: reminder.at, running: false, actions: [], ...reminder });
    }
  },
  press(action: string, at: number) {
    // Queued before the listeners run, so that one that takes the actions at once finds it.
    presses.push({ action, at });
    for (const listener of [...listeners]) listener();
  },

  isAllowed: jest.fn(async (): Promise<boolean> => true),
  askPermission: jest.fn(async (): Promise<boolean> => true),
  show: async (notification) => void shown.set(notification.id, notification),
  cancel: async (id) => void shown.delete(id),
  async takePendingActions() {
    // Each press is handed out once; with none waiting, the text is [].
    const taken = JSON.stringify(presses);
    presses = [];
    return taken;
  },
  addListener(event, listener) {
    const onAction = listener as () => void;
    if (event === 'onAction') listeners.add(onAction);
    return { remove: () => listeners.delete(onAction) };
  },
  setBackupSync: jest.fn(async (_minutes: number | null) => undefined),
  schedule: jest.fn(async (reminder: ScheduledNotification) => void scheduled.set(reminder.id, reminder)),
  cancelScheduled: jest.fn(async (id: string) => void scheduled.delete(id)),
  getPushToken: async () => null,
  opensUpdateLink: false,
} satisfies TimerNotification & Record<string, unknown>;
