/** Makes files as other apps export them. Browser flows read this too, so it imports nothing of the app. */
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { crc32, deflateRawSync } from 'node:zlib';

/** A ZIP archive of these members, deflated unless `stored`. */
export function zipOf(
  members: Record<string, string | Buffer>,
  { stored = false, comment = '' } = {},
): Buffer {
  const files: Buffer[] = [];
  const directory: Buffer[] = [];
  let offset = 0;
  for (const [title, text] of Object.entries(members)) {
    const [name, content] = [Buffer.from(title), Buffer.from(text)];
    const packed = stored ? content : deflateRawSync(content);
    const facts = Buffer.concat([
      shorts(20, 0, stored ? 0 : 8, 0, 0),
      longs(crc32(content), packed.length, content.length),
      shorts(name.length, 0),
    ]);
    const file = Buffer.concat([longs(0x04034b50), facts, name, packed]);
    directory.push(longs(0x02014b50), shorts(20), facts, shorts(0, 0, 0), longs(0, offset), name);
    files.push(file);
    offset += file.length;
  }
  const central = Buffer.concat(directory);
  const end = [longs(0x06054b50), shorts(0, 0, files.length, files.length), longs(central.length, offset)];
  return Buffer.concat([...files, central, ...end, shorts(comment.length), Buffer.from(comment)]);
}

/** The bytes of a database as SQLite itself writes it. */
export function sqliteOf(fill: (db: DatabaseSync) => void, pageSize = 4096): Buffer {
  const folder = mkdtempSync(join(tmpdir(), 'backup-'));
  try {
    const db = new DatabaseSync(join(folder, 'backup.db'));
    db.exec(`PRAGMA page_size = ${pageSize}; PRAGMA synchronous = OFF; BEGIN`);
    fill(db);
    db.exec('COMMIT');
    db.close();
    return readFileSync(join(folder, 'backup.db'));
  } finally {
    rmSync(folder, { recursive: true });
  }
}

type Rows = Record<string, string | number>[];

/** A backup of Baby Daybook. Each table has the columns that its rows name. */
export function daybookOf(tables: {
  babies?: Rows;
  groups?: Rows;
  growth?: Rows;
  daily_actions: Rows;
}): Buffer {
  return sqliteOf((db) => {
    for (const [table, rows] of Object.entries({ babies: [], ...tables })) {
      const columns = [...new Set(['uid', ...rows.flatMap((row) => Object.keys(row))])];
      db.exec(`CREATE TABLE "${table}" (_id INTEGER PRIMARY KEY, ${columns.join(', ')})`);
      const insert = db.prepare(
        `INSERT INTO "${table}" (${columns.join()}) VALUES (${columns.map(() => '?').join()})`,
      );
      for (const row of rows as Rows) insert.run(...columns.map((column) => row[column] ?? null));
    }
  });
}

/** A CSV text whose rows name their columns; `columns` come first. */
export function csvOf(rows: Rows, columns: string[] = []): string {
  const header = [...new Set([...columns, ...rows.flatMap((row) => Object.keys(row))])];
  const quoted = (cell: string | number = '') =>
    /[",\n]/.test(`${cell}`) ? `"${`${cell}`.replaceAll('"', '""')}"` : cell;
  return [header, ...rows.map((row) => header.map((column) => quoted(row[column])))].join('\r\n');
}

const shorts = (...values: number[]) => Buffer.from(Uint16Array.from(values).buffer);
const longs = (...values: number[]) => Buffer.from(Uint32Array.from(values).buffer);
