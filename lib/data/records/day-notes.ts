import type { Database } from '@/platform/database/database-types';

import { mergeNotes } from './merge-notes';
import { timestamp } from './stored-values';
import type { SyncedRows } from './synced-rows';
import { uuidFromKey } from './uuid-from-key';
import { changeRow, insertRow } from './write-row';

export interface DayNote {
  id: string;
  babyId: string;
  /** Local calendar day, YYYY-MM-DD. */
  day: string;
  text: string;
  createdBy: string | null;
  updatedBy: string | null;
  updatedAt: string;
}

const READ = ['id', 'baby_id', 'day', 'text', 'created_by', 'updated_by', 'updated_at'] as const;
const COLUMNS = READ.join(', ');

type DayNoteRow = Pick<SyncedRows['day_notes'], (typeof READ)[number]>;

/** Every phone of a family writes the note of a day into the same row. */
function dayNoteId(babyId: string, day: string): string {
  return uuidFromKey(`day-note:${babyId}:${day}`);
}

export async function listDayNotes(
  db: Database,
  babyId: string,
  first: string,
  last: string,
): Promise<DayNote[]> {
  const rows = await db.all<DayNoteRow>(
    `SELECT ${COLUMNS} FROM day_notes
     WHERE baby_id = ? AND day BETWEEN ? AND ? AND deleted_at IS NULL AND text <> '' ORDER BY day`,
    babyId,
    first,
    last,
  );
  return rows.map(toDayNote);
}

/**
 * An empty text deletes the note. Gives the text that stood there before, for Undo. Of what has come in since the user had
 * `opened` in front of them, the lines beside their own change stay.
 */
export function saveDayNote(
  db: Database,
  babyId: string,
  day: string,
  text: string,
  opened?: string,
): Promise<string> {
  return db.transaction(async (tx) => {
    const id = dayNoteId(babyId, day);
    const row = await tx.first<{ text: string; deleted_at: string | null }>(
      'SELECT text, deleted_at FROM day_notes WHERE id = ?',
      id,
    );
    const before = row && !row.deleted_at ? row.text : '';
    const after = noteAfter(text, opened ?? before, before);
    const change = { text: after, deleted_at: after ? null : timestamp() };
    if (row) await changeRow(tx, 'day_notes', id, change);
    else if (after) await insertRow(tx, 'day_notes', { baby_id: babyId, day, text: after }, id);
    return before;
  });
}

/** What stands there once a text has replaced the one that was `opened`, where `before` stood by then. */
export function noteAfter(text: string, opened: string, before: string): string {
  return mergeNotes([opened], text.trim(), before) ?? text.trim();
}

function toDayNote(row: DayNoteRow): DayNote {
  return {
    id: row.id,
    babyId: row.baby_id,
    day: row.day,
    text: row.text,
    createdBy: row.created_by,
    updatedBy: row.updated_by,
    updatedAt: row.updated_at,
  };
}
