import type { Database } from '@/platform/database/database-types';

import { latestNow } from '../time/dates';
import { timestamp } from './stored-values';

/** For a query of `entries`: the same baby's entries of the same kind. */
export const OTHERS = `FROM entries AS other
  WHERE other.baby_id = entries.baby_id AND other.kind = entries.kind AND other.deleted_at IS NULL`;

/**
 * Only the latest sleep and the latest feed of a baby can run. But two phones may have started one each, or one has
 * logged what came after. None of that is ever written down: where no end is stored, reading works it out. So whoever takes
 * an entry back leaves the diary as if it had never been there.
 */
const NEXT_START = `(SELECT other.started_at ${OTHERS}
    AND (other.started_at, other.id) > (entries.started_at, entries.id)
  ORDER BY other.started_at LIMIT 1)`;

/**
 * A sleep that began before, and of which most came after this one had begun: both are the same, timed on two phones. One
 * that ended just after it was another, whose end was pressed late or rounded up. With feeds that says nothing.
 */
export const OUTLASTED_BY = `(SELECT other.started_at ${OTHERS}
    AND other.started_at > strftime('%Y-%m-%dT%H:%M:%fZ', entries.started_at, '-1 day')
    AND other.started_at <= entries.started_at
    AND other.ended_at > strftime('%Y-%m-%dT%H:%M:%fZ', entries.started_at, '+5 minutes')
    AND julianday(other.started_at) + julianday(other.ended_at) > 2 * julianday(entries.started_at) LIMIT 1)`;

/** For what only counts rows: without the open sleeps that reading leaves out. */
export const IS_SHOWN = `deleted_at IS NULL
  AND (kind <> 'sleep' OR ended_at IS NOT NULL OR ifnull(${OUTLASTED_BY}, ${NEXT_START}) IS NULL)`;

/** Of a row without an end: when what has overtaken it began. */
export interface Overtaken {
  next_start?: string | null;
}

interface StoredEntry extends Overtaken {
  id: string;
  kind: string;
  ended_at: string | null;
}

/** The same rows, with what has overtaken those without an end: few have none, and the others aren't asked. */
export async function withOvertaken<Row extends StoredEntry>(db: Database, rows: Row[]): Promise<Row[]> {
  const open = rows.filter((row) => row.ended_at === null && (row.kind === 'sleep' || row.kind === 'feed'));
  if (open.length === 0) return rows;
  const overtaken = await db.all<{ id: string } & Overtaken>(
    `SELECT id, CASE kind WHEN 'sleep' THEN ifnull(${OUTLASTED_BY}, ${NEXT_START}) ELSE ${NEXT_START} END AS next_start
     FROM entries WHERE id IN (SELECT value FROM json_each(?))`,
    JSON.stringify(open.map(({ id }) => id)),
  );
  const starts = new Map(overtaken.map((row) => [row.id, row.next_start]));
  return rows.map((row) => (starts.has(row.id) ? { ...row, next_start: starts.get(row.id) } : row));
}

/** What lies ahead has overtaken nothing yet. */
export function overtakenAt({ next_start: next }: Overtaken): Date | null {
  return next && next <= timestamp(latestNow()) ? new Date(next) : null;
}

/** When the next entry of its kind began; none for the latest. */
export async function nextStart(db: Database, id: string): Promise<Date | null> {
  const row = await db.first<Overtaken>(`SELECT ${NEXT_START} AS next_start FROM entries WHERE id = ?`, id);
  return row && overtakenAt(row);
}
