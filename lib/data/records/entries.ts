import type { Database, SqlValue } from '@/platform/database/database-types';

import { endedFeed, isBreastFeed } from '../entry/end-timer';
import { type ActivityKind, type AnyKind, type Entry, type EntryContent, kindOf } from '../entry/entry';
import { parsePregnancyLog } from '../entry/parse-pregnancy-log';
import { sharedWithTwin } from '../entry/shared-entry';
import { isBeforeBirth } from '../entry/validate-entry';
import { addDays, DAY, isSameDay, latestNow, startOfDay } from '../time/dates';
import { getBaby } from './babies';
import { IS_SHOWN, OTHERS, OUTLASTED_BY, type Overtaken, overtakenAt, withOvertaken } from './overtaken';
import { FAR_REACHING, SOLIDS, TEETH } from './schema';
import { isRecord, parseJson, placeholders, timestamp } from './stored-values';
import type { SyncedRows } from './synced-rows';
import { changeRow, deleteRow, insertNewRows, insertRow, type NewRow, restoreRow } from './write-row';

/** `endedAt` is none for an entry that starts running. */
export type EntryInput = EntryContent & {
  babyId: string;
  startedAt: Date;
  endedAt: Date | null;
  /** An empty one is stored as none. */
  note?: string | null;
};

/** What is left out stays as it is; an `endedAt` of none makes the entry run again. */
export interface EntryPatch {
  startedAt?: Date;
  endedAt?: Date | null;
  data?: EntryContent['data'];
  note?: string | null;
}

/** `legacyId` is the id under which an earlier import may have stored the same thing. */
export type ImportedEntry = EntryContent & {
  id: string;
  legacyId?: string;
  startedAt: Date;
  endedAt: Date;
  note?: string | null;
};

const READ = [
  'id',
  'baby_id',
  'kind',
  'started_at',
  'ended_at',
  'data',
  'note',
  'created_by',
  'updated_by',
  'created_at',
  'updated_at',
] as const;

const COLUMNS = READ.join(', ');

type EntryRow = Pick<SyncedRows['entries'], (typeof READ)[number]> & Overtaken;

/** Rows with these columns, and what has overtaken them. */
async function readRows(db: Database, sql: string, ...params: SqlValue[]): Promise<EntryRow[]> {
  return withOvertaken(db, await db.all<EntryRow>(sql, ...params));
}

/** Rows to a statement: with more of them it takes longer to be able to undo itself. */
const IMPORT_BATCH = 400;

const MEALS_SLICE = 500;

export function createEntry(db: Database, entry: EntryInput): Promise<string> {
  return insertRow(db, 'entries', toRow(entry));
}

export function updateEntry(db: Database, id: string, patch: EntryPatch): Promise<void> {
  const { startedAt, endedAt, data, note } = patch;
  return changeRow(db, 'entries', id, {
    started_at: startedAt && timestamp(startedAt),
    ended_at: endedAt && timestamp(endedAt),
    data: data && JSON.stringify(data),
    note: note === '' ? null : note,
  });
}

export function deleteEntry(db: Database, id: string): Promise<void> {
  return deleteRow(db, 'entries', id);
}

export function restoreEntry(db: Database, id: string): Promise<void> {
  return restoreRow(db, 'entries', id);
}

/** None when there is no such entry, or when it is of another kind than the one that is asked for. */
export async function getEntry<Kind extends AnyKind = AnyKind>(
  db: Database,
  id: string,
  kind?: Kind,
): Promise<Entry<Kind> | null> {
  const [row] = await readRows(
    db,
    `SELECT ${COLUMNS} FROM entries WHERE id = ? AND kind = ifnull(?, kind) AND deleted_at IS NULL`,
    id,
    kind ?? null,
  );
  return row ? toEntry<Kind>(row) : null;
}

/** The same without the end that reading works out. */
export async function getStoredEntry<Kind extends AnyKind = AnyKind>(
  db: Database,
  id: string,
): Promise<Entry<Kind> | null> {
  const row = await db.first<EntryRow>(
    `SELECT ${COLUMNS} FROM entries WHERE id = ? AND deleted_at IS NULL`,
    id,
  );
  return row && toEntry<Kind>(row);
}

