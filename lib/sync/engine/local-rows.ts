import { placeholders } from '@/data/records/stored-values';
import type { Database } from '@/platform/database/database-types';

import type { ServerRow } from '../client/server-schema';
import { type LocalRow, received, type SyncedTable } from './tables';

/** One statement serves all rows: the diary is locked meanwhile, and a parent may be waiting to log. */
function valueRows(count: number, width: number): string {
  return Array(count)
    .fill(`(${placeholders(Array.from({ length: width }))})`)
    .join(', ');
}

/** Only the rows that are still as they were read: one that was edited meanwhile has to be sent again. */
export async function markClean(db: Database, table: SyncedTable, rows: readonly LocalRow[]): Promise<void> {
  if (rows.length === 0) return;
  await db.run(
    `UPDATE ${table.name} SET dirty = 0 FROM (VALUES ${valueRows(rows.length, 2)}) AS sent
     WHERE id = sent.column1 AND updated_at = sent.column2`,
    ...rows.flatMap((row) => [row.id, row.updated_at]),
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
     FROM (VALUES ${valueRows(rows.length, 3)}) AS theirs
     WHERE id = theirs.column1 AND (created_by IS NOT theirs.column2 OR updated_by IS NOT theirs.column3)`,
    ...rows.flatMap((row) => ['id', 'created_by', 'updated_by'].map((name) => received(table, row, name))),
  );
}

const OURS = 'julianday(updated_at)';
const THEIRS = 'julianday(excluded.updated_at)';
const UNSENT_AND_LATER = `dirty AND ${OURS} > ${THEIRS}`;
const SEEN_BEFORE = `NOT dirty AND ${OURS} = ${THEIRS}`;

/** Stores the server's rows, but for those with a later change that is still to be sent. Tells whether any was stored. */
export async function applyRows(
  tx: Database,
  table: SyncedTable,
  rows: readonly ServerRow[],
): Promise<boolean> {
  if (table.core) {
    const stored = await upsert(tx, table, rows, `(${UNSENT_AND_LATER}) OR (${SEEN_BEFORE})`);
    if (stored < rows.length) await copyAuthors(tx, table, rows);
    return stored > 0;
  }
  if (!table.naturalKey) return (await upsert(tx, table, rows, UNSENT_AND_LATER)) > 0;
  let stored = 0;
  for (const row of rows) {
    if (await makeRoom(tx, table, table.naturalKey, row))
      stored += await upsert(tx, table, [row], UNSENT_AND_LATER);
  }
  return stored > 0;
}

/** Stores the server's rows, whatever stands here. */
export async function overwriteRows(
  tx: Database,
  table: SyncedTable,
  rows: readonly ServerRow[],
): Promise<void> {
  await upsert(tx, table, rows, 'FALSE');
}

async function upsert(
  tx: Database,
  table: SyncedTable,
  rows: readonly ServerRow[],
  oursStays: string,
): Promise<number> {
  if (rows.length === 0) return 0;
  const names = Object.keys(table.columns);
  const changing = names.filter((name) => !table.columns[name]?.fixed);
  return tx.run(
    `INSERT INTO ${table.name} (${names.join(', ')}, dirty)
     SELECT *, 0 FROM (VALUES ${valueRows(rows.length, names.length)}) WHERE TRUE
     ON CONFLICT (id) DO UPDATE SET ${changing.map((name) => `${name} = excluded.${name}`).join(', ')}, dirty = 0
     WHERE (${oursStays}) IS NOT TRUE`,
    ...rows.flatMap((row) => names.map((name) => received(table, row, name))),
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
    `SELECT 1 FROM ${table.name} WHERE ${same} AND (id <> ? OR dirty) AND ${OURS} > julianday(?)`,
    ...values,
    row.id,
    received(table, row, 'updated_at'),
  );
  if (later) return false;
  await tx.run(`DELETE FROM ${table.name} WHERE ${same} AND id <> ?`, ...values, row.id);
  return true;
}
