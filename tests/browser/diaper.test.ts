/*
 * Logs diapers through the form and takes them back with Undo, once with a photo, twice on a
 * slowed machine and once by a touch that just misses the button. The text for an empty day is the
 * common sign that nothing is left, so each test first makes sure an entry was there.
 */
import { join } from 'node:path';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { firstStart } from './support/first-start.ts';
import { openPhone } from './support/open-phone.ts';
import { press, sees, shown } from './support/thumb.ts';

const PICTURE = join(import.meta.dirname, '../../assets/favicon.png');
const NO_PICTURE = join(import.meta.dirname, 'package.json');

async function pickFile(page: Page, file: string) {
  // The listener has to be in place before the press that opens the chooser, so the promise is
  // awaited only afterwards.
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Gallery');
  await (await chooser).setFiles(file);
}

/** The diaper in the list of today has a photo that can be seen. */
async function openWithPhoto(page: Page) {
  await page.getByRole('button', { name: 'Mixed' }).click();
  // Decoding rejects for a broken image, so an element without a readable picture behind it fails
  // here.
  await page.locator('img[alt="Photo"]').evaluate((photo: HTMLImageElement) => photo.decode());
}

test('a deleted diaper comes back with its photo', async () => {
  const phone = await openPhone({ slowToasts: true });
  await firstStart(phone);
  await phone.page.getByRole('button', { name: 'Diapers today' }).click();
  await press(phone.page, 'Dirty');
  // A refused file must leave the form usable: the real photo is picked right after it.
  await pickFile(phone.page, NO_PICTURE);
  await sees(phone.page, 'Only photos can be added.');
  await pickFile(phone.page, PICTURE);
  await phone.page.getByRole('button', { name: 'Remove photo' }).waitFor();
  await press(phone.page, 'Save');
  await sees(phone.page, 'Saved · Diaper');

  // After a restart the photo can come only from what was stored.
  await phone.reopen();
  await openWithPhoto(phone.page);
  await press(phone.page, 'Delete');
  await sees(phone.page, 'None yet today');
  await press(phone.page, 'Undo');
  await openWithPhoto(phone.page);
  await phone.close();
});

test('on a slow machine, saving leads home while the other tabs are still drawn ahead', async () => {
  const phone = await openPhone({ slowToasts: true });
  await firstStart(phone);
  const devtools = await phone.page.context().newCDPSession(phone.page);
  // The processor runs at a quarter of its speed. Throttling goes through the DevTools protocol,
  // which needs a Chromium browser.
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  for (let round = 0; round < 2; round++) {
    await phone.visit('/');
    await phone.page.getByRole('button', { name: 'Diapers today' }).click();
    await press(phone.page, 'Save');
    await phone.page.getByRole('button', { name: 'Wet 1 · Dirty 0' }).waitFor();
    await press(phone.page, 'Undo');
    await sees(phone.page, 'None yet today');
  }
  await phone.close();
});

test('a touch just beside Undo is meant for it, not for what lies under the toast', async () => {
  const phone = await openPhone({ slowToasts: true });
  const { page } = phone;
  await firstStart(phone);
  await page.getByRole('button', { name: 'Diapers today' }).click();
  await press(page, 'Save');
  // Without this wait, the text could still be the one from before saving, and the last check
  // would pass without any Undo.
  await shown(page, 'None yet today').waitFor({ state: 'detached' });
  // Fails unless the button takes the touch there.
  await page.getByRole('button', { name: 'Undo' }).tap({ position: { x: -8, y: 20 } });
  await sees(page, 'None yet today');
  await phone.close();
});
