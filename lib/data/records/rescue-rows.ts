import type { Database, SqlValue } from '@/platform/database/database-types';
import { storageFault } from '@/platform/database/storage-fault';

import { tableOf, textOf, timestamp } from './stored-values';

type Row = Record<string, SqlValue>;

/** Rows that are read at once, as long as all can be. */
const SLICE = 32;
/** One damaged page can hide some thousands of rows. After more than that, the rest is taken for lost. */
const MOST_LOST = 8000;
/** More than any diary has in one table. */
const MOST_ROWS = 500_000;

const TIMES = /^(created|updated|deleted|started|ended)_at$|^birth_date$/;
const TIME = /^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d\.\d{3}Z$/;
const IDS = /^((baby|entry|family)_)?id$/;
const ID = /^[\w.:-]+$/;

/**
 * Copies into a new diary what can still be read of a damaged one. What the server has comes again from there. A born
 * baby whose profile is lost gets one of this name, since nobody would see its entries without. Gives the number of
 * rows.
 */
export async function rescueRows(damaged: Database, whole: Database, lostName: string): Promise<number> {
  const tables = await orNone(tableNames(damaged));
  // The server may still have the row that another belongs to.
  await whole.exec('PRAGMA foreign_keys = OFF');
  try {
    return await whole.transaction(async (tx) => {
      let rescued = 0;
      for (const table of await tableNames(tx)) {
        if (!tables.includes(table)) continue;
        await readWhatIsThere(damaged, table, async (rows) => {
          rescued += await insert(tx, table, rows.filter(isWhole));
        });
      }
      // The cursors would pass over what is lost.
      await tx.exec("DELETE FROM sync_state WHERE table_name <> 'user'");
      await makeLostProfiles(tx, lostName);
      return rescued;
    });
  } finally {
    await whole.exec('PRAGMA foreign_keys = ON');
  }
}

async function tableNames(db: Database): Promise<string[]> {
  const tables = await db.all<{ name: string }>("SELECT name FROM sqlite_schema WHERE type = 'table'");
  return tables.map(({ name }) => name);
}

async function readWhatIsThere(
  db: Database,
  table: string,
  take: (rows: Row[]) => Promise<void>,
): Promise<void> {
  // It has no row ids, and is short.
  if (table === 'server_states') return take(await orNone(db.all<Row>(`SELECT * FROM ${table}`)));

  const ids = await rowIds(db, table);
  let lost = 0;
  for (let at = 0; at < ids.length && lost < MOST_LOST; at += SLICE) {
    const slice = ids.slice(at, at + SLICE);
    const rows = await readRows(db, table, slice);
    await take(rows);
    lost = rows.length > 0 ? 0 : lost + slice.length;
  }
}

/** The index of a table tells them. Where that is damaged too, they are guessed: they follow each other. */
async function rowIds(db: Database, table: string): Promise<number[]> {
  const index = `sqlite_autoindex_${table}_1`;
  try {
    const rows = await db.all<{ id: number }>(
      `SELECT rowid AS id FROM ${table} INDEXED BY ${index} ORDER BY rowid`,
    );
    return rows.map(({ id }) => id).filter(Number.isSafeInteger);
  } catch (error) {
    unlessDamaged(error);
    const [last] = await orNone(
      db.all<{ id: number | null }>(`SELECT max(rowid) AS id FROM ${table} NOT INDEXED`),
    );
    const length = Math.min(last ? Number(last.id) : MOST_ROWS, MOST_ROWS);
    return Array.from({ length }, (_, before) => before + 1);
  }
}

/** Where rows are missing, it halves the range until only those are left out that can't be read. */
async function readRows(db: Database, table: string, ids: readonly number[]): Promise<Row[]> {
  const rows = await orNone(
    db.all<Row>(`SELECT * FROM ${table} WHERE rowid BETWEEN ? AND ?`, ids[0] ?? 0, ids.at(-1) ?? 0),
  );
  if (rows.length === ids.length || ids.length === 1) return rows;
  const half = ids.length / 2;
  return [
    ...(await readRows(db, table, ids.slice(0, half))),
    ...(await readRows(db, table, ids.slice(half))),
  ];
}

function orNone<Item>(items: Promise<Item[]>): Promise<Item[]> {
  return items.catch((error: unknown) => {
    unlessDamaged(error);
    return [];
  });
}

function unlessDamaged(error: unknown): void {
  if (storageFault(error) !== 'damaged') throw error;
}

/**
 * Damage inside of a row makes no error: SQLite gives what it finds. A browser has other types for bytes and for whole
 * numbers that are too big, which the diary never holds.
 */
function isWhole(row: Row): boolean {
  return Object.entries(row).every(([name, value]) => {
    if (value === null) return true;
    if (typeof value === 'number' ? Math.abs(value) > Number.MAX_SAFE_INTEGER : typeof value !== 'string')
      return false;
    if (TIMES.test(name)) return TIME.test(String(value));
    return !IDS.test(name) || ID.test(String(value));
  });
}

/** An older file may lack columns. Rows that lack what the schema demands are left out. */
async function insert(db: Database, table: string, rows: readonly Row[]): Promise<number> {
  const [first] = rows;
  if (!first) return 0;
  const names = Object.keys(first);
  return db.run(
    `INSERT OR IGNORE INTO ${table} (${names.join(', ')})
     SELECT * FROM ${tableOf(names)}`,
    textOf(rows.map((row) => names.map((name) => row[name] ?? null))),
  );
}

/** Older than any that the server may have. Of a pregnancy none is made: it may have ended. */
async function makeLostProfiles(db: Database, name: string): Promise<void> {
  await db.run(
    `INSERT INTO babies (id, name, birth_date, created_at, updated_at, dirty)
     SELECT baby_id, ?, min(started_at), min(started_at), ?, 0 FROM entries
     WHERE kind <> 'pregnancy' AND deleted_at IS NULL AND baby_id NOT IN (SELECT id FROM babies)
     GROUP BY baby_id`,
    name,
    timestamp(new Date(0)),
  );
}
