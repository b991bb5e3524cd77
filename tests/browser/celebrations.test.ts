/*
 * Each test opens a phone with a clock it can set, fills in a baby and entries, and then acts
 * through the buttons a parent would press. Moving the clock or visiting a page makes a
 * celebration due, and the address of its card tells which one came up. Checks for a missing card
 * need a signal first, such as the app icon or the Undo button, because an address read too early
 * proves nothing. The last test follows one long day into a PNG and onto the clipboard, and
 * measures the picture's own pixels.
 */
import assert from 'node:assert/strict';
import { readFile } from 'node:fs/promises';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { iconBecomes } from './support/app-icon.ts';
import { firstStart } from './support/first-start.ts';
import { openPhone } from './support/open-phone.ts';
import { ago, HOUR, MINUTE, seedBaby, type SeedEntry, seedPreferences } from './support/seed.ts';
import { sees } from './support/thumb.ts';
import { until } from './support/until.ts';

/**
 * Takes the last match in document order, so a second button of the same name doesn't stop the
 * test with a strict mode error.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();
/**
 * Resolves at once if the address already matches, so two cards in a row can be told apart only by
 * their different values.
 */
const cardOf = (page: Page, value: string) =>
  page.waitForURL(
    ({ pathname, searchParams }) => pathname === '/celebrate' && searchParams.get('value') === value,
  );

/**
 * Entries lie 15 minutes apart, counted from the first: 7 from 10:00 end at 11:30, and 30 from
 * 07:00 end at 14:15.
 */
function diapers(count: number, first: Date | string, note?: string): SeedEntry[] {
  return Array.from({ length: count }, (_, index) => ({
    kind: 'diaper',
    data: { wet: true, dirty: false },
    startedAt: new Date(new Date(first).getTime() + index * 15 * MINUTE),
    note,
  }));
}

// Both were born on September 25, so December 25 is their third month-day as well as Christmas,
// and two cards compete for one morning.
test('twins celebrate their month-day and Christmas together and once, in an app left open overnight', async () => {
  const phone = await openPhone({ now: '2026-12-24T11:00+01:00' });
  const birthDate = '2026-09-25T15:00+02:00';
  await firstStart(phone, { birthDate });
  const leo = await seedBaby(phone, { name: 'Leo', birthDate });
  await phone.visit('/', '2026-12-24T22:00+01:00');
  await iconBecomes(phone.page, 'christmas');
  // Only the clock moves here, with no visit or reopening, so the page that was open at 22:00 has
  // to notice the new day itself.
  await phone.setNow('2026-12-25T09:00+01:00');
  await iconBecomes(phone.page, 'month');

  await cardOf(phone.page, '3');
  // The names may be a label, a text or both; taking the first match keeps the wait from failing
  // when both are there.
  await phone.page
    .getByLabel(/Vera and Leo/)
    .or(phone.page.getByText(/Vera and Leo/))
    .first()
    .waitFor();
  await button(phone.page, 'Close').click();
  await sees(phone.page, 'Celebration saved in Baby');
  await cardOf(phone.page, 'christmas');
  await button(phone.page, 'Continue').click();

  // The cards were answered while the other twin was active. Leo's first start of the day must not
  // bring them up again.
  await seedPreferences(phone, { activeBabyId: leo });
  await phone.reopen();
  await iconBecomes(phone.page, 'month');
  await button(phone.page, 'Diaper').click();
  await button(phone.page, 'Undo').waitFor();
  // Still being at home after a logged diaper shows that no card has opened for Leo.
  assert.equal(new URL(phone.page.url()).pathname, '/');
  const [logged] = await phone.rows('SELECT baby_id FROM entries');
  // Proves that the switch to Leo really took effect; otherwise the missing card would say nothing
  // about the second twin.
  assert.equal(logged?.baby_id, leo);
  await phone.close();
});

test('a month keeps its figures and its answer, which the first birthday shows', async () => {
  const phone = await openPhone({ viewport: { width: 360, height: 780 } });
  const { page } = phone;
  const answer = 'The one about the little boat';
  // The fourth month runs from August 16 to September 16. Two diapers fall before it and three
  // after it, which leaves the 7 that the list must still show a year later, when all 12 are in
  // the past.
  await firstStart(phone, {
    birthDate: '2026-05-16T15:00+02:00',
    entries: [
      ...diapers(2, '2026-08-15T10:00+02:00'),
      ...diapers(7, '2026-09-01T10:00+02:00'),
      ...diapers(3, '2026-09-17T10:00+02:00'),
    ],
  });
  await cardOf(page, '4');
  await button(page, 'Write in the capsule').click();
  // The spaces around the answer are there to be trimmed: the field holds the bare answer after
  // the reload.
  await page.getByRole('textbox').fill(`  ${answer} `);

  // With the keyboard up on a small phone.
  await page.setViewportSize({ width: 360, height: 360 });
  await page.getByText(/first.birthday/).waitFor({ state: 'detached' });
  await button(page, 'Save to the capsule').hover();
  // Polled, since the layout needs a moment to settle after the resize. The field must end above
  // the button, and the button must end within the 360 pixels that are left. A missing box counts
  // as not yet.
  await until(async () => {
    const field = await page.getByRole('textbox').boundingBox();
    const save = await button(page, 'Save to the capsule').boundingBox();
    return field && save && field.y + field.height <= save.y && save.y + save.height <= 360;
  }, true);
  await button(page, 'Save to the capsule').click();
  await sees(page, 'Saved to the capsule');
  await page.setViewportSize({ width: 360, height: 780 });

  await page.reload();
  await button(page, 'Open the capsule').click();
  assert.equal(await page.getByRole('textbox').inputValue(), answer);

  await phone.visit('/', '2027-05-16T11:00+02:00');
  await cardOf(page, '1');
  await sees(page, answer);

  await phone.visit('/celebrations');
  await page.getByRole('button').filter({ hasText: 'September 16, 2026' }).click();
  await page.getByRole('img', { name: '7 diapers', exact: true }).waitFor();
  await phone.close();
});

