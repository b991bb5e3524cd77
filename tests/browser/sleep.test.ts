/*
 * Starts a sleep and compares the stopwatch with the stored start after each event that could
 * reset it: closing the app, taking back the end, a jump of the clock and a fresh load. The start
 * is read from the store once, and later checks count from it.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { firstStart } from './support/first-start.ts';
import { openPhone, type Phone } from './support/open-phone.ts';
import { HOUR } from './support/seed.ts';
import { storedEntries } from './support/stored.ts';
import { button, press, shown } from './support/thumb.ts';

const STOPWATCH = /^(\d+):(\d\d):(\d\d)$/;

/** A busy machine may draw the stopwatch late now and then, but one that is wrong is never right. */
async function assertRunsSince({ page, now }: Phone, start: number): Promise<void> {
  let seen = '';
  // A hundred tries with 200 ms between them give a slow machine at least 20 seconds.
  for (let tries = 0; tries < 100; tries++) {
    const text = await shown(page, STOPWATCH).innerText();
    const [, hours, minutes, seconds] = STOPWATCH.exec(text)!.map(Number);
    // Seconds by which the display lags: `1:00:00` after 3600.4 real seconds gives 0.4. A display
    // that runs ahead gives a negative number, so the size is compared.
    const late = (now().getTime() - start) / 1000 - (3600 * hours! + 60 * minutes! + seconds!);
    if (Math.abs(late) < 1.5) return;
    seen += ` ${late}`;
    await page.waitForTimeout(200);
  }
  assert.fail(`The stopwatch is late by${seen} s`);
}

test('a sleep runs on while the app is closed, and again when its end is taken back', async () => {
  const phone = await openPhone({ slowToasts: true });
  await firstStart(phone);
  const before = phone.now().getTime();
  await press(phone.page, 'Start sleep', 'Save');
  await button(phone.page, 'Woke up').waitFor();
  const start = Date.parse((await storedEntries(phone, 'sleep'))[0]!.startedAt);
  // The stored start must be the moment of the press, neither rounded down before it nor set
  // ahead.
  assert.ok(start >= before && start <= phone.now().getTime());
  await assertRunsSince(phone, start);

  // Long enough that a stopwatch which began again would be late.
  await phone.page.waitForTimeout(2000);
  await phone.reopen();
  await assertRunsSince(phone, start);

  await press(phone.page, 'Woke up');
  await press(phone.page, 'Save');
  await button(phone.page, 'Start sleep').waitFor();
  // Undo has to remove the end and keep the first start, not begin a new sleep.
  await press(phone.page, 'Undo');
  await assertRunsSince(phone, start);

  // The open page has to follow the jump by itself, before the visit below loads it anew.
  await phone.setNow(new Date(phone.now().getTime() + HOUR));
  await assertRunsSince(phone, start);
  await phone.visit('/');
  await assertRunsSince(phone, start);
  await phone.close();
});
