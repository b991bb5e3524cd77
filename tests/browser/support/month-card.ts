/** The card of month six in its studio, and the pictures that are made of it. */
import { readFile } from 'node:fs/promises';

import type { Page } from 'playwright-core';

import { type Beginning, firstStart } from './first-start.ts';
import type { Phone } from './open-phone.ts';
import { press } from './thumb.ts';

export async function editMonthCard(phone: Phone, look: object, beginning?: Beginning): Promise<void> {
  // The look replaces all the preferences that `beginning` may carry, as they aren't merged.
  await firstStart(phone, { ...beginning, preferences: { 'celebrations:shareLook': look } });
  await phone.visit('/celebrate?kind=month&value=6');
  await press(phone.page, 'Edit');
  await press(phone.page, 'Done');
}

/** A JPEG of a camera's size, with colours that no card has. */
export async function cameraPhoto(page: Page): Promise<Buffer> {
  const address = await page.evaluate(() => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 4000, height: 3000 });
    const pen = canvas.getContext('2d')!;
    // Eight tiles to a row and six rows fill the 4000 by 3000 canvas: tile 13 lies at 2500, 500.
    for (let tile = 0; tile < 48; tile++) {
      pen.fillStyle = `hsl(${tile * 47} 90% 35%)`;
      pen.fillRect((tile % 8) * 500, Math.floor(tile / 8) * 500, 500, 500);
    }
    return canvas.toDataURL('image/jpeg');
  });
  // Only what follows the first comma of a data URL is base64.
  return Buffer.from(address.slice(address.indexOf(',') + 1), 'base64');
}

export async function putPhotoOnCard(page: Page, buffer: Buffer): Promise<void> {
  await press(page, 'Photo');
  // Leaves Gallery unchecked, so that the wait for its check below can't be met by an earlier
  // photo.
  await page.getByRole('radio', { name: 'Mascot' }).click();
  // Not awaited yet: the chooser comes only with the click on Gallery, and could be missed by
  // listening after it.
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('radio', { name: 'Gallery' }).click();
  await (await chooser).setFiles({ name: 'photo.jpg', mimeType: 'image/jpeg', buffer });
  await page.getByRole('radio', { name: 'Gallery', checked: true }).waitFor();
  await press(page, 'Done');
}

/** Opens the export sheet, and chooses these of its segments. */
export async function chooseExport(page: Page, ...segments: string[]): Promise<void> {
  await press(page, 'Export');
  for (const name of segments) await page.getByRole('dialog').getByRole('tab', { name, exact: true }).click();
}

export const pressSave = (page: Page) =>
  page.getByRole('dialog').getByRole('button', { name: 'Save' }).click();

/**
 * The sheet must be open already, as by `chooseExport`. `timeout` bounds the wait for the download
 * to begin, not the press.
 */
export async function saveExport(page: Page, timeout = 60_000): Promise<{ name: string; content: Buffer }> {
  const [download] = await Promise.all([page.waitForEvent('download', { timeout }), pressSave(page)]);
  // `path()` waits until the download has ended. The browser's context deletes the file when it
  // closes, so the bytes are read now.
  return { name: download.suggestedFilename(), content: await readFile(await download.path()) };
}