/**
 * The entries that touch the time from `from` up to `to`, newest start first; all kinds unless some are named.
 * What started more than a day before is looked up apart, so that the length of the diary doesn't matter. Of the sleeps and
 * feeds without an end, which are many over the years, only the last can reach so far.
 */
export async function listEntriesBetween<Kind extends AnyKind>(
  db: Database,
  babyId: string,
  from: Date,
  to: Date,
  kinds?: readonly Kind[],
): Promise<Entry<Kind>[]> {
  const start = timestamp(from);
  const dayBefore = timestamp(new Date(from.getTime() - DAY));
  const chosen = kinds ? `kind IN (${placeholders(kinds)})` : 'TRUE';
  const rows = await readRows(
    db,
    `SELECT ${COLUMNS} FROM entries
     WHERE rowid IN (
       SELECT rowid FROM entries WHERE baby_id = ? AND started_at >= ? AND started_at < ? AND ${chosen}
       UNION ALL
       SELECT rowid FROM entries WHERE baby_id = ? AND started_at < ? AND ${FAR_REACHING}
         AND (ended_at IS NOT NULL OR kind NOT IN ('sleep', 'feed')
              OR NOT EXISTS (SELECT 1 ${OTHERS} AND other.started_at > entries.started_at AND other.started_at < ?))
     ) AND (started_at >= ? OR ended_at IS NULL OR ended_at > ?) AND deleted_at IS NULL AND ${chosen}
     ORDER BY started_at DESC`,
    babyId,
    dayBefore,
    timestamp(to),
    ...(kinds ?? []),
    babyId,
    dayBefore,
    dayBefore,
    start,
    start,
    ...(kinds ?? []),
  );
  // A feed that was overtaken is over, though no end is stored.
  const since = from.getTime();
  return toEntries<Kind>(rows).filter(
    ({ startedAt, endedAt }) => startedAt.getTime() >= since || !endedAt || endedAt.getTime() > since,
  );
}

/**
 * What a day shows, with what reaches in from the days before. But not a contraction that nobody ended, as happens
 * with the last one: it would stand in every day of the child's life.
 */
export async function listEntriesOfDay(db: Database, babyId: string, day: Date): Promise<Entry[]> {
  const entries = await listEntriesBetween(db, babyId, day, addDays(day, 1));
  return entries.filter(
    ({ kind, startedAt, endedAt }) => kind !== 'pregnancy' || endedAt || startedAt >= day,
  );
}

export async function listEntriesOfKinds<Kind extends ActivityKind>(
  db: Database,
  babyId: string,
  kinds: readonly Kind[],
): Promise<Entry<Kind>[]> {
  if (kinds.length === 0) return [];
  // Left to itself SQLite would read the whole diary in order of time to spare itself the sorting.
  const rows = await readRows(
    db,
    `SELECT ${COLUMNS} FROM entries INDEXED BY entries_baby_kind
     WHERE baby_id = ? AND kind IN (${placeholders(kinds)}) AND deleted_at IS NULL
     ORDER BY started_at DESC`,
    babyId,
    ...kinds,
  );
  return toEntries(rows);
}

/** Those that take place from `from` up to `to`: their entries start when they were booked. */
export async function listAppointmentsBetween(
  db: Database,
  babyId: string,
  from: Date,
  to: Date,
): Promise<Entry<'health'>[]> {
  const rows = await readRows(
    db,
    `SELECT ${COLUMNS} FROM entries INDEXED BY entries_baby_kind
     WHERE baby_id = ? AND kind = 'health' AND deleted_at IS NULL
       AND CASE WHEN json_valid(data) AND json_extract(data, '$.appointment') THEN json_extract(data, '$.nextVisit') END
         BETWEEN ? AND ?`,
    babyId,
    timestamp(from),
    timestamp(new Date(to.getTime() - 1)),
  );
  return toEntries(rows);
}

