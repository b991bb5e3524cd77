import { placeholders } from '@/data/records/stored-values';
import type { Database, SqlValue } from '@/platform/database/database-types';

import type { ServerRow } from '../client/server-schema';
import { isWiped, mergeRows } from './merge-rows';
import { readStates, replaceStates } from './server-states';
import { changingColumns, type LocalRow, received, type SyncedTable, toLocal } from './tables';

/**
 * The lists of `textOf` as a table of `column1`, `column2` …. One statement serves all rows: the diary is locked
 * meanwhile, and a parent may be waiting to log.
 */
function tableOf(width: number): string {
  const columns = Array.from({ length: width }, (_, at) => `value ->> ${at} AS column${at + 1}`);
  return `(SELECT ${columns.join(', ')} FROM json_each(?))`;
}

/** One text: thousands of single values are much longer on their way to the database. */
const textOf = (rows: readonly SqlValue[][]) => JSON.stringify(rows);

/**
 * Only the rows that are still as they were read: one that was edited meanwhile has to be sent again. Gives how many
 * they are.
 */
export async function markClean(
  db: Database,
  table: SyncedTable,
  rows: readonly LocalRow[],
): Promise<number> {
  if (rows.length === 0) return 0;
  return db.run(
    `UPDATE ${table.name} SET dirty = 0 FROM ${tableOf(2)} AS sent
     WHERE id = sent.column1 AND updated_at = sent.column2`,
    textOf(rows.map((row) => [row.id, row.updated_at])),
  );
}

/** Only the server knows who wrote a row. */
export async function copyAuthors(
  db: Database,
  table: SyncedTable,
  rows: readonly ServerRow[],
): Promise<void> {
  if (rows.length === 0 || !table.columns.created_by) return;
  await db.run(
    `UPDATE ${table.name} SET created_by = theirs.column2, updated_by = theirs.column3
     FROM ${tableOf(3)} AS theirs
     WHERE id = theirs.column1 AND (created_by IS NOT theirs.column2 OR updated_by IS NOT theirs.column3)`,
    textOf(rows.map((row) => ['id', 'created_by', 'updated_by'].map((name) => received(table, row, name)))),
  );
}

/** What was sent from here comes back with the next pull. */
const SEEN_BEFORE = 'NOT dirty AND julianday(updated_at) = julianday(excluded.updated_at)';

/** Stores the server's rows, put together with what is still to be sent of them. Tells whether anything changed here. */
export async function applyRows(
  tx: Database,
  table: SyncedTable,
  rows: readonly ServerRow[],
): Promise<boolean> {
  const { settled, changed } = await mergeUnsent(tx, table, rows);
  if (!table.naturalKey) {
    const stored = await upsert(tx, table, settled, SEEN_BEFORE);
    if (stored < rows.length) await copyAuthors(tx, table, rows);
    return changed || stored > 0;
  }
  let stored = 0;
  for (const row of settled) {
    if (await makeRoom(tx, table, table.naturalKey, row))
      stored += await upsert(tx, table, [row], SEEN_BEFORE);
  }
  return changed || stored > 0;
}

/**
 * Puts together the rows that are still to be sent from here. Gives those of which nothing of ours is left to send, and
 * whether any of the others has changed.
 */
async function mergeUnsent(tx: Database, table: SyncedTable, rows: readonly ServerRow[]) {
  const settled = new Map(rows.map((row) => [row.id, row]));
  let changed = false;
  const unsent = await dirtyAmong(tx, table, [...settled.keys()]);
  const states = await readStates(tx, unsent);
  for (const ours of unsent) {
    const theirs = toLocal(table, settled.get(ours.id)!);
    const merged = mergeRows(table, states.get(ours.id) ?? [], ours, theirs);
    if (merged === theirs) continue;
    settled.delete(ours.id);
    if (merged !== ours) {
      await overwrite(tx, table, merged);
      changed = true;
    }
    // From now on it is compared with what the server has. Of a wiped row that isn't kept either.
    await replaceStates(tx, ours.id, isWiped(table, ours) ? [] : [theirs]);
  }
  return { settled: [...settled.values()], changed };
}

async function overwrite(tx: Database, table: SyncedTable, row: LocalRow): Promise<void> {
  const names = changingColumns(table);
  await tx.run(
    `UPDATE ${table.name} SET ${names.map((name) => `${name} = ?`).join(', ')} WHERE id = ?`,
    ...names.map((name) => row[name] ?? null),
    row.id,
  );
}

/** Those of the rows that are still to be sent. */
export async function dirtyAmong(
  db: Database,
  table: SyncedTable,
  ids: readonly string[],
): Promise<LocalRow[]> {
  if (ids.length === 0) return [];
  return db.all(`SELECT * FROM ${table.name} WHERE dirty = 1 AND id IN (${placeholders(ids)})`, ...ids);
}

/** Stores the server's rows, whatever stands here. */
export async function overwriteRows(
  tx: Database,
  table: SyncedTable,
  rows: readonly ServerRow[],
): Promise<void> {
  await upsert(tx, table, rows);
}

async function upsert(
  tx: Database,
  table: SyncedTable,
  rows: readonly ServerRow[],
  oursStays = 'FALSE',
): Promise<number> {
  if (rows.length === 0) return 0;
  const names = Object.keys(table.columns);
  return tx.run(
    `INSERT INTO ${table.name} (${names.join(', ')}, dirty)
     SELECT *, 0 FROM ${tableOf(names.length)} WHERE TRUE
     ON CONFLICT (id) DO UPDATE SET ${changingColumns(table)
       .map((name) => `${name} = excluded.${name}`)
       .join(', ')}, dirty = 0
     WHERE (${oursStays}) IS NOT TRUE`,
    textOf(rows.map((row) => names.map((name) => received(table, row, name)))),
  );
}

/** Removes the rows that stand for the same thing as the server's, unless one of them is later: then that one stays. */
async function makeRoom(
  tx: Database,
  table: SyncedTable,
  key: readonly string[],
  row: ServerRow,
): Promise<boolean> {
  const same = key.map((name) => `${name} = ?`).join(' AND ');
  const values = key.map((name) => received(table, row, name));
  const later = await tx.first(
    `SELECT 1 FROM ${table.name} WHERE ${same} AND id <> ? AND julianday(updated_at) > julianday(?)`,
    ...values,
    row.id,
    received(table, row, 'updated_at'),
  );
  if (later) return false;
  await tx.run(`DELETE FROM ${table.name} WHERE ${same} AND id <> ?`, ...values, row.id);
  return true;
}
