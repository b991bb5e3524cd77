import { activeServiceWorker } from '@/platform/app/service-worker';
import type { TimerNotification } from './timer-notification-types';

/** Shared with the service worker, which puts every press there under an address of its own. */
const STORE = 'notifications';
const TEMPLATE = '/notifications/template';
const PRESSES = '/notifications/presses/';

/** What `setTimeout` can wait for; no page is open for that long. */
const LONGEST_WAIT = 2 ** 31 - 1;

const scheduled = new Map<string, ReturnType<typeof setTimeout>>();

const offered = 'serviceWorker' in navigator && 'Notification' in window && 'caches' in window;

/**
 * The service worker shows the notifications, and answers their buttons also while no page is open. The diary can
 * only be written by a page, so that the presses wait for the next one.
 */
export const timerNotification: TimerNotification | null = offered
  ? {
      isAllowed: async () => Notification.permission === 'granted',
      askPermission: async () => (await Notification.requestPermission()) === 'granted',

      show: (notification) => tell({ type: 'show', notification }),

      async cancel(id) {
        // The worker may still be about to show it. Without a worker nothing was ever shown.
        const registration = await navigator.serviceWorker.getRegistration();
        registration?.active?.postMessage({ type: 'cancel', id });
      },

      async takePendingActions() {
        const store = await caches.open(STORE);
        const presses: unknown[] = [];
        for (const request of await store.keys()) {
          if (!new URL(request.url).pathname.startsWith(PRESSES)) continue;
          const press = await store.match(request);
          // Another page may have been quicker.
          if (press && (await store.delete(request))) presses.push(await press.json());
        }
        return JSON.stringify(presses);
      },

      addListener(event, listener) {
        const onMessage = ({ data }: MessageEvent) => {
          if (data.type === event) listener(data.route);
        };
        navigator.serviceWorker.addEventListener('message', onMessage);
        return { remove: () => navigator.serviceWorker.removeEventListener('message', onMessage) };
      },

      async setSleepTemplate(json) {
        const store = await caches.open(STORE);
        await store.put(TEMPLATE, new Response(json));
      },

      async schedule(reminder) {
        clearTimeout(scheduled.get(reminder.id));
        const wait = reminder.at - Date.now();
        if (wait > LONGEST_WAIT) return;
        scheduled.set(
          reminder.id,
          setTimeout(() => void tell({ type: 'show', notification: reminder }), wait),
        );
      },

      async cancelScheduled(id) {
        clearTimeout(scheduled.get(id));
      },

      getPushToken: async () => null,
      opensUpdateLink: false,
    }
  : null;

async function tell(message: { type: 'show'; notification: unknown }): Promise<void> {
  const worker = await activeServiceWorker();
  worker?.postMessage(message);
}