/** Running or not. What lies ahead, by a slip or a wrong clock, is not what happened last. */
export async function lastEntryOfKind<Kind extends ActivityKind>(
  db: Database,
  babyId: string,
  kind: Kind,
  until = latestNow(),
): Promise<Entry<Kind> | null> {
  const [row] = await readRows(
    db,
    `SELECT ${COLUMNS} FROM entries
     WHERE baby_id = ? AND kind = ? AND started_at <= ? AND deleted_at IS NULL AND json_valid(data)
       AND (kind <> 'sleep' OR ended_at IS NOT NULL OR ${OUTLASTED_BY} IS NULL)
     ORDER BY started_at DESC, id DESC LIMIT 1`,
    babyId,
    kind,
    timestamp(until),
  );
  return row ? toEntry<Kind>(row) : null;
}

/**
 * When the first entry of each day started, from the day of `since` to today. The day is looked up, not read: a
 * year of a diary has thousands of starts.
 */
export async function listEntryStartsSince(db: Database, babyId: string, since: Date): Promise<Date[]> {
  const days: [start: Date, end: Date][] = [];
  for (let day = startOfDay(since); day.getTime() <= Date.now(); day = addDays(day, 1)) {
    days.push([day, addDays(day, 1)]);
  }
  const rows = await db.all<{ started_at: string | null }>(
    `SELECT (
       SELECT started_at FROM entries
       WHERE baby_id = ? AND started_at >= day.value ->> 0 AND started_at < day.value ->> 1 AND ${IS_SHOWN}
       ORDER BY started_at LIMIT 1
     ) AS started_at FROM json_each(?) AS day`,
    babyId,
    JSON.stringify(days),
  );
  return rows.flatMap((row) => (row.started_at ? new Date(row.started_at) : []));
}

/**
 * Solid meals, oldest first. There are thousands, and a quick log may be waiting, so they are read in slices. A meal
 * that is moved between two of them may be missed or met twice: the live query reads again after that change.
 */
export async function listSolidsEntries(db: Database, babyId: string): Promise<Entry<'feed'>[]> {
  const meals: Entry<'feed'>[] = [];
  let rows: EntryRow[] = [];
  do {
    const last = rows.at(-1);
    rows = await readRows(
      db,
      `SELECT ${COLUMNS} FROM entries
       WHERE baby_id = ? AND ${SOLIDS} AND deleted_at IS NULL
         AND (started_at, rowid) > (?, (SELECT rowid FROM entries WHERE id = ?))
       ORDER BY started_at, rowid LIMIT ${MEALS_SLICE}`,
      babyId,
      last?.started_at ?? '',
      last?.id ?? null,
    );
    meals.push(...toEntries<'feed'>(rows));
  } while (rows.length === MEALS_SLICE);
  return meals;
}

/** The firsts that are teeth, newest first. */
export async function listToothEntries(db: Database, babyId: string): Promise<Entry<'firsts'>[]> {
  const rows = await readRows(
    db,
    `SELECT ${COLUMNS} FROM entries
     WHERE baby_id = ? AND ${TEETH} AND deleted_at IS NULL
     ORDER BY started_at DESC`,
    babyId,
  );
  return toEntries(rows);
}

/** Pumped milk that was put away and no bottle has taken yet. */
export async function listStoredMilk(db: Database, babyId: string): Promise<Entry<'pump'>[]> {
  const rows = await readRows(
    db,
    `SELECT ${COLUMNS} FROM entries
     WHERE baby_id = ? AND kind = 'pump' AND deleted_at IS NULL
       AND CASE WHEN json_valid(data)
           THEN json_extract(data, '$.stash') IS NOT NULL AND json_extract(data, '$.stash.usedAt') IS NULL END`,
    babyId,
  );
  return toEntries(rows);
}

/** With `atMost` it stops there, and takes no longer in a large diary. */
export async function countEntries(db: Database, babyId: string, atMost?: number): Promise<number> {
  const row = await db.first<{ count: number }>(
    `SELECT count(*) AS count FROM (SELECT 1 FROM entries WHERE baby_id = ? AND ${IS_SHOWN} LIMIT ?)`,
    babyId,
    atMost ?? -1,
  );
  return row?.count ?? 0;
}

export async function countEntriesBefore(
  db: Database,
  babyId: string,
  before: Date,
  kinds: readonly ActivityKind[],
): Promise<number> {
  const row = await db.first<{ count: number }>(
    `SELECT count(*) AS count FROM entries
     WHERE baby_id = ? AND kind IN (${placeholders(kinds)}) AND started_at < ? AND ${IS_SHOWN}`,
    babyId,
    ...kinds,
    timestamp(before),
  );
  return row?.count ?? 0;
}

