import { checkpoint } from '@/data/records/schema';
import { placeholders } from '@/data/records/stored-values';

import type { ServerRow } from '../client/server-schema';
import { withoutEarlierLosses } from './earlier-losses';
import { applyRows } from './local-rows';
import { atPace } from './pace';
import { ask, fetchRows, type Run } from './run';
import { type Cursor, readCursor, readNote, storeCursor, storeNote } from './sync-state';
import { BABIES, localTime, type SyncedTable } from './tables';

/** How long after its time a row might still turn up on the server. */
const OVERLAP = 30_000;

/** Rows stored at a time: a parent may be waiting to log meanwhile. Fewer make a first pull much slower. */
const SLICE = 250;

/** Where a page begins: after a row, at a time, or with the first row of all. */
type Start = { at: string; id?: string } | null;

/** Fetches what has changed on the server since the table's cursor, unless it has said that nothing has. */
export async function pullTable(run: Run, table: SyncedTable): Promise<void> {
  if (run.news && !run.news.includes(table.name)) return;
  const note = `overlap:${table.name}` as const;
  const cursor = await readCursor(run.db, table.name);
  // A server that tells of news keeps its rows in order too: none turns up late.
  const storedAt = table.core && !run.news ? await readNote(run.db, note) : null;
  if (!cursor || storedAt === null) return void (await pullPages(run, table, cursor));

  // A clock that was set back must not keep the overlap for hours.
  const late = Math.abs(Date.now() - Number(storedAt)) >= OVERLAP;
  const last = await pullPages(run, table, {
    at: new Date(Date.parse(localTime(cursor.at)) - OVERLAP).toISOString(),
  });
  // After an import the overlap holds the whole diary: it is read no more once nothing can turn up in it.
  if (!last || (last.at === cursor.at && last.id === cursor.id)) {
    await storeNote(run.db, note, late ? null : storedAt);
  }
}

/**
 * Each page is stored with its cursor, and a run that failed is gone on with from there: an imported diary may lie whole in
 * the overlap, and a weak line would never get past that. So the overlap is only read after a last page. Gives its cursor.
 */
async function pullPages(run: Run, table: SyncedTable, start: Start): Promise<Cursor | null> {
  let last: Cursor | null = null;
  let coming = fetchPage(run, table, start);
  for (;;) {
    const { rows, isLast } = await coming;
    const end = rows.at(-1);
    if (end) {
      last = { at: end.server_updated_at, id: end.id };
      if (!isLast) {
        // It is on its way while this page is stored. If that fails, nobody waits for it any more.
        coming = fetchPage(run, table, last);
        coming.catch(() => undefined);
      }
      await storePage(run, table, await withParents(run, table, rows), last);
    }
    if (isLast) {
      if (last && table.core) await storeNote(run.db, `overlap:${table.name}`, String(Date.now()));
      return last;
    }
  }
}

/** The cursor goes with the last slice: a page that was cut short is fetched again. */
async function storePage(run: Run, table: SyncedTable, rows: ServerRow[], cursor: Cursor): Promise<void> {
  const waiting = [...rows];
  do {
    await run.db.transaction(async (tx) => {
      if (await applyRows(tx, table, waiting.splice(0, SLICE))) run.changed = true;
      if (waiting.length > 0) return;
      await storeCursor(tx, table.name, cursor);
      if (table.core) await storeNote(tx, `overlap:${table.name}`, null);
    });
  } while (waiting.length > 0);
  // For a few rows it would be more work than they were.
  if (rows.length > SLICE) await checkpoint(run.db);
}

async function fetchPage(run: Run, table: SyncedTable, start: Start) {
  let isLast = false;
  const rows = await atPace(run.receiving, table.pageSize, async (size) => {
    const found = await fetchRowsFrom(run, table, size, start);
    isLast = found.length < size;
    return found;
  });
  return { rows, isLast };
}

function fetchRowsFrom(run: Run, table: SyncedTable, size: number, start: Start): Promise<ServerRow[]> {
  const rows = run.client.from(table.name).select();
  // Also where the next line says the same: this is what lets the server begin in the middle of its index.
  if (start) rows.gte('server_updated_at', start.at);
  if (start?.id) rows.or(`server_updated_at.gt."${start.at}",id.gt.${start.id}`);
  return ask(run, rows.order('server_updated_at').order('id').limit(size));
}

/**
 * A baby or an entry may have reached the server after its table was pulled, and its children before theirs is. Fetches
 * such parents, and gives the rows that have one now.
 */
async function withParents(run: Run, table: SyncedTable, rows: ServerRow[]): Promise<ServerRow[]> {
  if (table === BABIES) return withoutEarlierLosses(run, rows);
  const { parent } = table;
  if (!parent || rows.length === 0) return rows;
  const parentOf = (row: ServerRow) => String(row[parent.column]);
  const missing = new Set(rows.map(parentOf));
  const here = await run.db.all<{ id: string }>(
    `SELECT id FROM ${parent.table.name} WHERE id IN (${placeholders([...missing])})`,
    ...missing,
  );
  for (const { id } of here) missing.delete(id);
  if (missing.size === 0) return rows;

  const fetched = await withParents(run, parent.table, await fetchRows(run, parent.table, [...missing]));
  if (await run.db.transaction((tx) => applyRows(tx, parent.table, fetched))) run.changed = true;
  for (const { id } of fetched) missing.delete(id);
  return rows.filter((row) => !missing.has(parentOf(row)));
}
