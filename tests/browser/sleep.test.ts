import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { firstStart } from './support/first-start.ts';
import { openPhone } from './support/open-phone.ts';

const STOPWATCH = /^(\d+):(\d\d):(\d\d)$/;

/** The seconds that the home shows, and those that have really passed since `start`. */
async function stopwatch(page: Page, start: number) {
  const text = await page.getByText(STOPWATCH).innerText();
  const [, hours, minutes, seconds] = STOPWATCH.exec(text)?.map(Number) ?? [];
  return { shown: 3600 * hours! + 60 * minutes! + seconds!, passed: (Date.now() - start) / 1000 };
}

async function press(page: Page, name: string) {
  await page.getByRole('button', { name, exact: true }).click();
}

test('a sleep runs on while the app is closed, and again when its end is taken back', async () => {
  const phone = await openPhone();
  await firstStart(phone.page);
  const start = Date.now();
  await press(phone.page, 'Start sleep');
  await press(phone.page, 'Save');
  await phone.page.getByText(STOPWATCH).waitFor();

  await phone.reopen();
  await phone.page.getByText(STOPWATCH).waitFor();
  const opened = await stopwatch(phone.page, start);
  assert.ok(Math.abs(opened.passed - opened.shown) < 2, JSON.stringify(opened));

  await press(phone.page, 'Woke up');
  await press(phone.page, 'Save');
  await press(phone.page, 'Undo');
  await phone.page.getByText(STOPWATCH).waitFor();
  const undone = await stopwatch(phone.page, start);
  assert.ok(Math.abs(undone.passed - undone.shown) < 2, JSON.stringify(undone));
  await phone.close();
});
