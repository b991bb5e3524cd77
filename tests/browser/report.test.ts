/*
 * Takes one baby's entries through both ways out, the printed summary and the CSV. The name and
 * the note are full of characters that mean something to HTML, file names or spreadsheets, and
 * must come out as text in each. The choice of sections is made and reloaded first, because the
 * printed headings depend on it.
 */
import assert from 'node:assert/strict';
import { readFile } from 'node:fs/promises';
import { test } from 'node:test';

import { firstStart } from './support/first-start.ts';
import { openPhone } from './support/open-phone.ts';
import { watchPrinting } from './support/printer.ts';
import { sees } from './support/thumb.ts';

const NAME = '<b>Ana</b> & "Pau"';
/**
 * The leading `=` would make a spreadsheet read a formula, and `&amp;` would turn into `&` if it
 * were parsed as HTML.
 */
const NOTE = '=1+1 <b>&amp;</b> "so"';

test('the report is printed as it was written, and the CSV holds the first morning', async () => {
  const phone = await openPhone();
  const { page } = phone;
  await firstStart(phone, {
    name: NAME,
    birthDate: '2026-09-10T12:00+02:00',
    entries: [
      { kind: 'diaper', data: { wet: true, dirty: false }, startedAt: '2026-09-10T06:30+02:00', note: NOTE },
      { kind: 'growth', data: { weightG: 3300 }, startedAt: '2026-09-12T10:00+02:00' },
      { kind: 'diaper', data: { wet: true, dirty: false }, startedAt: '2026-09-14T10:00+02:00' },
    ],
  });
  await phone.visit('/report');
  await page.getByRole('checkbox', { name: 'Growth' }).click();
  await page.reload();
  await page.getByRole('checkbox', { name: 'Growth', checked: false }).waitFor();

  // Watching starts before the press, so that the first print can't be missed.
  const printed = await watchPrinting(page);
  await page.getByRole('button', { name: 'Print' }).click();
  const paper = await printed(`${NAME}’s summary`);
  const frame = page.locator('iframe');
  assert.equal(await frame.getAttribute('sandbox'), 'allow-same-origin allow-modals');
  assert.equal(await paper.locator('h1').textContent(), `${NAME}’s summary`);
  assert.deepEqual(await paper.locator('h2').allTextContents(), ['Baby', 'Notes in the period']);
  assert.equal(await paper.locator('td').last().textContent(), `Wet — ${NOTE}`);
  // A `b` element here would mean that the name or the note was read as markup.
  assert.equal(await paper.locator('b, button, #root').count(), 0);

  await page.getByRole('button', { name: 'Share PDF' }).click();
  await printed('Summary--b-Ana-b-Pau--2026-09-16');
  // Printing a second time must not leave a second frame behind.
  assert.equal(await frame.count(), 1);

  await phone.visit('/export');
  await sees(page, '3 entries will be exported');
  // The download is awaited before the press starts it, or a fast one could be over unnoticed.
  const [download] = await Promise.all([
    page.waitForEvent('download'),
    page.getByRole('button', { name: 'Export CSV' }).click(),
  ]);
  // Each run of special characters becomes one hyphen: `> & "` between the names shrinks to `-`,
  // and the closing quote adds one before the date's own.
  assert.equal(download.suggestedFilename(), '-b-Ana-b-Pau--2026-09-16.csv');
  const [titles, first] = (await readFile(await download.path(), 'utf8')).split('\n');
  assert.match(titles!, /^\uFEFFDate,Start,/);
  // An apostrophe goes before the `=` and the inner quotes are doubled. The entry of 06:30 is kept
  // although the birth was at 12:00.
  assert.equal(first, `2026-09-10,06:30,,,Diaper,Wet,,,,"'=1+1 <b>&amp;</b> ""so""",`);
  await phone.close();
});
