/*
 * Writes a birth plan and a weight with a note, then reads them back from the printed documents
 * and the exported table. The name and the note hold characters that mean something in HTML, so
 * text that was put in unescaped would show at once. Choices made in one place, such as leaving
 * out the weight, are looked for again after the screen has been opened anew.
 */
import assert from 'node:assert/strict';
import { readFile } from 'node:fs/promises';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { firstStart } from './support/first-start.ts';
import { openPhone } from './support/open-phone.ts';
import { watchPrinting } from './support/printer.ts';
import { until } from './support/until.ts';

/**
 * The ampersand has to survive in the report's title, while in file names the name becomes
 * "Bean-Co".
 */
const NAME = 'Bean & Co';
/**
 * Put in as markup, the tag would turn into an element and "&amp;" would shrink to "&".
 */
const NOTE = '<b>No</b> students &amp; "visits"';

test('the birth plan and the report are printed as they were written, without what was left out', async () => {
  const phone = await openPhone();
  const { page } = phone;
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  await firstStart(phone, {
    name: NAME,
    pregnancy: { dueDate: '2027-01-20' },
    entries: [
      {
        kind: 'pregnancy',
        data: { type: 'weight', kg: 68.4 },
        startedAt: '2026-09-10T08:00+02:00',
        note: NOTE,
      },
    ],
  });

  await page.getByRole('tab', { name: 'Pregnancy' }).click();
  await page.getByRole('button', { name: /^Birth plan/ }).click();
  await page.getByRole('radio', { name: 'A friend' }).click();
  await page.getByRole('heading', { name: 'The room' }).waitFor();
  await toLastStep(page);
  await page.getByRole('textbox', { name: 'Notes' }).fill(NOTE);
  // At once: what is still waiting is stored on leaving.
  await button('Close').click();
  await page.getByRole('button', { name: /^Midwife summary/ }).click();
  await page.getByRole('checkbox', { name: 'Weight' }).click();
  // Waits until the notes are in the database, as the next visit opens the report from what was
  // stored.
  await until(
    () => phone.rows(`SELECT pregnancy ->> '$.birthPlan.notes' AS notes FROM babies`),
    [{ notes: NOTE }],
  );

  await phone.visit('/report');
  await page.getByRole('checkbox', { name: 'Weight', checked: false }).waitFor();
  // Set up before the press, so that the printing can't be missed. It is set up again for the
  // plan, after another visit.
  let printed = await watchPrinting(page);
  await button('Print').click();
  const report = await printed(`${NAME} – pregnancy`);
  assert.deepEqual(await report.locator('h2').allTextContents(), [
    'Pregnancy',
    'Check-ups and tests',
    'Notes',
  ]);
  // Compares the text the reader sees, tag and entity included.
  assert.ok((await report.locator('td').last().textContent())?.startsWith(NOTE));
  // Neither a bold element made from the note nor the weight that was left out may appear.
  assert.equal(await report.locator('b').or(report.getByText('68.4')).count(), 0);

  const [download] = await Promise.all([page.waitForEvent('download'), button('Export CSV').click()]);
  assert.equal(download.suggestedFilename(), 'Pregnancy-Bean-Co-2026-09-16.csv');
  // The table still holds the weight that the printed report leaves out, next to the note as it
  // was typed.
  assert.match(
    await readFile(await download.path(), 'utf8'),
    /\n2026-09-10,08:00,,,Pregnancy,[^,]*68\.4.*<b>No/,
  );

  await phone.visit('/pregnancy/birth-plan');
  await page.getByRole('radio', { name: 'A friend', checked: true }).waitFor();
  await toLastStep(page);
  printed = await watchPrinting(page);
  await button('Share PDF').click();
  const plan = await printed('Birth-plan-Bean-Co');
  // Of all the steps walked through, only the one with an answer and the one with notes become
  // sections.
  assert.deepEqual(await plan.locator('h2').allTextContents(), [
    'On arrival',
    'Anything else you want to ask for',
  ]);
  assert.equal(await plan.locator('td').last().textContent(), NOTE);
  assert.equal(await plan.locator('b').count(), 0);
  await phone.close();
});

async function toLastStep(page: Page): Promise<void> {
  // The lower bound of 1 picks the bar that counts steps out of any other progress bars.
  const steps = page.locator('[role=progressbar][aria-valuemin="1"]');
  const last = Number(await steps.getAttribute('aria-valuemax'));
  // From step 2 of 9 it presses Next seven times, and on the last step not at all. Each new step
  // is awaited, so that no press falls on the step before.
  for (let step = Number(await steps.getAttribute('aria-valuenow')) + 1; step <= last; step++) {
    await page.getByRole('button', { name: 'Next', exact: true }).click();
    await steps.and(page.locator(`[aria-valuenow="${step}"]`)).waitFor();
  }
}
