/*
 * Feeds export files of several baby trackers to the import screen and checks both what it reports
 * and what ends up in the database. One test imports the same archive twice with a deletion in
 * between. The other runs in Spanish, first with a table that has an entry from before the birth,
 * then with a damaged backup. That second file must leave the count as the first one left it.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import health from '../../lib/i18n/en/health.json' with { type: 'json' };
import { csvOf, daybookOf, zipOf } from '../support/export-files.ts';
import { firstStart } from './support/first-start.ts';
import { openPhone } from './support/open-phone.ts';
import { ago, DAY } from './support/seed.ts';
import { storedEntries } from './support/stored.ts';
import { chooseFile, press, sees } from './support/thumb.ts';

/**
 * The name and type say nothing about the format, so the app has only the content to go by.
 */
const pickFile = (page: Page, button: string, buffer: Buffer) =>
  chooseFile(page, button, { name: 'export', mimeType: 'application/octet-stream', buffer });

test('the second baby of an archive is imported once, and what was deleted stays deleted', async () => {
  // Emma's sleep is there to be left out: choosing Leo must offer two entries, not three.
  const archive = zipOf({
    'Emma_sleep.csv': 'Time,Duration (min)\n9/16/26 7:00,30',
    'Leo_diaper.csv': 'Time,Status\n9/16/26 8:00,Mixed',
    'Leo_formula.csv': 'Time,Amount (ml)\n9/16/26 9:00,120',
  });
  const phone = await openPhone();
  const { page } = phone;
  await firstStart(phone);
  // Runs the whole import afresh with the same bytes, so the second run differs only by what was
  // deleted meanwhile.
  async function importLeo() {
    await phone.visit('/import');
    await pickFile(page, 'Choose file', archive);
    await sees(page, 'How to get the file from Baby Tracker (Nighp)');
    await press(page, 'Leo');
    await press(page, 'Import 2 entries to Vera');
  }

  await importLeo();
  await sees(page, '2 entries imported · 0 already there');
  await phone.visit('/');
  await page.getByRole('button', { name: 'Mixed' }).click();
  await press(page, 'Delete');
  await sees(page, 'None yet today');

  await importLeo();
  // The deleted diaper still counts as already there, because its row stays with a deletion time.
  // The query below leaves such rows out and finds the feed alone.
  await sees(page, '0 entries imported · 2 already there');
  assert.deepEqual(await phone.rows('SELECT kind FROM entries WHERE deleted_at IS NULL'), [{ kind: 'feed' }]);
  await phone.close();
});

test('in Spanish a milestone is matched and the birth is minded; a cut-off backup changes nothing', async () => {
  const phone = await openPhone({ locale: 'es-ES', viewport: { width: 360, height: 780 } });
  const { page } = phone;
  await firstStart(phone);
  // The title is taken from the English texts although the phone speaks Spanish, so the match
  // can't depend on the language of the app.
  const title = health.milestones.items.m2_social_2;
  const row = (days: number) => ({
    _activityKey: days,
    'Start Date/time (Epoch)': ago(phone, days * DAY).getTime(),
  });
  const nara = csvOf([
    { Type: 'Milestone', ...row(1), '[Milestone] Milestone': title },
    { Type: 'Diaper', ...row(30) },
  ]);

  await phone.visit('/import');
  await pickFile(page, 'Elegir archivo', Buffer.from(nara));
  // In sight without a scroll: the button below it doesn't ask again.
  await page.getByText(/anterior al nacimiento/).evaluate(
    (warning) =>
      new Promise((resolve) => {
        // An observer reports once as soon as it starts, so a warning already in sight resolves
        // this at once. One below the edge would leave it waiting, where a plain wait for the text
        // would pass.
        new IntersectionObserver(([seen]) => seen?.isIntersecting && resolve(true)).observe(warning);
      }),
  );
  await press(page, /^Importar 1 /);
  await sees(page, /^1 .* importad/);
  const firsts = await storedEntries(phone, 'firsts');
  assert.deepEqual(firsts[0]?.data, { title, milestone: 'm2_social_2' });

  // 2,000 baths, a millisecond apart, make a file well beyond the 32,768 bytes that are kept of
  // it, so it begins properly and breaks off.
  const baths = Array.from({ length: 2000 }, (_, uid) => ({
    uid: `${uid}`,
    type: 'bath',
    start_millis: ago(phone, DAY + uid).getTime(),
  }));
  await phone.visit('/import');
  await pickFile(page, 'Elegir archivo', daybookOf({ daily_actions: baths }).subarray(0, 8 * 4096));
  await page
    .getByRole('alert')
    .getByText(/leer el archivo/)
    .waitFor();
  // The one entry is the milestone from before; no bath got in.
  assert.deepEqual(await phone.rows('SELECT count(*) AS count FROM entries'), [{ count: 1 }]);
  await phone.close();
});
