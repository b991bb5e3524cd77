/*
 * Follows photos from the file picker or the seed into the app's screens and out again as exported
 * pictures. Files are plain single-colour images, so a few sampled points tell which photo landed
 * where without comparing whole pictures. What a screen shows is checked together with what lies
 * beneath it, such as stored rows, preferences and the photo cache. The calm setting goes to every
 * phone here, since the prints have to be at rest before they are pressed.
 */
import assert from 'node:assert/strict';
import { readFile } from 'node:fs/promises';
import { test } from 'node:test';

import type { Locator, Page } from 'playwright-core';

import { centreAtRest } from './support/at-rest.ts';
import { firstStart } from './support/first-start.ts';
import { chooseExport, saveExport } from './support/month-card.ts';
import { openPhone, type Phone } from './support/open-phone.ts';
import { COLORS, readPicture } from './support/read-picture.ts';
import { plainPhoto, seedPhotos } from './support/seed-photos.ts';
import { ago, DAY } from './support/seed.ts';
import { storedEntries, storedPreference } from './support/stored.ts';
import { chooseFile, press, sees } from './support/thumb.ts';
import { until } from './support/until.ts';

type FilePayload = { name: string; mimeType: string; buffer: Buffer };

/** A print that sways never stands still enough to be clicked. */
const CALM = { reducedMotion: 'reduce' } as const;

/**
 * Files in others go ahead of the coloured ones, so a bad file placed there is met before any good
 * one.
 */
async function pickFromGallery(phone: Phone, colors: readonly string[], others: FilePayload[] = []) {
  const files = [...others];
  for (const color of colors) {
    files.push({ name: `${color}.jpg`, mimeType: 'image/jpeg', buffer: await plainPhoto(phone, color) });
  }
  await chooseFile(phone.page, 'Gallery', files);
}

async function share(page: Page): Promise<Buffer> {
  // The wait for the download starts together with the press; begun afterwards, it could miss a
  // quick one.
  const [download] = await Promise.all([
    page.waitForEvent('download', { timeout: 60_000 }),
    press(page, 'Share with frame'),
  ]);
  return readFile(await download.path());
}

async function drag(page: Page, what: Locator, dx: number, dy: number): Promise<void> {
  const { x, y } = await centreAtRest(what);
  await page.mouse.move(x, y);
  await page.mouse.down();
  // Moving in eight steps gives the page a run of move events, as a finger would, rather than a
  // single jump.
  await page.mouse.move(x + dx, y + dy, { steps: 8 });
  await page.mouse.up();
}

test('the photos of a month hang on the wall, in the album and in its celebration', async () => {
  const phone = await openPhone({ ...CALM, slowToasts: true });
  await firstStart(phone, { birthDate: ago(phone, 50 * DAY) });
  await phone.visit('/monthly');
  await press(phone.page, 'Add the 2-month photo');
  // The first 200 bytes of a real JPEG: the type and the name look right, but the picture can't be
  // opened.
  const cutOff = (await plainPhoto(phone, 'gray')).subarray(0, 200);
  await pickFromGallery(phone, COLORS, [{ name: 'cut.jpg', mimeType: 'image/jpeg', buffer: cutOff }]);
  // The dots in the pattern stand for characters that may vary, such as the kind of apostrophe.
  // One message has to tell both that the good photos were saved and that a file was left out.
  await sees(phone.page, /^2-month photo saved.· Photos that can.t be opened/);
  await press(phone.page, '2 months');
  await press(phone.page, 'Make cover');
  await sees(phone.page, 'Cover changed');
  await phone.page.keyboard.press('ArrowRight');
  await phone.page.getByRole('heading', { name: 'Photo 2 of 3' }).waitFor();

  await phone.reopen();
  // Taken after the reopening and not at the top of the test; the lines before it go through
  // phone.page for the same reason.
  const { page } = phone;
  await phone.visit('/monthly');
  const print = page.getByRole('button', { name: '2 months', exact: true });
  await print.getByText('3', { exact: true }).waitFor();
  // The middle of the print is red, the photo that was made the cover, so the choice outlived the
  // reopening.
  assert.deepEqual((await readPicture(page, print, [0.5])).colors, ['red']);

  await phone.visit('/album');
  const tiles = page.getByRole('button').filter({ has: page.locator('img') });
  // Counted from zero, so this is the third tile, and the viewer has to open at "Photo 3 of 3".
  await tiles.nth(2).click();
  await page.getByRole('heading', { name: 'Photo 3 of 3' }).waitFor();
  await page.getByRole('button', { name: /celebration/i }).click();
  await page.waitForURL(/celebrate\?kind=month&value=2/);
  await page.getByRole('button', { name: 'Edit', exact: true }).last().click();
  await press(page, 'Done');
  await press(page, 'Photo');
  // A third radio is there only if the card offers at least three photos of the month.
  await page.getByRole('radio', { name: 'This month' }).nth(2).waitFor();
  await phone.close();
});

