/*
 * Damages the file of a filled diary in chosen places and checks that opening it works or tells of
 * the damage, and that a rescue carries the readable rows over. The bytes come from fileOfDiary;
 * startWith puts a copy in a new folder and loads the module afresh, while startAgain loads it
 * once more on the same files. The replaced openDatabase works on real files in mockFolder, which
 * has to be set before a diary is opened.
 */
import { mkdtempSync, readFileSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import type { Database } from '@/platform/database/database-types';
import { storageFault } from '@/platform/database/storage-fault';
import { openNodeDatabase } from '@tests/node-database';

import { sampleDiary } from '../../../tools/sample-diary';
import { createBaby, listBabies } from '../records/babies';
import { importEntries } from '../records/entries';
import { addPhoto } from '../records/photos';
import { migrate } from '../records/schema';
import type * as OpenDiary from './open-diary';

const BIRTH = new Date(2026, 0, 1);
const PLACES = 100;
const PAGE = 4096;
/** A phone's storage writes whole sectors. */
const SECTOR = 512;

/**
 * Jest lets a mock factory use an outer variable only when its name begins with mock. The path is
 * put together at each call, so a new folder applies from the next opening on.
 */
let mockFolder = '';
jest.mock('@/platform/database/open-database', () => ({
  openDatabase: async (name: string, onFailure: () => void) =>
    jest.requireActual('@tests/node-database').openNodeDatabase(`${mockFolder}/${name}`, onFailure),
}));

const newFolder = () => mkdtempSync(join(tmpdir(), 'diary-'));

/** With what a sync has left: the entries of the first day are sent, and one of them was changed since. */
async function fileOfDiary(): Promise<Buffer> {
  const file = join(newFolder(), 'whole.db');
  const db = openNodeDatabase(file);
  await migrate(db);
  const { id } = await createBaby(db, { name: 'Vera', sex: null, birthDate: BIRTH });
  const { entries, photos } = sampleDiary(BIRTH, 20);
  await importEntries(db, id, entries);
  for (const photo of photos) await addPhoto(db, photo);
  await db.exec(`
    UPDATE entries SET dirty = 0 WHERE rowid <= 40;
    UPDATE entries SET dirty = 1, note = 'Changed' WHERE rowid = 7;
    INSERT INTO sync_state VALUES ('entries', '2026-01-02', 'x'), ('user', '', 'me');
    PRAGMA wal_checkpoint(TRUNCATE)`);
  // Only the main file is read, so the checkpoint above first has to bring in what may still be in
  // the write-ahead log.
  return readFileSync(file);
}

/** The app as it starts with this file. */
function startWith(file: Buffer): typeof OpenDiary {
  mockFolder = newFolder();
  writeFileSync(join(mockFolder, 'zadure.db'), file);
  return startAgain();
}

function startAgain(): typeof OpenDiary {
  // The module's opening, inUse and diaryDamage begin anew, as after a restart.
  jest.resetModules();
  return jest.requireActual('./open-diary');
}

async function readAll(db: Database) {
  const all = (table: string) => db.all<{ id: string }>(`SELECT * FROM ${table} NOT INDEXED`);
  return { babies: await all('babies'), entries: await all('entries'), photos: await all('photos') };
}

test('a diary damaged at any place opens or says so, and what can still be read goes on in a new file', async () => {
  const file = await fileOfDiary();
  const { entries } = await startWith(file).openDiary().then(readAll);
  const lost: number[] = [];
  for (let place = 0; place < PLACES; place++) {
    // Rounded down to the start of a sector: in a file of 81,920 bytes, place 3 falls on 2,457 and
    // becomes 2,048.
    const at = Math.floor((place * file.length) / PLACES / SECTOR) * SECTOR;
    const app = startWith(Buffer.from(file).fill(place % 2 ? 0 : 0xa5, at, at + SECTOR));
    const fault = await app
      .openDiary()
      .then(readAll)
      .then(() => null, storageFault);
    expect([null, 'damaged']).toContain(fault);

    await app.rescueDiary('Baby');
    const db = await app.openDiary();
    expect(await db.all('PRAGMA integrity_check')).toEqual([{ integrity_check: 'ok' }]);
    lost.push(entries.length - (await readAll(db)).entries.length);
  }
  // Without a page that tells where the tables or the entries are, hardly anything is found. A small diary has several of
  // those in a hundred.
  const withTables = lost.filter((count) => count < entries.length / 2);
  // At most 7 of the 100 places may cost half of the entries or more. At the others, fewer than 30
  // may be lost.
  expect(withTables.length).toBeGreaterThan(PLACES - 8);
  expect(Math.max(...withTables)).toBeLessThan(30);
}, 120_000);

test('a rescued diary sends what was never sent, pulls anew, and shows the entries of a lost profile', async () => {
  const file = await fileOfDiary();
  // The zeros take the name and the bytes around it, so the profile is lost while the entries can
  // still be read.
  const damaged = Buffer.from(file).fill(0, file.indexOf('Vera') - 50, file.indexOf('Vera') + 50);
  const app = startWith(damaged);
  const old = await app.openDiary();
  const before = await old.all<{ baby_id: string }>('SELECT * FROM entries');
  const unsent = await old.all('SELECT * FROM server_states');
  await app.rescueDiary('Baby');

  const db = await app.openDiary();
  expect(await db.all('SELECT * FROM entries')).toEqual(before);
  expect(await db.all('SELECT * FROM server_states')).toEqual(unsent);
  // Without this, two empty lists would pass as equal.
  expect(unsent).toHaveLength(1);
  // The cursor of the entries isn't carried over, so they are pulled from the start.
  expect(await db.all('SELECT table_name, cursor_id FROM sync_state')).toEqual([
    { table_name: 'user', cursor_id: 'me' },
  ]);
  expect(await listBabies(db)).toMatchObject([{ id: before[0]?.baby_id, name: 'Baby' }]);
  expect(await old.all('SELECT * FROM entries')).toEqual(before);
});

test('a diary whose first page is damaged goes on in the new file at every later start', async () => {
  const first = startWith(Buffer.from(await fileOfDiary()).fill(0, 0, SECTOR));
  await expect(first.openDiary()).rejects.toThrow('not a database');
  expect(await first.rescueDiary('Baby')).toBe(0);
  await createBaby(await first.openDiary(), { name: 'Mia', sex: null, birthDate: BIRTH });

  // The first file can neither take nor show a mark. That it was replaced is told by the mark of
  // the second, which isn't 0.
  const { openDiary, diaryDamage } = startAgain();
  expect(await listBabies(await openDiary())).toMatchObject([{ name: 'Mia' }]);
  expect(diaryDamage.get()).toBe(null);
});

test('damage that shows later is told of, whoever asked, and a rescue ends it', async () => {
  const file = await fileOfDiary();
  const at = file.indexOf('Changed');
  // Zeros from the start of the page up to the note: with the note at 10,000, these are bytes
  // 8,192 to 9,999. Opening still succeeds, and the read below meets the damage.
  const app = startWith(Buffer.from(file).fill(0, at - (at % PAGE), at));
  const db = await app.openDiary();
  await expect(db.background.all('SELECT * FROM entries')).rejects.toThrow('malformed');
  expect(storageFault(app.diaryDamage.get())).toBe('damaged');
  await app.rescueDiary('Baby');
  expect(app.diaryDamage.get()).toBe(null);
});
