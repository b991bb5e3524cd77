import type { SyncedTableName } from '@/data/records/synced-rows';
import type { Database } from '@/platform/database/database-types';

/** The last row that was received. Its time stays the server's own text, microseconds and all. */
export interface Cursor {
  at: string;
  id: string;
}

/**
 * What the engine notes beside the cursors, in the same table, so that it changes in one transaction with them: whose
 * diary this is, the memberships that the cursors cover, the profiles that were left out, the last download that failed,
 * the file of the one that is under way, and when a cursor was stored whose overlap is still to be read.
 */
type Note =
  'user' | 'memberships' | 'leftOut' | 'failedDownload' | 'arrivingFile' | `overlap:${SyncedTableName}`;

export function readCursor(db: Database, table: SyncedTableName | Note): Promise<Cursor | null> {
  return db.first('SELECT cursor_at AS at, cursor_id AS id FROM sync_state WHERE table_name = ?', table);
}

/** All that is kept, notes too, in one question: every pass asks. */
export async function readCursors(db: Database): Promise<Partial<Record<SyncedTableName | Note, Cursor>>> {
  const rows = await db.all<Cursor & { name: string }>(
    'SELECT table_name AS name, cursor_at AS at, cursor_id AS id FROM sync_state',
  );
  return Object.fromEntries(rows.map(({ name, at, id }) => [name, { at, id }]));
}

export async function storeCursor(
  db: Database,
  table: SyncedTableName | Note,
  cursor: Cursor,
): Promise<void> {
  await db.run(
    'INSERT OR REPLACE INTO sync_state (table_name, cursor_at, cursor_id) VALUES (?, ?, ?)',
    table,
    cursor.at,
    cursor.id,
  );
}

export async function readNote(db: Database, note: Note): Promise<string | null> {
  return (await readCursor(db, note))?.id ?? null;
}

export async function storeNote(db: Database, note: Note, text: string | null): Promise<void> {
  if (text === null) await db.run('DELETE FROM sync_state WHERE table_name = ?', note);
  else await storeCursor(db, note, { at: '', id: text });
}

/** The next pull begins with the first row. */
export async function clearCursors(db: Database): Promise<void> {
  await db.run("DELETE FROM sync_state WHERE table_name NOT IN ('user', 'leftOut', 'arrivingFile')");
}
