/*
 * Drives a sleep through the buttons of its notification while no page of the app is open, then
 * reads the outcome from the next notification and from a page opened later. Both tests take the
 * service worker from openTray before they close the page, because press and notified work on that
 * worker. Each press carries a time of its own, and the expected texts are built from those same
 * times.
 */
import { test } from 'node:test';

import type { Worker } from 'playwright-core';

import { firstStart } from './support/first-start.ts';
import { openPhone } from './support/open-phone.ts';
import { HOUR } from './support/seed.ts';
import { sees } from './support/thumb.ts';
import { notified, openTray } from './support/tray.ts';

/** What the types don't have yet. */
interface Shown extends Notification {
  actions: readonly { action: string; title: string }[];
}

test('the buttons of a notification count while the app is closed', async () => {
  // A service worker knows no other time zone than the machine's.
  const phone = await openPhone({
    timezoneId: Intl.DateTimeFormat().resolvedOptions().timeZone,
    slowToasts: true,
  });
  const context = phone.page.context();
  await firstStart(phone);
  const worker = await openTray(phone);

  const now = phone.now().getTime();
  await phone.page.getByRole('button', { name: 'Start sleep' }).click();
  await phone.page.getByRole('button', { name: 'Save' }).click();
  await notified(worker, /^Vera is sleeping: Since [\d:]+\s[AP]M · tap to finish$/);
  // Moves the start back eight hours, so that a waking five hours ago and an end one hour ago both
  // fall within the sleep. The row changes behind the app's back, hence the visit before the new
  // start is expected.
  await phone.exec(`UPDATE entries SET started_at = '${new Date(now - 8 * HOUR).toISOString()}'`);
  await phone.visit('/');
  await notified(worker, since('Vera is sleeping', now - 8 * HOUR));

  // Opened before the app's page closes and left blank until both presses are done: the context
  // keeps a page while the app has none.
  const elsewhere = await context.newPage();
  await phone.page.close();
  await press(worker, '+1 waking', now - 5 * HOUR);
  await notified(worker, /1 waking/);
  await press(worker, 'Woke up', now - HOUR);
  await notified(worker, since('Vera is awake', now - HOUR));

  await elsewhere.goto(phone.address);
  await elsewhere.getByRole('button', { name: 'Undo' }).waitFor();
  await sees(elsewhere, new RegExp(`^Woke up at ${clock(now - HOUR)}$`));
  await elsewhere.getByRole('button', { name: 'Edit' }).click();
  await sees(elsewhere, '1 waking', { exact: true });
  await elsewhere
    .getByRole('button', { name: new RegExp(`^Waking 1 · ${clock(now - 5 * HOUR)}$`) })
    .waitFor();

  await elsewhere.evaluate(() => localStorage.setItem('pref:notifications.awake', 'false'));
  await elsewhere.goto(phone.address);
  await notified(worker, null);
  await phone.close();
});

test('a press at one in the night is told with its own article', async () => {
  const phone = await openPhone({
    timezoneId: Intl.DateTimeFormat().resolvedOptions().timeZone,
    now: new Date(2026, 8, 16, 3),
  });
  const night = (hour: number, minute = 0) => new Date(2026, 8, 16, hour, minute);
  await firstStart(phone, {
    preferences: { language: 'es' },
    entries: [{ kind: 'sleep', startedAt: night(0), endedAt: night(1), data: {} }],
  });
  const worker = await openTray(phone);
  await notified(worker, /: A la 01:00$/);

  await phone.page.close();
  // One o'clock is singular in Spanish, so 01:10 takes "la", while 02:10 further down takes "las".
  await press(worker, 'Se ha dormido', night(1, 10).getTime());
  await notified(worker, /: Desde la 01:10 · /);
  await press(worker, 'Se ha despertado', night(2, 10).getTime());
  await notified(worker, /: A las 02:10$/);
  await phone.close();
});

function since(title: string, time: number): RegExp {
  return new RegExp(`^${title}: Since ${clock(time)}`);
}

/** As the app writes it, in a pattern, since browsers differ in the kind of space. */
function clock(time: number): string {
  const text = new Date(time).toLocaleTimeString('en-US', { hour: 'numeric', minute: '2-digit' });
  // "7:05 AM" becomes "7:05\sAM", which matches a plain space and a narrow no-break one alike.
  return text.replace(/\s/, '\\s');
}

/** Presses a button of the notification at this time, as the browser tells the service worker. */
async function press(worker: Worker, label: string, time: number): Promise<void> {
  await worker.evaluate(
    async ([label, time]) => {
      const shown = (await registration.getNotifications()) as Shown[];
      const notification = shown.find(({ actions }) => actions.some(({ title }) => title === label));
      const action = notification?.actions.find(({ title }) => title === label)?.action;
      // Kept so that the worker's clock can be put back once the press has been handled.
      const { now } = Date;
      Date.now = () => time;
      // The promise's own resolve function serves as waitUntil. Handed a promise by the handler,
      // it settles along with it, so press returns after that work is done; a handler that never
      // called it would leave press waiting.
      await new Promise((waitUntil) => {
        const event = new Event('notificationclick');
        self.dispatchEvent(Object.assign(event, { notification, action, waitUntil }));
      });
      Date.now = now;
    },
    [label, time] as const,
  );
}