test('a card compares two months, and the viewer shares that design at one press', async () => {
  const phone = await openPhone(CALM);
  const { page } = phone;
  const month = (n: number) =>
    ({
      id: `month-${n}`,
      kind: 'firsts',
      data: { title: '', month: n },
      startedAt: ago(phone, (3 - n) * DAY),
    }) as const;
  // The helper puts month 1 two days back and month 2 one day back, (3 - 1) and (3 - 2), so the
  // entries stand in the order of their months.
  await firstStart(phone, { birthDate: ago(phone, 70 * DAY), entries: [month(1), month(2)] });
  await seedPhotos(phone, 'month-1', [await plainPhoto(phone, 'red')]);
  await seedPhotos(phone, 'month-2', [await plainPhoto(phone, 'blue')]);
  // An index that is no number must not keep the viewer from opening the entry.
  await phone.visit('/photos?entry=month-2&index=nonsense');
  await press(page, 'Edit');
  await page.getByRole('radio', { name: 'Then and now' }).click();
  await press(page, 'Done');

  await press(page, 'Sticker');
  await page.getByRole('radio', { name: 'Crown' }).click();
  const slider = page.getByRole('slider');
  await drag(page, slider, 60, 0);
  // The slider starts at 33. Waiting for any other value proves that the drag took effect; without
  // it, the return to 33 after Undo would prove nothing.
  await slider.and(page.locator(':not([aria-valuenow="33"])')).waitFor();
  await press(page, 'Undo');
  await slider.and(page.locator('[aria-valuenow="33"]')).waitFor();
  await press(page, 'Done');

  const sticker = page.getByRole('group', { name: 'Move the sticker' });
  await drag(page, sticker, -100, 10);
  await chooseExport(page);
  // One sample falls on each of the two photos: red from month 1 comes first, blue from month 2
  // second.
  const compared = { size: [1440, 1800], colors: ['red', 'blue'] };
  assert.deepEqual(await readPicture(page, (await saveExport(page)).content, [0.28, 0.72]), compared);
  // The sticker was dragged 100 pixels to the left, so its stored x has to be a negative fraction.
  assert.match(
    JSON.stringify(await storedPreference(phone, 'photos:shareLook')),
    /"sticker-crown":\{"x":-0\./,
  );

  await page.goBack();
  // The viewer has no editor open here: the same size and colours show that it took over the
  // design made before.
  assert.deepEqual(await readPicture(page, await share(page), [0.28, 0.72]), compared);
  await phone.close();
});

test('the photo of any entry is shared in a frame, and one whose file is gone is not', async () => {
  const phone = await openPhone(CALM);
  const { page } = phone;
  await firstStart(phone, {
    entries: [{ id: 'diaper', kind: 'diaper', data: { wet: true, dirty: false }, startedAt: phone.now() }],
  });
  await seedPhotos(phone, 'diaper', [await plainPhoto(phone, 'lime')]);
  await phone.visit('/history');
  await press(page, 'View photo 1 of 1');
  // The point at 0.05 lies on the frame, which is none of the known colours, hence undefined; the
  // one at 0.5 lies on the photo.
  assert.deepEqual(await readPicture(page, await share(page), [0.05, 0.5]), {
    size: [1440, 1800],
    colors: [undefined, 'lime'],
  });

  // Not an empty folder: the browser would complain of each request for the file.
  await page.evaluate(async () => {
    const folder = await caches.open('photos');
    for (const file of await folder.keys()) await folder.put(file, new Response(''));
  });
  await page.reload();
  let downloads = 0;
  // Counting starts before the press, so that no download can slip by.
  page.on('download', () => downloads++);
  await press(page, 'Share with frame');
  await sees(page, 'Couldn’t prepare the photo to share.');
  // The button is enabled again once the attempt is over. Before that, a count of zero could
  // merely mean that the download was still to come.
  await page.getByRole('button', { name: 'Share with frame', disabled: false }).waitFor();
  assert.equal(downloads, 0);
  await phone.close();
});

test('belly photos can be taken back, and their card knows the size of the week', async () => {
  const phone = await openPhone({ ...CALM, slowToasts: true });
  const { page } = phone;
  // A negative ago lies ahead: 280 - 91 - 3 = 186 days until the due date. That makes 94 days of
  // pregnancy, or 13 weeks and 3 days, which falls in the 14th week.
  const dueDate = ago(phone, -(280 - 13 * 7 - 3) * DAY)
    .toISOString()
    .slice(0, 10);
  await firstStart(phone, { pregnancy: { dueDate, consentAt: phone.now().toISOString() } });
  await phone.visit('/pregnancy/belly');
  await press(page, 'Week 14 photo');
  await pickFromGallery(phone, ['red', 'blue']);
  await press(page, 'Undo');
  await until(() => storedEntries(phone, 'pregnancy'), []);
  await sees(page, '0 weeks with a photo');
  // Photos are marked as deleted and their rows stay, so the query has to leave out the marked
  // ones.
  assert.deepEqual(await phone.rows('SELECT id FROM photos WHERE deleted_at IS NULL'), []);

  await press(page, 'Week 14 photo');
  await pickFromGallery(phone, ['red', 'blue']);
  await press(page, 'Week 14');
  await press(page, 'Edit');
  await press(page, 'Done');
  await press(page, 'Sticker');
  await page.getByRole('radio', { name: 'Size this week' }).waitFor();

  await page.goBack();
  await press(page, 'Edit entry');
  await page.getByRole('button', { name: 'Remove photo' }).first().click();
  await press(page, 'Save');
  // With one photo left of two, the print drops its number. Waiting for that keeps the row count
  // below from being read too early.
  await page
    .getByRole('button', { name: 'Week 14', exact: true })
    .getByText('2', { exact: true })
    .waitFor({ state: 'detached' });
  await page.waitForURL(/belly/);
  assert.equal((await phone.rows('SELECT id FROM photos WHERE deleted_at IS NULL')).length, 1);
  await phone.close();
});