test('the hundredth diaper is celebrated once, and leads to its badge', async () => {
  const phone = await openPhone();
  const { page } = phone;
  const id = await firstStart(phone, { entries: diapers(99, ago(phone, 30 * HOUR)) });
  // Waits until something is stored for this baby's celebrations, so that the hundredth diaper is
  // logged after that and not during the first start.
  await page.waitForFunction((id) => localStorage.getItem(`pref:celebrations:${id}`), id);
  await button(page, 'Diaper').click();
  await button(page, 'Undo').waitFor();
  // Leaves Home and comes back, since the card is expected on the return and not while Undo is on
  // offer.
  await page.getByRole('tab', { name: 'History' }).click();
  await page.waitForURL(/history/);
  await page.getByRole('tab', { name: 'Home' }).click();

  await cardOf(page, 'diaperNinja');
  await button(page, 'See achievements').click();
  await button(page, 'Diaper ninja').click();
  await sees(page, /^Earned$/);
  await button(page, 'Diaper legend').click();
  // 99 seeded diapers and the one just logged make 100, which also counts towards the next badge.
  await sees(page, '100 of 1000');

  // At night, so that the icon tells when the next check is through.
  await phone.visit('/', '2026-09-16T22:00+02:00');
  await iconBecomes(page, 'default');
  await button(page, 'Diaper').click();
  assert.equal(new URL(page.url()).pathname, '/');
  await phone.close();
});

test('a long day is shared whole as an image, and without its notes as a text', async () => {
  const phone = await openPhone({ permissions: ['clipboard-read', 'clipboard-write'] });
  const { page } = phone;
  // The sleep lasts 9 h 30, but only the part after midnight, 00:00 to 06:30, belongs to September
  // 15. That gives the 6 h 30 expected below.
  await firstStart(phone, {
    entries: [
      { kind: 'sleep', data: {}, startedAt: '2026-09-14T21:00+02:00', endedAt: '2026-09-15T06:30+02:00' },
      ...diapers(30, '2026-09-15T07:00+02:00', 'A little red'),
    ],
  });
  await phone.visit(`/day-card?day=${Date.parse('2026-09-15T12:00+02:00')}`);
  await sees(page, '6 h 30');
  // The app starts without them when they are late.
  await page.evaluate(() => document.fonts.ready);

  // The wait for the download starts before the click, or a quick download could be missed.
  const [download] = await Promise.all([page.waitForEvent('download'), button(page, 'As an image').click()]);
  const png = await readFile(await download.path());
  const card = await page.getByTestId('day-card').boundingBox();
  const closing = await page.getByTestId('day-card').getByText('zelto-baby.example').boundingBox();
  // The card must be far taller than a screen, or the picture could be whole without showing that
  // long days work.
  assert.ok(card && closing && card.height > 2000);
  const zoom = 1440 / card.width;
  // A PNG keeps its width at byte 16 and its height at byte 20, both big-endian. A card 360 wide
  // would give a zoom of 4, so its height must come out fourfold, give or take rounding.
  assert.equal(png.readUInt32BE(16), 1440);
  assert.ok(Math.abs(png.readUInt32BE(20) - card.height * zoom) < 2);
  // Moves the closing line's box from page to card coordinates and then to image pixels. Ink found
  // there shows that the picture was painted down to its end, not merely made tall enough.
  const line = [closing.x - card.x, closing.y - card.y, closing.width, closing.height].map((at) => at * zoom);
  assert.ok((await inkIn(page, png, line)) > 0.05);

  // Empties the clipboard first, so that the second call can't pass on the text left by the first.
  const copied = async () => {
    await page.evaluate(() => navigator.clipboard.writeText(''));
    await button(page, 'As text').click();
    const read = () => page.evaluate(() => navigator.clipboard.readText());
    await until(async () => (await read()) !== '', true);
    return read();
  };
  assert.match(
    await copied(),
    /^Vera’s day · Tuesday, September\s15\n\n6\sh\s30\smin of sleep\n.*\(A little red\)$/s,
  );
  await button(page, 'Notes').click();
  await page.getByText('A little red').first().waitFor({ state: 'detached' });
  // No opening parenthesis may follow the count, which is how a note would show.
  assert.match(await copied(), /30 diapers\n\n[^(]*Diaper: Wet$/);
  await phone.close();
});

/** The share of dark pixels in a part of a picture. */
function inkIn(page: Page, png: Buffer, box: number[]): Promise<number> {
  // The browser decodes the picture, so the bytes travel as base64: arguments to the page have to
  // be serializable.
  return page.evaluate(
    async ({ base64, box: [x = 0, y = 0, width = 0, height = 0] }) => {
      const bytes = Uint8Array.from(atob(base64), (char) => char.charCodeAt(0));
      const part = await createImageBitmap(new Blob([bytes]), x, y, width, height);
      const pen = new OffscreenCanvas(part.width, part.height).getContext('2d')!;
      pen.drawImage(part, 0, 0);
      const { data } = pen.getImageData(0, 0, part.width, part.height);
      // Pixels are four bytes each, red first and alpha last. Only the red bytes are looked at,
      // and a pixel counts when its red is below 160 and it is fully opaque. A part of 100 by 20
      // has 2000 pixels, so a share above 0.05 means more than 100 dark ones.
      const dark = data.filter((red, at) => at % 4 === 0 && red < 160 && data[at + 3] === 255);
      return dark.length / (data.length / 4);
    },
    { base64: png.toString('base64'), box },
  );
}
