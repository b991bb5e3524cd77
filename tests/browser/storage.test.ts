/*
 * Runs the app in a browser against trouble with its storage: leftovers of a cut-off start, files
 * that another page still holds, a damaged page in the database, and a quota that is used up.
 * Where a test changes the files themselves, withFiles first leaves the app, and the next visit
 * starts it on what the test has left there. The tests share no state: each opens a phone and
 * closes it at its end.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { rowsInPage } from './support/database-worker.ts';
import { firstStart } from './support/first-start.ts';
import { openPhone, type Phone } from './support/open-phone.ts';
import { ago, HOUR } from './support/seed.ts';
import { press, sees } from './support/thumb.ts';
import { until } from './support/until.ts';

type Files = Map<string, FileSystemFileHandle>;

/** Works on the files in which the browser keeps the diary. They are free only while no page has the app open. */
async function withFiles(phone: Phone, change: (files: Files, folder: FileSystemDirectoryHandle) => unknown) {
  // The icon has the app's origin, and so the same private folder, but runs none of its code.
  await phone.page.goto(`${phone.address}/favicon.ico`);
  // The change travels as its source text, so it can use only its two arguments and what it
  // declares itself. A variable of the test around it would not exist in the page.
  await phone.page.evaluate(`(async () => {
    const root = await navigator.storage.getDirectory();
    const folder = await root.getDirectoryHandle('expo-sqlite');
    const files = new Map();
    for await (const [name, file] of folder) files.set(name, file);
    await (${change})(files, folder);
  })()`);
}

test('a first start that was cut off while it made its files opens the next time', async () => {
  const phone = await openPhone();
  await withFiles(phone, async (files, folder) => {
    for (const name of files.keys()) await folder.removeEntry(name);
    await folder.getFileHandle('first', { create: true });
  });
  await phone.visit('/');
  await phone.page.waitForURL(`${phone.address}/welcome`);
  await phone.close();
});

test('a diary whose page was just closed opens in the next one', async () => {
  const phone = await openPhone();
  await firstStart(phone, { name: 'Vera' });
  const next = await phone.page.context().newPage();
  await next.goto(phone.address);
  // The first try has failed.
  await next.waitForFunction(() => window.database && window.database.nativeDatabaseId > 0);
  // Only now are the files let go. Closed any earlier, the next page might open them at once, and
  // no second try would be tested.
  await phone.page.close();
  await sees(next, 'Vera');
  assert.deepEqual(await rowsInPage(next, 'SELECT name FROM babies'), [{ name: 'Vera' }]);
  await phone.close();
});

test('a diary that is damaged in the middle says so, and goes on with what can be read', async () => {
  const phone = await openPhone({ complaint: /malformed/ });
  await firstStart(phone, {
    name: 'Vera',
    entries: [
      { kind: 'diaper', data: { wet: true, dirty: false }, startedAt: ago(phone, HOUR), note: 'Damaged' },
    ],
  });
  // All of it into the one file, once the app reads nothing.
  const intoFile = () => phone.rows<{ busy: number }>('PRAGMA wal_checkpoint(TRUNCATE)');
  // SQLite answers with one row, whose busy is 1 while something blocks the checkpoint, so it is
  // asked again until that is 0.
  await until(() => intoFile().then(([log]) => log?.busy, String), 0);
  await withFiles(phone, async (files) => {
    const PAGE = 4096;
    for (const file of files.values()) {
      const bytes = new Uint8Array(await (await file.getFile()).arrayBuffer());
      // This decoding gives one character for each byte, so the index is also the offset in the
      // file.
      const at = new TextDecoder('latin1').decode(bytes).indexOf('Damaged');
      if (at < 0) continue;
      // Back to the start of the page: a note at 9000 is 808 into its page, so bytes 8192 to 12287
      // are blanked.
      const page = at - (at % PAGE);
      const writable = await file.createWritable();
      await writable.write(bytes.fill(0, page, page + PAGE));
      await writable.close();
    }
  });

  await phone.visit('/');
  await sees(phone.page, /^Part of the diary’s file is damaged/);
  await press(phone.page, 'Keep what can be read');
  await sees(phone.page, 'Vera');
  await phone.reopen();
  await sees(phone.page, 'Vera');
  await phone.close();
});

test('a full phone says so, and the form stays until there is room', async () => {
  const phone = await openPhone({ complaint: /No space available/ });
  await firstStart(phone);
  await phone.visit('/entry/diaper');
  await phone.page.getByRole('textbox', { name: 'Notes' }).fill('Long '.repeat(2000));
  const browser = await phone.page.context().newCDPSession(phone.page);
  // Called without a size, it lifts the limit again.
  const allow = (quotaSize?: number) =>
    browser.send('Storage.overrideQuotaForOrigin', { origin: phone.address, quotaSize });

  await allow(1000);
  await press(phone.page, 'Save');
  await sees(phone.page, 'This phone is full. Make some room and try again.');
  await allow();
  await press(phone.page, 'Save');
  await sees(phone.page, 'Saved · Diaper');
  // One row: the failed try has left nothing behind, and the second has stored the entry once.
  assert.equal((await phone.rows('SELECT 1 FROM entries')).length, 1);
  await phone.close();
});
