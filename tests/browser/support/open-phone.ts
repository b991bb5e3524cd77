import assert from 'node:assert/strict';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { type BrowserContext, type BrowserContextOptions, chromium, type Page } from 'playwright-core';

import { findBrowser } from './find-browser.ts';
import { serveApp } from './serve-app.ts';

const APP = join(import.meta.dirname, '../../../dist/web');

export interface Phone {
  page: Page;
  address: string;
  /** Closes the browser and opens it again, the way a phone ends an app. */
  reopen(): Promise<void>;
  /** Runs SQL on the diary, through the connection that the app has open. The app sees it after a reload. */
  exec(sql: string): Promise<void>;
  /** Fails when the app has complained on the console meanwhile. */
  close(): Promise<void>;
}

/** The built app in a browser of a phone's size, with storage of its own. */
export async function openPhone(options: BrowserContextOptions = {}): Promise<Phone> {
  const server = await serveApp(APP);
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
        timezoneId: 'Europe/Madrid',
        hasTouch: true,
        isMobile: true,
        ...options,
      });
    // On a busy machine a browser may die before it has begun, which says nothing of the app.
    const context = await launch().catch(launch);
    context.setDefaultTimeout(20_000);
    await context.addInitScript(keepDatabaseWorker);
    const page = context.pages()[0] ?? (await context.newPage());
    const complain = (what: string) => complaints.push(`${new URL(page.url()).pathname}: ${what}`);
    page.on('pageerror', (error) => complain(error.message));
    page.on('console', (message) => {
      if (message.type() === 'error') complain(message.text());
    });
    await page.goto(server.address);
    return { context, page };
  }

  let opened = await open();
  return {
    get page() {
      return opened.page;
    },
    address: server.address,
    async reopen() {
      await opened.context.close();
      opened = await open();
    },
    exec: (sql) => opened.page.evaluate(runInDatabaseWorker, sql),
    async close() {
      await opened.context.close();
      server.close();
      await rm(storage, { recursive: true, force: true });
      assert.deepEqual(complaints, []);
    },
  };
}

declare global {
  interface Window {
    databaseWorker?: Worker;
  }
}

/** In the page, before the app: SQLite works in the only worker that the app starts. */
function keepDatabaseWorker() {
  window.Worker = class extends Worker {
    constructor(...args: ConstructorParameters<typeof Worker>) {
      super(...args);
      window.databaseWorker = this;
    }
  };
}

/** In the page: the message that SQLite's library sends for its own `execAsync`. */
function runInDatabaseWorker(source: string): Promise<void> {
  const worker = window.databaseWorker;
  if (!worker) throw new Error('The diary is not open');
  const id = -1;
  return new Promise((resolve, reject) => {
    worker.addEventListener('message', function answer({ data }) {
      if (data.id !== id) return;
      worker.removeEventListener('message', answer);
      if (data.error) reject(new Error(data.error));
      else resolve();
    });
    worker.postMessage({ type: 'exec', id, isSync: false, data: { nativeDatabaseId: 0, source } });
  });
}
