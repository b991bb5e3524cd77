import type { Database, SqlValue } from '@/platform/database/database-types';

import { newId, tableOf, textOf, timestamp } from './stored-values';
import type { SyncedRows, SyncedTableName } from './synced-rows';

// The one way in which the user's changes reach the synced tables. It marks each row as changed, for sync to send.

type SetElsewhere = 'id' | 'created_at' | 'updated_at' | 'created_by' | 'updated_by';

/** Names every column, so that none is forgotten. */
export type NewRow<Table extends SyncedTableName> = Omit<SyncedRows[Table], SetElsewhere | 'deleted_at'>;

/** What is left out, or undefined, stays as it is. */
export type RowChange<Table extends SyncedTableName> = Partial<Omit<SyncedRows[Table], SetElsewhere>>;

/** An odd millisecond tells that the row holds something that the app has worked out, such as a forgotten feed's end. */
const IS_ODD = 'substr(updated_at, -2, 1) % 2';

/**
 * Takes the current time. A change is always later than the one before it, also when the phone's clock was set back,
 * because the latest change is the one that the family's devices keep.
 */
const CHANGED = `dirty = 1, updated_at = max(?, ${justLater(2)})`;

/** For what the app has worked out: the next odd millisecond. */
const ASSUMED = `dirty = 1, updated_at = ${justLater(1)}`;

/** For a user's change of an entry that leaves its end alone, such as a note or a deletion: a worked-out end stays one. */
const CHANGED_BESIDE = `dirty = 1, updated_at = ${after(`max(?, ${justLater(2)})`, `ended_at IS NOT NULL AND ${IS_ODD}`)}`;

/** So many milliseconds after the row's time, or one more if that is odd. */
function justLater(milliseconds: 1 | 2): string {
  return `ifnull(${after('updated_at', `${milliseconds} + ${IS_ODD}`)}, '')`;
}

function after(time: string, milliseconds: string): string {
  return `strftime('%Y-%m-%dT%H:%M:%fZ', ${time}, '+0.00' || (${milliseconds}) || ' seconds')`;
}

/** The time of a user's change. */
export function changeTime(at: number = Date.now(), holdsAssumed = false): string {
  return timestamp(new Date(Math.floor(at / 2) * 2 + Number(holdsAssumed)));
}

/** Whether the row holds something that the app has worked out. Older versions of the app took any time for any change. */
export function isAssumed({ updated_at }: { updated_at: string }): boolean {
  return Date.parse(updated_at) % 2 === 1;
}

/** Whether the app has worked the row out from this state of it, and no user has changed it since. Its own state counts too. */
export function isAssumedFrom(state: { updated_at: string }, row: { updated_at: string }): boolean {
  const later = Date.parse(row.updated_at) - Date.parse(state.updated_at);
  return isAssumed(row) && later >= 0 && later <= 2;
}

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
  const { ended_at: end, data }: Record<string, unknown> = change;
  const isBeside = table === 'entries' && end === undefined && data === undefined;
  await update(db, table, change, isBeside ? CHANGED_BESIDE : CHANGED, condition, changeTime(), ...params);
}

/**
 * The same for what nobody has done, but the app has worked out from what it knows. It gives way to whatever somebody has
 * changed on another phone, before or after. So it isn't mixed with a user's change that the others are still to hear of:
 * such a row stays as it is.
 */
export async function assumeRows<Table extends SyncedTableName>(
  db: Database,
  table: Table,
  change: RowChange<Table>,
  condition: string,
  ...params: SqlValue[]
): Promise<void> {
  const unmixed = '(dirty = 0 OR id NOT IN (SELECT id FROM server_states))';
  await update(db, table, change, ASSUMED, `${unmixed} AND ${condition}`, ...params);
}

function update(
  db: Database,
  table: SyncedTableName,
  change: object,
  marks: string,
  condition: string,
  ...params: SqlValue[]
): Promise<number> {
  const columns: [string, SqlValue | undefined][] = Object.entries(change);
  const changed = columns.filter((column): column is [string, SqlValue] => column[1] !== undefined);
  return db.run(
    `UPDATE ${table} SET ${[...changed.map(([name]) => `${name} = ?`), marks].join(', ')} WHERE ${condition}`,
    ...changed.map(([, value]) => value),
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
  const names = Object.keys(rows[0] ?? {});
  return db.run(
    `INSERT INTO ${table} (${names.join(', ')}, created_at, updated_at, dirty)
     SELECT *, ?, ?, 1 FROM ${tableOf(names)} WHERE TRUE ${onConflict}`,
    timestamp(),
    changeTime(),
    textOf(rows.map((row) => names.map((name) => row[name] ?? null))),
  );
}
