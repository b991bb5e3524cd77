import { placeholders } from '@/data/records/stored-values';
import type { Database } from '@/platform/database/database-types';

import type { ServerRow } from '../client/server-schema';
import { isBadContent, isPermissionDenied } from '../sync-errors';
import { noteDiscarded } from './discarded';
import { deletePhotoRows, removePhotoFiles } from './local-photos';
import { copyAuthors, dirtyAmong, markClean, overwriteRows } from './local-rows';
import { ask, fetchRows, mayWrite, membershipsOf, noteUnsent, type Request, type Run } from './run';
import { addStates, replaceStates } from './server-states';
import { BABIES, ENTRIES, idsOf, type LocalRow, type SyncedTable, toServer } from './tables';
import { isWiped, wipedProfiles } from './wiped-rows';

/** A request that stores the rows; `echo` names the columns that come back of those it has stored. */
export type Write = (target: Target, rows: Record<string, unknown>[], echo: string) => Request<ServerRow[]>;
type Target = ReturnType<Run['client']['from']>;

/** What the server has already stays as it is there. */
export const INSERT: Write = (target, rows, echo) =>
  target.upsert(rows, { onConflict: 'id', ignoreDuplicates: true }).select(echo);
export const OVERWRITE: Write = (target, rows, echo) =>
  target.upsert(rows, { onConflict: 'id' }).select(echo);

/** Gives the rows that the server left as it has them. One that it won't take at all fails its whole batch. */
export async function send(
  run: Run,
  table: SyncedTable,
  rows: readonly LocalRow[],
  write: Write,
): Promise<LocalRow[]> {
  if (rows.length === 0) return [];
  let echoed: ServerRow[];
  try {
    const sent = rows.map((row) => readable(table, row));
    const echo = table.columns.created_by ? 'id, created_by, updated_by' : 'id';
    echoed = await ask(run, write(run.client.from(table.name), sent, echo));
  } catch (error) {
    const refused = isPermissionDenied(error);
    if (!refused && !isBadContent(error) && !(error instanceof UnreadableRow)) {
      // The server may have stored them all the same.
      await addStates(run.db, await notWiped(run.db, table, rows));
      throw error;
    }
    const kept: LocalRow[] = [];
    if (rows.length > 1) for (const row of rows) kept.push(...(await send(run, table, [row], write)));
    else if (refused && !(await mayWrite(run, table, rows))) await discardLocal(run, table, rows);
    else await passOver(run, table, rows, error);
    return kept;
  }
  const taken = new Set(idsOf(echoed));
  await run.db.transaction(async (tx) => {
    await markSent(
      tx,
      table,
      rows.filter((row) => taken.has(row.id)),
    );
    await copyAuthors(tx, table, echoed);
  });
  if (table === ENTRIES && taken.size > 0) run.changed = true;
  return rows.filter((row) => !taken.has(row.id));
}

async function markSent(tx: Database, table: SyncedTable, sent: readonly LocalRow[]): Promise<void> {
  if ((await markClean(tx, table, sent)) === sent.length) return;
  // Those that were edited meanwhile are still to be sent, and what the server has of them is another state now.
  const edited = await notWiped(tx, table, sent);
  for (const row of edited) await replaceStates(tx, row.id, [row]);
}

/**
 * The given rows, but for those that are clean by now. Of one that was deleted for good since, nothing is kept of what it
 * held.
 */
async function notWiped(
  db: Database,
  table: SyncedTable,
  rows: readonly LocalRow[],
): Promise<readonly LocalRow[]> {
  const dirty = await dirtyAmong(db, table, idsOf(rows));
  const profiles = await wipedProfiles(db);
  const wiped = new Set(idsOf(dirty.filter((row) => isWiped(table, row, profiles))));
  const unsent = new Set(idsOf(dirty));
  return rows.filter((row) => unsent.has(row.id) && (isWiped(table, row, profiles) || !wiped.has(row.id)));
}

class UnreadableRow extends Error {}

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
  run.knownToServer.push(...idsOf(await fetchRows(run, table, idsOf(rows))));
}

/** What somebody without rights has changed is never sent again. */
async function discardLocal(run: Run, table: SyncedTable, rows: readonly LocalRow[]): Promise<void> {
  if (table.core) await takeServerCopies(run, table, rows);
  else await markClean(run.db, table, rows);
  noteDiscarded(rows.length);
}

/** Replaces the rows that were sent in vain by the server's, unless they were edited meanwhile. */
async function takeServerCopies(run: Run, table: SyncedTable, sent: readonly LocalRow[]): Promise<void> {
  const copies = await fetchRows(run, table, idsOf(sent));
  const families = (await membershipsOf(run)).map(({ familyId }) => familyId);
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
    return takeBack(tx, table, [...untouched], families);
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
  tx: Database,
  table: SyncedTable,
  ids: readonly string[],
  families: readonly string[],
): Promise<string[]> {
  if (table === BABIES) {
    await tx.run(
      `UPDATE babies SET family_id = NULL WHERE id IN (${placeholders(ids)}) AND family_id IN (${placeholders(families)})`,
      ...ids,
      ...families,
    );
    return [];
  }
  const files = await deletePhotoRows(tx, `entry_id IN (${placeholders(ids)})`, ...ids);
  await tx.run(`DELETE FROM entries WHERE id IN (${placeholders(ids)})`, ...ids);
  return files;
}
