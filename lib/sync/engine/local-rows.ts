import { placeholders, tableOf, textOf } from '@/data/records/stored-values';
import type { Database } from '@/platform/database/database-types';

import type { ServerRow } from '../client/server-schema';
import { mergeRows } from './merge-rows';
import { addStates, readStates, replaceStates } from './server-states';
import { changingColumns, type LocalRow, received, type SyncedTable, toLocal } from './tables';
import { isWiped, wipedProfiles } from './wiped-rows';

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
    `UPDATE ${table.name} AS ours SET dirty = 0 FROM ${tableOf(['id', 'updated_at'])} AS sent
     WHERE ours.id = sent.id AND ours.updated_at = sent.updated_at`,
    textOf(rows.map((row) => [row.id, row.updated_at])),
  );
}

const AUTHORS = ['id', 'created_by', 'updated_by'];

/** Only the server knows who wrote a row. */
export async function copyAuthors(
  db: Database,
  table: SyncedTable,
  rows: readonly ServerRow[],
): Promise<void> {
  if (rows.length === 0 || !table.columns.created_by) return;
  await db.run(
    `UPDATE ${table.name} AS ours SET created_by = theirs.created_by, updated_by = theirs.updated_by
     FROM ${tableOf(AUTHORS)} AS theirs
     WHERE ours.id = theirs.id
       AND (ours.created_by, ours.updated_by) IS NOT (theirs.created_by, theirs.updated_by)`,
    textOf(rows.map((row) => AUTHORS.map((name) => received(table, row, name)))),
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
  if (table.untouched) await joinUnsentTwins(tx, table, rows);
  const { settled, changed } = await mergeUnsent(tx, table, rows);
  if (!table.naturalKey) {
    const stored = await upsert(tx, table, settled, SEEN_BEFORE);
    if (stored < rows.length) await copyAuthors(tx, table, rows);
    return changed || stored > 0;
  }
  let stored = 0;
  for (const row of settled) {
    if (await makeRoom(tx, table, row)) stored += await upsert(tx, table, [row], SEEN_BEFORE);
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
  if (unsent.length === 0) return { settled: rows, changed };
  const states = await readStates(tx, unsent);
  const wiped = await wipedProfiles(tx);
  for (const ours of unsent) {
    const theirs = toLocal(table, settled.get(ours.id)!);
    const known = isMadeApart(ours, theirs) ? [] : (states.get(ours.id) ?? []);
    const merged = mergeRows(table, known, ours, theirs, wiped);
    if (merged === theirs) continue;
    settled.delete(ours.id);
    if (merged !== ours) {
      await overwrite(tx, table, { ...merged, created_at: theirs.created_at ?? null });
      changed = true;
    }
    // From now on it is compared with what the server has. Of a wiped row that isn't kept either.
    await replaceStates(tx, ours.id, isWiped(table, ours, wiped) ? [] : [theirs]);
  }
  return { settled: [...settled.values()], changed };
}

/**
 * Whether another phone has made the server's row, before ours could arrive: then nobody has seen a state of ours, whatever
 * was sent. Only the server names authors, so that it has told nothing of a row without one.
 */
function isMadeApart(ours: LocalRow, theirs: LocalRow): boolean {
  return ours.created_by === null && ours.created_at !== theirs.created_at;
}

/** What was made here, and never sent, becomes an edit of the row that the server has for the same thing. */
async function joinUnsentTwins(tx: Database, table: SyncedTable, rows: readonly ServerRow[]): Promise<void> {
  for (const row of rows) {
    const { same, values } = sameThing(table, row);
    const joined = await tx.run(
      `UPDATE ${table.name} SET id = ?, created_at = ?
       WHERE ${same} AND id <> ? AND dirty = 1 AND id NOT IN (SELECT id FROM server_states)`,
      row.id,
      received(table, row, 'created_at'),
      ...values,
      row.id,
    );
    if (joined > 0) await addStates(tx, [{ ...table.untouched, id: row.id, updated_at: '' }]);
  }
}

async function overwrite(tx: Database, table: SyncedTable, row: LocalRow): Promise<void> {
  // The server takes over whatever is sent, the time of making too, which must stay the first one's (`isMadeApart`).
  const names = ['created_at', ...changingColumns(table)];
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
     SELECT *, 0 FROM ${tableOf(names)} WHERE TRUE
     ON CONFLICT (id) DO UPDATE SET ${changingColumns(table)
       .map((name) => `${name} = excluded.${name}`)
       .join(', ')}, dirty = 0
     WHERE (${oursStays}) IS NOT TRUE`,
    textOf(rows.map((row) => names.map((name) => received(table, row, name)))),
  );
}

/** Removes the rows that stand for the same thing as the server's, unless one of them is later: then that one stays. */
async function makeRoom(tx: Database, table: SyncedTable, row: ServerRow): Promise<boolean> {
  const { same, values } = sameThing(table, row);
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

/** The condition for rows that stand for the same thing as the server's. */
function sameThing(table: SyncedTable, row: ServerRow) {
  const key = table.naturalKey ?? [];
  return {
    same: key.map((name) => `${name} = ?`).join(' AND '),
    values: key.map((name) => received(table, row, name)),
  };
}
