import { placeholders } from '@/data/records/stored-values';
import type { Database } from '@/platform/database/database-types';

import type { ServerRow } from '../client/server-schema';
import { isBadContent, isPermissionDenied } from '../sync-errors';
import { noteDiscarded } from './discarded';
import { deletePhotoRows, removePhotoFiles } from './local-photos';
import { copyAuthors, markClean, overwriteRows } from './local-rows';
import { atPace } from './pace';
import { ask, fetchRows, mayWrite, noteUnsent, type Run, whileLineHolds } from './run';
import { BABIES, ENTRIES, type LocalRow, ofAFamily, type SyncedTable, toServer } from './tables';

/** Sends the table's changed rows. */
export function pushTable(run: Run, table: SyncedTable): Promise<void> {
  return whileLineHolds(run, async (pace) => {
    let last: DirtyRow | undefined;
    do {
      const batch = await atPace(pace, table.pageSize, async (size) => {
        const rows = await dirtyRows(run, table, size, last);
        if (rows.length > 0) await pushRows(run, table, rows);
        return rows;
      });
      last = batch.at(-1);
    } while (last);
  });
}

export type DirtyRow = LocalRow & { position: number };

/** The next changed rows of a family whose parent the server has. Going by position, a run meets each row once. */
export function dirtyRows(
  run: Run,
  table: SyncedTable,
  most: number,
  after?: DirtyRow,
  only = 'TRUE',
): Promise<DirtyRow[]> {
  const { name, parent } = table;
  const parentSent = parent
    ? `EXISTS (SELECT 1 FROM ${parent.table.name} AS parent WHERE parent.id = ${name}.${parent.column}
               AND (parent.dirty = 0 OR parent.id IN (${placeholders(run.knownToServer)})))`
    : 'TRUE';
  return run.db.all(
    `SELECT rowid AS position, * FROM ${name}
     WHERE dirty = 1 AND rowid > ? AND ${only} AND ${ofAFamily(table)} AND ${parentSent} ORDER BY rowid LIMIT ?`,
    after?.position ?? 0,
    ...(parent ? run.knownToServer : []),
    most,
  );
}

/** One row that the server won't take fails its whole batch, which is then sent row by row. */
export async function pushRows(run: Run, table: SyncedTable, rows: readonly LocalRow[]): Promise<void> {
  let echoed: ServerRow[];
  try {
    echoed = await upsert(run, table, rows);
  } catch (error) {
    const refused = isPermissionDenied(error);
    if (!refused && !isBadContent(error) && !(error instanceof UnreadableRow)) throw error;
    if (rows.length > 1) for (const row of rows) await pushRows(run, table, [row]);
    else if (refused && !(await mayWrite(run, table, rows))) await discardLocal(run, table, rows);
    else await passOver(run, table, rows, error);
    return;
  }
  if (!table.core) return markClean(run.db, table, rows);

  const taken = new Set(echoed.map((row) => row.id));
  await run.db.transaction(async (tx) => {
    await markClean(
      tx,
      table,
      rows.filter((row) => taken.has(row.id)),
    );
    await copyAuthors(tx, table, echoed);
  });
  if (table === ENTRIES && taken.size > 0) run.changed = true;
  // The server keeps its own state of a row unless ours is later.
  await takeServerCopies(
    run,
    table,
    rows.filter((row) => !taken.has(row.id)),
    'keep',
  );
}

class UnreadableRow extends Error {}

async function upsert(run: Run, table: SyncedTable, rows: readonly LocalRow[]): Promise<ServerRow[]> {
  const request = run.client.from(table.name).upsert(
    rows.map((row) => readable(table, row)),
    { onConflict: 'id' },
  );
  if (!table.core) return (await ask(run, request)) ?? [];
  const echo = table === ENTRIES ? 'id, created_by, updated_by' : 'id';
  return ask(run, request.select<string, ServerRow>(echo));
}

function readable(table: SyncedTable, row: LocalRow): Record<string, unknown> {
  try {
    return toServer(table, row);
  } catch {
    throw new UnreadableRow(`Unreadable row ${row.id} in ${table.name}`);
  }
}

async function passOver(
  run: Run,
  table: SyncedTable,
  rows: readonly LocalRow[],
  error: unknown,
): Promise<void> {
  noteUnsent(run, error);
  if (!table.core) return;
  const known = await fetchRows(
    run,
    table,
    rows.map((row) => row.id),
  );
  run.knownToServer.push(...known.map((row) => row.id));
}

/** What somebody without rights has changed is never sent again. */
async function discardLocal(run: Run, table: SyncedTable, rows: readonly LocalRow[]): Promise<void> {
  if (table.core) await takeServerCopies(run, table, rows, 'takeBack');
  else await markClean(run.db, table, rows);
  noteDiscarded(rows.length);
}

/** Replaces the rows that were sent in vain by the server's, unless they were edited meanwhile. */
async function takeServerCopies(
  run: Run,
  table: SyncedTable,
  sent: readonly LocalRow[],
  withoutCopy: 'keep' | 'takeBack',
): Promise<void> {
  if (sent.length === 0) return;
  const copies = await fetchRows(
    run,
    table,
    sent.map((row) => row.id),
  );
  const files = await run.db.transaction(async (tx) => {
    const untouched = await stillAsSent(tx, table, sent);
    if (untouched.size > 0) run.changed = true;
    await markClean(tx, table, sent);
    await overwriteRows(
      tx,
      table,
      copies.filter((copy) => untouched.has(copy.id)),
    );
    for (const copy of copies) untouched.delete(copy.id);
    return withoutCopy === 'takeBack' ? takeBack(run, tx, table, [...untouched]) : [];
  });
  await removePhotoFiles(files);
}

async function stillAsSent(
  tx: Database,
  table: SyncedTable,
  sent: readonly LocalRow[],
): Promise<Set<string>> {
  const times = new Map(sent.map((row) => [row.id, row.updated_at]));
  const now = await tx.all<LocalRow>(
    `SELECT id, updated_at FROM ${table.name} WHERE id IN (${placeholders(sent)})`,
    ...times.keys(),
  );
  return new Set(now.filter((row) => row.updated_at === times.get(row.id)).map((row) => row.id));
}

/**
 * What the server doesn't have, or doesn't show to this user any more. Entries go with their photos. A profile that was
 * never in the family leaves it, and takes what was logged for it along. Gives the files that nothing needs any more.
 */
async function takeBack(
  { families }: Run,
  tx: Database,
  table: SyncedTable,
  ids: readonly string[],
): Promise<string[]> {
  if (table === BABIES) {
    const seen = families.map(({ id }) => id);
    await tx.run(
      `UPDATE babies SET family_id = NULL WHERE id IN (${placeholders(ids)}) AND family_id IN (${placeholders(seen)})`,
      ...ids,
      ...seen,
    );
    return [];
  }
  const files = await deletePhotoRows(tx, `entry_id IN (${placeholders(ids)})`, ...ids);
  await tx.run(`DELETE FROM entries WHERE id IN (${placeholders(ids)})`, ...ids);
  return files;
}
