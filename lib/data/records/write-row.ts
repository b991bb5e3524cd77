import type { Database, SqlValue } from '@/platform/database/database-types';

import { newId, tableOf, textOf, timestamp } from './stored-values';
import type { SyncedRows, SyncedTableName } from './synced-rows';

// The one way in which the user's changes reach the synced tables. It marks each row as changed, for sync to send.

type SetElsewhere = 'id' | 'created_at' | 'updated_at' | 'created_by' | 'updated_by';

/** Names every column, so that none is forgotten. */
export type NewRow<Table extends SyncedTableName> = Omit<SyncedRows[Table], SetElsewhere | 'deleted_at'>;

/** What is left out, or undefined, stays as it is. */
export type RowChange<Table extends SyncedTableName> = Partial<Omit<SyncedRows[Table], SetElsewhere>>;

/**
 * Takes the current time. A change is always later than the one before it, also when the phone's clock was set back,
 * because the latest change is the one that the family's devices keep.
 */
const CHANGED = `dirty = 1, updated_at = max(?, ifnull(strftime('%Y-%m-%dT%H:%M:%fZ', updated_at, '+0.001 seconds'), ''))`;

/** Gives the row's id, which is a new one unless it is given. */
export async function insertRow<Table extends SyncedTableName>(
  db: Database,
  table: Table,
  row: NewRow<Table>,
  id: string = newId(),
): Promise<string> {
  await insert(db, table, [{ ...row, id }]);
  return id;
}

/** All in one statement. A row whose id is stored already is left as it is. Gives how many were new. */
export async function insertNewRows<Table extends SyncedTableName>(
  db: Database,
  table: Table,
  rows: readonly (NewRow<Table> & { id: string })[],
): Promise<number> {
  return rows.length === 0 ? 0 : insert(db, table, rows, 'ON CONFLICT (id) DO NOTHING');
}

export function changeRow<Table extends SyncedTableName>(
  db: Database,
  table: Table,
  id: string,
  change: RowChange<Table>,
): Promise<void> {
  return changeRows(db, table, change, 'id = ?', id);
}

/** Changes all rows that meet the condition, which is SQL. */
export async function changeRows<Table extends SyncedTableName>(
  db: Database,
  table: Table,
  change: RowChange<Table>,
  condition: string,
  ...params: SqlValue[]
): Promise<void> {
  const columns: [string, SqlValue | undefined][] = Object.entries(change);
  const changed = columns.filter((column): column is [string, SqlValue] => column[1] !== undefined);
  await db.run(
    `UPDATE ${table} SET ${[...changed.map(([name]) => `${name} = ?`), CHANGED].join(', ')} WHERE ${condition}`,
    ...changed.map(([, value]) => value),
    timestamp(),
    ...params,
  );
}

export function deleteRow(db: Database, table: SyncedTableName, id: string): Promise<void> {
  return changeRow(db, table, id, { deleted_at: timestamp() });
}

export function restoreRow(db: Database, table: SyncedTableName, id: string): Promise<void> {
  return changeRow(db, table, id, { deleted_at: null });
}

function insert(
  db: Database,
  table: SyncedTableName,
  rows: readonly Record<string, SqlValue>[],
  onConflict = '',
): Promise<number> {
  const now = timestamp();
  const names = Object.keys(rows[0] ?? {});
  return db.run(
    `INSERT INTO ${table} (${names.join(', ')}, created_at, updated_at, dirty)
     SELECT *, ?, ?, 1 FROM ${tableOf(names)} WHERE TRUE ${onConflict}`,
    now,
    now,
    textOf(rows.map((row) => names.map((name) => row[name] ?? null))),
  );
}