/**
 * Gives none when the entry is gone, tells only of its own child, or is from before the other's birth, where no screen
 * would show it. Photos stay with the original.
 */
export async function copyEntryToBaby(db: Database, entryId: string, babyId: string): Promise<string | null> {
  const entry = await getEntry(db, entryId);
  const baby = await getBaby(db, babyId);
  if (!entry || !baby || isBeforeBirth(entry.startedAt, baby.birthDate)) return null;
  const owner = await getBaby(db, entry.babyId);
  const sameAge = owner !== null && isSameDay(owner.birthDate, baby.birthDate);
  const shared = entry.kind === 'unknown' ? null : sharedWithTwin(entry, sameAge);
  return shared && createEntry(db, { ...entry, ...shared, babyId });
}

/** Gives how many were new: what an earlier import stored is left as it is. */
export function importEntries(
  db: Database,
  babyId: string,
  items: readonly ImportedEntry[],
): Promise<number> {
  return db.transaction(async (tx) => {
    let count = 0;
    for (let at = 0; at < items.length; at += IMPORT_BATCH) {
      const batch = items.slice(at, at + IMPORT_BATCH);
      const known = await importedBefore(tx, babyId, batch);
      const fresh = batch.filter((item) => !item.legacyId || !known.has(item.legacyId));
      const rows = fresh.map((item) => ({ ...toRow({ ...item, babyId }), id: item.id }));
      count += await insertNewRows(tx, 'entries', rows);
    }
    return count;
  });
}

async function importedBefore(
  tx: Database,
  babyId: string,
  items: readonly ImportedEntry[],
): Promise<Set<string>> {
  const legacyIds = items.flatMap((item) => item.legacyId ?? []);
  if (legacyIds.length === 0) return new Set();
  // Without the plus SQLite would go through the baby's whole diary for each batch, and not look the ids up.
  const rows = await tx.all<{ id: string }>(
    `SELECT id FROM entries WHERE +baby_id = ? AND id IN (SELECT value FROM json_each(?))`,
    babyId,
    JSON.stringify(legacyIds),
  );
  return new Set(rows.map((row) => row.id));
}

function toRow(entry: EntryInput): NewRow<'entries'> {
  return {
    baby_id: entry.babyId,
    kind: entry.kind,
    started_at: timestamp(entry.startedAt),
    ended_at: entry.endedAt && timestamp(entry.endedAt),
    data: JSON.stringify(entry.data),
    note: entry.note || null,
  };
}

function toEntries<Kind extends AnyKind>(rows: readonly EntryRow[]): Entry<Kind>[] {
  return rows
    .filter((row) => row.kind !== 'sleep' || !overtakenAt(row))
    .map((row) => toEntry<Kind>(row))
    .filter((entry) => entry !== null);
}

/** None for a damaged record: it stays stored, and the rest of the diary stays readable. */
function toEntry<Kind extends AnyKind>(row: EntryRow): Entry<Kind> | null {
  const startedAt = new Date(row.started_at);
  // Most entries happen at one moment, and copying a time is much quicker than reading it again.
  const end = row.ended_at === row.started_at ? startedAt : row.ended_at;
  const data = parseJson(row.data);
  const entry = {
    id: row.id,
    babyId: row.baby_id,
    kind: kindOf(row.kind),
    startedAt,
    endedAt: end ? new Date(end) : null,
    data: row.kind === 'pregnancy' ? parsePregnancyLog(data) : data,
    note: row.note,
    createdBy: row.created_by,
    updatedBy: row.updated_by,
    createdAt: row.created_at,
    updatedAt: row.updated_at,
  };
  if (!isReadable<Kind>(entry)) {
    console.warn('[diary] unreadable entry', row.id);
    return null;
  }
  const overtaken = overtakenAt(row);
  if (overtaken && isBreastFeed(entry)) Object.assign(entry, endedFeed(entry, overtaken));
  return entry;
}

/** The query has chosen the kind, and every writer stores the record that belongs to it. */
function isReadable<Kind extends AnyKind>(
  entry: Omit<Entry, 'data'> & { data: unknown },
): entry is Entry<Kind> {
  return isRecord(entry.data);
}
