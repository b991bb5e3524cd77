import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { firstStart } from './support/first-start.ts';
import { openPhone } from './support/open-phone.ts';
import { HOUR } from './support/seed.ts';

const STOPWATCH = /^(\d+):(\d\d):(\d\d)$/;

async function press(page: Page, name: string): Promise<number> {
  await page.getByRole('button', { name, exact: true }).click();
  return Date.now();
}

/** A busy machine may draw the stopwatch late now and then, but one that is wrong is never right. */
async function assertRunsSince(page: Page, start: number): Promise<void> {
  let seen = '';
  for (let tries = 0; tries < 20; tries++) {
    const text = await page.getByText(STOPWATCH).innerText();
    const [, hours, minutes, seconds] = STOPWATCH.exec(text)!.map(Number);
    const late = (Date.now() - start) / 1000 - (3600 * hours! + 60 * minutes! + seconds!);
    if (Math.abs(late) < 1.5) return;
    seen += ` ${late}`;
    await page.waitForTimeout(200);
  }
  assert.fail(`The stopwatch is late by${seen} s`);
}

test('a sleep runs on while the app is closed, and again when its end is taken back', async () => {
  const phone = await openPhone();
  await firstStart(phone);
  const start = await press(phone.page, 'Start sleep');
  await press(phone.page, 'Save');
  await assertRunsSince(phone.page, start);

  // Long enough that a stopwatch which began again would be late.
  await phone.page.waitForTimeout(2000);
  await phone.reopen();
  await assertRunsSince(phone.page, start);

  await press(phone.page, 'Woke up');
  await press(phone.page, 'Save');
  await press(phone.page, 'Undo');
  await assertRunsSince(phone.page, start);

  await phone.setNow(new Date(phone.now().getTime() + HOUR));
  await assertRunsSince(phone.page, start - HOUR);
  await phone.page.reload();
  await assertRunsSince(phone.page, start - HOUR);
  await phone.close();
});
