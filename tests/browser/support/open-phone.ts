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
  /** Fails when the app has complained on the console meanwhile. */
  close(): Promise<void>;
}

/** The built app in a browser of a phone's size, with storage of its own. */
export async function openPhone(options: BrowserContextOptions = {}): Promise<Phone> {
  const server = await serveApp(APP);
  const storage = await mkdtemp(join(tmpdir(), 'zelto-'));
  const complaints: string[] = [];

  async function open(): Promise<{ context: BrowserContext; page: Page }> {
    const { executablePath, args } = await findBrowser();
    const context = await chromium.launchPersistentContext(storage, {
      executablePath,
      args,
      headless: true,
      viewport: { width: 412, height: 915 },
      locale: 'en-US',
      timezoneId: 'Europe/Madrid',
      hasTouch: true,
      isMobile: true,
      ...options,
    });
    context.setDefaultTimeout(10_000);
    const page = context.pages()[0] ?? (await context.newPage());
    page.on('pageerror', (error) => complaints.push(error.message));
    page.on('console', (message) => {
      if (message.type() === 'error') complaints.push(message.text());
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
    async close() {
      await opened.context.close();
      server.close();
      await rm(storage, { recursive: true, force: true });
      assert.deepEqual(complaints, []);
    },
  };
}
