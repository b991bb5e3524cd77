import { placeholders } from '@/data/records/stored-values';
import type { Database } from '@/platform/database/database-types';

import type { ServerRow } from '../client/server-schema';
import { isBadContent, isPermissionDenied } from '../sync-errors';
import { noteDiscarded } from './discarded';
import { deletePhotoRows, removePhotoFiles } from './local-photos';
import { applyRows, copyAuthors, dirtyAmong, markClean, overwriteRows } from './local-rows';
import { isWiped } from './merge-rows';
import { atPace } from './pace';
import {
  ask,
  fetchRows,
  mayWrite,
  membershipsOf,
  noteUnsent,
  type Request,
  type Run,
  whileLineHolds,
} from './run';
import { addStates, dropStates, readStates, type ServerStates } from './server-states';
import { BABIES, ENTRIES, type LocalRow, ofAFamily, received, type SyncedTable, toServer } from './tables';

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

/** More edits than this are sent at once, after a look at what the server has of them. */
const SINGLES = 10;

/** How often one run sends a row that others keep changing. */
const ATTEMPTS = 3;

/** Sends the rows. One that others have changed since we last saw it is put together with theirs, and sent again. */
export async function pushRows(
  run: Run,
  table: SyncedTable,
  rows: readonly LocalRow[],
  attempts = ATTEMPTS,
): Promise<void> {
  const states = await readStates(run.db, rows);
  // Until it answers, the server may have them or not.
  await addStates(run.db, rows);
  const wiped = rows.filter((row) => isWiped(table, row));
  const others = rows.filter((row) => !wiped.includes(row));
  const edits = others.filter((row) => states.has(row.id));
  const fresh = others.filter((row) => !states.has(row.id));

  const unsure = [
    ...(await send(run, table, wiped, OVERWRITE)),
    ...(await send(run, table, fresh, INSERT)),
    ...(edits.length > SINGLES ? edits : await sendSingly(run, table, edits, states)),
  ];
  if (unsure.length === 0) return;

  const overtaken = await findOvertaken(run, table, unsure, states);
  const asKnown = unsure.filter((row) => !overtaken.includes(row));
  const left = [...overtaken, ...(await send(run, table, asKnown, OVERWRITE))];
  await meetServerCopies(run, table, left, states);
  const again = await dirtyAmong(run.db, table, idsOf(left));
  if (again.length > 0 && attempts > 1) await pushRows(run, table, again, attempts - 1);
}

const idsOf = (rows: readonly { id: string }[]) => rows.map((row) => row.id);

/** A request that stores the rows; `echo` names the columns that come back of those it has stored. */
type Write = (target: Target, rows: Record<string, unknown>[], echo: string) => Request<ServerRow[]>;
type Target = ReturnType<Run['client']['from']>;

/** What the server has already stays as it is there. */
const INSERT: Write = (target, rows, echo) =>
  target.upsert(rows, { onConflict: 'id', ignoreDuplicates: true }).select(echo);
const OVERWRITE: Write = (target, rows, echo) => target.upsert(rows, { onConflict: 'id' }).select(echo);

/** Each only if the server still has the row as it had it before the edit. Gives those that it didn't take. */
async function sendSingly(
  run: Run,
  table: SyncedTable,
  edits: readonly LocalRow[],
  states: ServerStates,
): Promise<LocalRow[]> {
  const left: LocalRow[] = [];
  for (const edit of edits) {
    const replace: Write = (target, [row = {}], echo) =>
      target
        .update(row)
        .eq('id', edit.id)
        .eq('updated_at', states.get(edit.id)?.[0]?.updated_at)
        .select(echo);
    left.push(...(await send(run, table, [edit], replace)));
  }
  return left;
}

/** Those that have changed on the server. It may have been our own edit, whose answer was lost. */
async function findOvertaken(
  run: Run,
  table: SyncedTable,
  rows: readonly LocalRow[],
  states: ServerStates,
): Promise<LocalRow[]> {
  const there = await fetchRows(run, table, idsOf(rows), 'id, updated_at');
  const times = new Map(there.map((row) => [row.id, received(table, row, 'updated_at')]));
  return rows.filter(({ id, updated_at: ours }) => {
    const theirs = times.get(id);
    return theirs && (theirs !== states.get(id)?.[0]?.updated_at || theirs === ours);
  });
}

/** Gives the rows that the server left as it has them. One that it won't take at all fails its whole batch. */
async function send(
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
    if (!refused && !isBadContent(error) && !(error instanceof UnreadableRow)) throw error;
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
  // What the server had before is of no more interest for a row that was edited meanwhile.
  if ((await markClean(tx, table, sent)) < sent.length)
    for (const row of sent) await dropStates(tx, row, '<');
}

/** Those that the server doesn't show are its business now. */
async function meetServerCopies(
  run: Run,
  table: SyncedTable,
  rows: readonly LocalRow[],
  states: ServerStates,
): Promise<void> {
  if (rows.length === 0) return;
  const copies = await fetchRows(run, table, idsOf(rows));
  const shown = new Set(idsOf(copies));
  await run.db.transaction(async (tx) => {
    // It has answered, and so doesn't have what was sent just now.
    for (const row of rows) {
      const sentBefore = states.get(row.id)?.some((state) => state.updated_at === row.updated_at);
      if (!sentBefore) await dropStates(tx, row, '=');
    }
    if (await applyRows(tx, table, copies)) run.changed = true;
    await markClean(
      tx,
      table,
      rows.filter((row) => !shown.has(row.id)),
    );
  });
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
