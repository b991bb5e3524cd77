/*
 * Checks the SQLite reader against files made by a real database, and against damaged copies of
 * one. The helpers write a table with a chosen page size and read back one column, so most tests
 * compare what went in with what comes out. The damage tests share one file, compute where its
 * pages and cells lie, and change bytes in copies of it.
 */
import { atOnce } from '@/platform/runtime/in-slices';
import { sqliteOf } from '@tests/export-files';
import { seededRandom } from '@tests/seeded-random';

import { openSqlite } from './sqlite-file';

function column(file: Uint8Array, name = 'value', table = 'things') {
  return atOnce(atOnce(openSqlite(file)).rows(table)).map((row) => row.get(name));
}

function fileOf(values: (string | number | null | Uint8Array)[], pageSize: number, after = '') {
  return sqliteOf((db) => {
    db.exec('CREATE TABLE things (id INTEGER PRIMARY KEY, value NUMERIC)');
    const insert = db.prepare('INSERT INTO things (value) VALUES (?)');
    for (const value of values) insert.run(value);
    db.exec(after);
  }, pageSize);
}

/**
 * The text repeats its own length, so texts of different lengths differ from the start.
 */
const textOf = (length: number) => `${length}-`.repeat(length).slice(0, length);

test.each([512, 1024, 4096, 65_536])('reads texts around the limits of a page of %i bytes', (size) => {
  // A leaf keeps up to size - 35 bytes of payload on its own page. At 2 * size - 39 the leaf's
  // share and one overflow page of size - 4 are both exactly full.
  const lengths = [size - 35, 2 * size - 39, size + size / 8, 3 * size];
  // The record's header counts as payload too, so the lengths run from 9 below each limit to 2
  // above it.
  const texts = lengths.flatMap((around) =>
    Array.from({ length: 12 }, (_, step) => textOf(around - 9 + step)),
  );
  expect(column(fileOf(texts, size))).toEqual(texts);
});

test('reads a deep tree in order, without its deleted rows', () => {
  const texts = Array.from({ length: 12_000 }, (_, index) => `${textOf(200)} ${index}`);
  const file = fileOf(texts, 512, 'DELETE FROM things WHERE id % 3 = 0');
  // Row ids start at 1, so the row at index 2 is the first one deleted.
  expect(column(file)).toEqual(texts.filter((_, index) => (index + 1) % 3 !== 0));
});

test('reads every type of value', () => {
  // SQLite stores integers in 1, 2, 3, 4, 6 or 8 bytes, and these powers give one of each size and
  // sign. 0 and 1 take no bytes at all. 2 ** 52 + 1 is still exact as a number.
  const integers = [0, 1, ...[6, 14, 22, 30, 46, 52].flatMap((bits) => [2 ** bits + 1, -(2 ** bits) - 1])];
  const values = [null, ...integers, 36.6, -0.25, '', 'niño 👶'];
  expect(column(fileOf(values, 512))).toEqual(values);
  expect(column(fileOf([Buffer.from('blob')], 512)).map(String)).toEqual(['blob']);
});

test('knows the columns, whatever their quotes and constraints, and only tables with row ids', () => {
  const file = sqliteOf((db) =>
    db.exec(`CREATE TABLE things ("a" DECIMAL(3, 1), [b] TEXT, \`checked\`, primary_key, CHECK (a IN (1, 2)));
      INSERT INTO things VALUES (1, 'b', 3, 4);
      ALTER TABLE things ADD COLUMN later;
      INSERT INTO things VALUES (2, 'b', 3, 4, 5);
      CREATE VIEW seen AS SELECT 1;
      CREATE TABLE keyed (a PRIMARY KEY) WITHOUT ROWID; INSERT INTO keyed VALUES (1)`),
  );
  // The first row was written before `later` was added, so its record is shorter and the value
  // reads as null.
  expect(['a', 'b', 'checked', 'primary_key', 'later'].map((name) => column(file, name))).toEqual([
    [1, 2],
    ['b', 'b'],
    [3, 3],
    [4, 4],
    [null, 5],
  ]);
  expect(column(file, 'a', 'keyed')).toEqual([]);
  expect(['things', 'Things', 'seen'].map(atOnce(openSqlite(file)).hasTable)).toEqual([true, false, false]);
});

describe('a damaged file', () => {
  const PAGE = 512;
  const file = fileOf([...Array.from({ length: 40 }, () => textOf(100)), textOf(2000)], PAGE);
  // The table's root is page 2, which begins at byte 512. With this many rows it is an interior
  // page, whose header holds its last child at offset 8.
  const rightChild = PAGE + 8;
  // Pages are numbered from 1.
  const lastLeaf = (file.readUInt32BE(rightChild) - 1) * PAGE;
  // A leaf's header has 8 bytes, with the number of cells at offset 3. The pointers of 2 bytes
  // follow it, so the last of n is at 8 + 2 * (n - 1), which is 6 + 2 * n.
  const longCell = lastLeaf + file.readUInt16BE(lastLeaf + 6 + 2 * file.readUInt16BE(lastLeaf + 3));
  // After three bytes of size and row id, and what stays on the page of a payload of 2,004.
  const firstOverflow = file.readUInt32BE(longCell + 3 + 39);
  const overflow = (firstOverflow - 1) * PAGE;

  // Each change hits one link or size: 2 is the root's own page, 10 is the type of an index leaf,
  // and the bytes ff ff ff 7f are a size of 2 ** 28 - 1.
  test.each<[string, (bytes: Buffer) => unknown]>([
    ['a page that points to itself', (bytes) => bytes.writeUInt32BE(2, rightChild)],
    ['a page of another type below the root', (bytes) => bytes.writeUInt8(10, lastLeaf)],
    ['a chain that points to itself', (bytes) => bytes.writeUInt32BE(firstOverflow, overflow)],
    ['a chain that ends early', (bytes) => bytes.writeUInt32BE(0, overflow)],
    ['a payload longer than the file', (bytes) => bytes.writeUInt32BE(0xffffff7f, longCell)],
  ])('is refused for %s', (_, damage) => {
    // The tests share `file`, so the damage goes into a copy.
    const damaged = Buffer.from(file);
    damage(damaged);
    expect(() => column(damaged)).toThrow('bad-sqlite');
  });

  test('never passes as a shorter one when it is cut off', () => {
    // The cuts start at 128 because a file shorter than the header of 100 bytes is refused as
    // "not-sqlite" instead.
    for (let length = 128; length < file.length; length += 128) {
      expect(() => column(file.subarray(0, length))).toThrow('bad-sqlite');
    }
  });

  test('comes to an end whichever bytes have changed', () => {
    // The fixed seed makes each run damage the same bytes, so a failure can be repeated.
    const random = seededRandom(3);
    for (let round = 0; round < 500; round++) {
      const damaged = Buffer.from(file);
      // The first 16 bytes stay whole, or the file would be refused before any page is read.
      for (let count = 0; count < 30; count++)
        damaged[16 + Math.floor(random() * (file.length - 16))] = random() * 256;
      // Reading may succeed, as some changes hit just a value or unused space, but if it fails it
      // must be with this one error.
      try {
        column(damaged);
      } catch (error) {
        expect(error).toEqual(new Error('bad-sqlite'));
      }
    }
  });
});
