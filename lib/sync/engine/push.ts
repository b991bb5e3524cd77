import { placeholders } from '@/data/records/stored-values';

import { applyRows, dirtyAmong, markClean } from './local-rows';
import { atPace } from './pace';
import { fetchRows, type Run, whileLineHolds } from './run';
import { INSERT, OVERWRITE, send, type Write } from './send';
import { readStates, type ServerStates } from './server-states';
import { idsOf, type LocalRow, ofAFamily, received, type SyncedTable } from './tables';
import { isWiped, wipedProfiles } from './wiped-rows';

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

/**
 * More edits than this in one run are sent together, after a look at what the server has of the rows. What another
 * phone stores between the two is lost, so that is only for a change of the whole diary.
 */
const SINGLES = 100;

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
  const profiles = await wipedProfiles(run.db);
  const wiped = rows.filter((row) => isWiped(table, row, profiles));
  const others = rows.filter((row) => !wiped.includes(row));
  const edits = others.filter((row) => states.has(row.id));
  const fresh = others.filter((row) => !states.has(row.id));
  run.edits += edits.length;

  // The edits go first: who hears of a nap before they hear that the night is over would miss the night.
  const unsure = [
    ...(await send(run, table, wiped, OVERWRITE)),
    ...(run.edits > SINGLES ? edits : await sendSingly(run, table, edits, states)),
    ...(await send(run, table, fresh, INSERT)),
  ];
  if (unsure.length === 0) return;

  const overtaken = await findOvertaken(run, table, unsure, states);
  const asKnown = unsure.filter((row) => !overtaken.includes(row));
  const left = [...overtaken, ...(await send(run, table, asKnown, OVERWRITE))];
  await meetServerCopies(run, table, left);
  const again = await dirtyAmong(run.db, table, idsOf(left));
  if (again.length > 0 && attempts > 1) await pushRows(run, table, again, attempts - 1);
}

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

/** Those that the server doesn't show are its business now. */
export async function meetServerCopies(
  run: Run,
  table: SyncedTable,
  rows: readonly LocalRow[],
): Promise<void> {
  if (rows.length === 0) return;
  const copies = await fetchRows(run, table, idsOf(rows));
  const shown = new Set(idsOf(copies));
  await run.db.transaction(async (tx) => {
    if (await applyRows(tx, table, copies)) run.changed = true;
    await markClean(
      tx,
      table,
      rows.filter((row) => !shown.has(row.id)),
    );
  });
}
