import assert from 'node:assert/strict';

import type { BrowserContext, Page, Worker } from 'playwright-core';

import { findBrowser } from './find-browser.ts';
import type { Phone } from './open-phone.ts';

declare global {
  /** In a service worker. */
  var registration: ServiceWorkerRegistration;
  /** In ours. */
  function inTurn<Result>(task: () => Promise<Result>): Promise<Result>;
}

/** Allows notifications and starts the app again. Gives the service worker, which knows what is shown. */
export async function openTray({ page }: Phone): Promise<Worker> {
  const { whole } = await findBrowser();
  const context = page.context();
  await (whole ? context.grantPermissions(['notifications']) : context.addInitScript(allowNotifications));
  const worker = await startWorker(context, page);
  if (!whole) await worker.evaluate(beTheTray);
  await page.reload();
  return worker;
}

/** Waits until the one notification says so, or until there is none. */
export async function notified(worker: Worker, expected: RegExp | null): Promise<void> {
  let shown: string[] = [];
  for (let tries = 0; tries < 600; tries++) {
    shown = await worker.evaluate(async () => {
      // In turn with its changes, so as not to ask the browser while a notification is on its way.
      const notifications = await inTurn(() => registration.getNotifications());
      return notifications.map(({ title, body }) => `${title}: ${body}`);
    });
    if (expected ? shown.length === 1 && expected.test(shown[0]!) : shown.length === 0) return;
    await new Promise((resolve) => setTimeout(resolve, 100));
  }
  assert.fail(`${JSON.stringify(shown)} instead of ${expected}`);
}

/** The service worker, which the app itself only starts with its first notification. */
async function startWorker(context: BrowserContext, page: Page): Promise<Worker> {
  const started = context.waitForEvent('serviceworker');
  await page.evaluate(async () => {
    await navigator.serviceWorker.register('/service-worker.js');
    await navigator.serviceWorker.ready;
  });
  return started;
}

/** In a page of a browser without notifications. */
function allowNotifications() {
  Object.defineProperty(Notification, 'permission', { get: () => 'granted' });
}

/** In the service worker of such a browser: keeps what the system would show. */
function beTheTray() {
  const shown = new Map<string | undefined, NotificationOptions>();
  Object.assign(registration, {
    showNotification: async (title: string, options: NotificationOptions) => {
      const close = () => shown.delete(options.tag);
      shown.set(options.tag, Object.assign({ title, close }, options));
    },
    getNotifications: async ({ tag }: GetNotificationOptions = {}) =>
      [...shown.values()].filter((notification) => !tag || notification.tag === tag),
  });
}
