import assert from 'node:assert/strict';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { type BrowserContext, type BrowserContextOptions, chromium, type Page } from 'playwright-core';

import { DOUBLE_PRESS } from '../../../lib/platform/screen/double-press.ts';
import { TOAST_TIME } from '../../../lib/platform/screen/toast-time.ts';
import { calendarCelebrated } from './celebrated.ts';
import { execInPage, rowsInPage, watchDatabase } from './database-worker.ts';
import { findBrowser } from './find-browser.ts';
import { holdPresses, partPresses } from './held-press.ts';
import { stopStepping, watchSteps } from './last-step.ts';
import { ORDINARY_DAY, phoneClock, type Time, zoneAtNoon } from './phone-clock.ts';
import { type BackendSettings, serveApp } from './serve-app.ts';
import { PATIENCE } from './until.ts';

const APP = join(import.meta.dirname, '../../../dist/web');

export interface PhoneOptions extends BrowserContextOptions {
  /** Where the phone's running clock starts. With a server it is the real time, by which tokens expire. */
  now?: Time;
  /** No month-day or holiday opens its card over the home. So it is with a server, where the day may be any. */
  celebrated?: boolean;
  /** Toasts stay for half a minute, for a flow that presses their Undo: a busy machine may need more than five seconds. */
  slowToasts?: boolean;
  /** What the app may complain of on the console, in a flow that breaks something. */
  complaint?: RegExp;
  /** The folder of another built app. */
  app?: string;
  /** The family's server, from `startBackend`. Without one the app has no accounts. */
  backend?: BackendSettings;
}

export interface Phone {
  page: Page;
  address: string;
  /** Starts the app anew at this path, and at a time that the app which was open never sees. */
  visit(path: string, time?: Time): Promise<void>;
  /** Closes the browser and opens it again, the way a phone ends an app. */
  reopen(): Promise<void>;
  /** Runs SQL on the diary, through the connection that the app has open. The app sees it after a reload. */
  exec(sql: string): Promise<void>;
  /** Reads from the diary, the same way. */
  rows<Row = Record<string, unknown>>(sql: string): Promise<Row[]>;
  now(): Date;
  /** Moves the clock, which runs on from there. No timer fires for the time between. */
  setNow(time: Time): Promise<void>;
  /** Fails when the app has complained on the console meanwhile. */
  close(): Promise<void>;
}

/** The built app in a browser of a phone's size, with storage of its own. Ours is at its welcome. */
export async function openPhone({
  backend,
  now,
  celebrated = backend !== undefined,
  slowToasts = false,
  complaint,
  app = APP,
  ...options
}: PhoneOptions = {}): Promise<Phone> {
  const server = await serveApp(app, backend);
  const clock = phoneClock(now ?? (backend ? new Date() : ORDINARY_DAY));
  const timeZone = backend && !now ? zoneAtNoon(clock.now()) : 'Europe/Madrid';
  const storage = await mkdtemp(join(tmpdir(), 'zelto-'));
  const complaints: string[] = [];

  async function open(): Promise<{ context: BrowserContext; page: Page }> {
    const { executablePath } = await findBrowser();
    const launch = () =>
      chromium.launchPersistentContext(storage, {
        executablePath,
        headless: true,
        viewport: { width: 412, height: 915 },
        locale: 'en-US',
        timezoneId: timeZone,
        hasTouch: true,
        isMobile: true,
        ...options,
      });
    // On a busy machine a browser may die before it has begun, which says nothing of the app.
    const context = await launch().catch(launch);
    context.setDefaultTimeout(PATIENCE);
    await context.addInitScript(watchDatabase);
    await context.addInitScript(watchSteps);
    await context.addInitScript(holdPresses);
    await context.addInitScript(partPresses, DOUBLE_PRESS);
    if (celebrated) await context.addInitScript(calendarCelebrated, clock.now().getFullYear());
    if (slowToasts) await context.addInitScript(holdToasts, TOAST_TIME);
    await clock.install(context);
    const page = context.pages()[0] ?? (await context.newPage());
    const complain = (what: string) => {
      if (!complaint?.test(what)) complaints.push(`${new URL(page.url()).pathname}: ${what}`);
    };
    page.on('pageerror', (error) => complain(error.message));
    page.on('console', (message) => {
      // The browser itself reports each request that the server refuses, or that finds no network.
      if (backend && message.location().url.startsWith(backend.url)) return;
      if (backend && message.text().includes(`${new URL(backend.url).host}/realtime`)) return;
      if (message.type() === 'error') complain(message.text());
    });
    await page.goto(server.address);
    return { context, page };
  }

  let opened = await open();
  // The app leads there once it has made its empty diary. A start that is cut off earlier can leave the files half made.
  if (app === APP) await opened.page.waitForURL(`${server.address}/welcome`);
  return {
    get page() {
      return opened.page;
    },
    address: server.address,
    async visit(path, time) {
      await stopStepping(opened.page);
      if (time) await clock.setAtNextStart(opened.context, time);
      await opened.page.goto(server.address + path);
    },
    async reopen() {
      await opened.context.close();
      opened = await open();
    },
    exec: (sql) => execInPage(opened.page, sql),
    rows: (sql) => rowsInPage(opened.page, sql),
    now: clock.now,
    setNow: (time) => clock.set(opened.context, time),
    async close() {
      await opened.context.close();
      server.close();
      await rm(storage, { recursive: true, force: true });
      assert.deepEqual(complaints, []);
    },
  };
}

/** In the page. */
function holdToasts(toastTime: number) {
  window.setTimeout = new Proxy(setTimeout, {
    apply: (set, _, [run, wait, ...values]) => set(run, wait === toastTime ? 30_000 : wait, ...values),
  });
}
