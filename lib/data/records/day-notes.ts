import type { Database } from '@/platform/database/database-types';

import { CHANGED, timestamp } from './stored-values';
import { uuidFromKey } from './uuid-from-key';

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

interface DayNoteRow {
  id: string;
  baby_id: string;
  day: string;
  text: string;
  created_by: string | null;
  updated_by: string | null;
  updated_at: string;
}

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
    `SELECT id, baby_id, day, text, created_by, updated_by, updated_at FROM day_notes
     WHERE baby_id = ? AND day BETWEEN ? AND ? AND deleted_at IS NULL AND text <> '' ORDER BY day`,
    babyId,
    first,
    last,
  );
  return rows.map(toDayNote);
}

/** An empty text deletes the note. Gives the text that stood there before, for Undo. */
export function saveDayNote(db: Database, babyId: string, day: string, text: string): Promise<string> {
  return db.transaction(async (tx) => {
    const id = dayNoteId(babyId, day);
    const now = timestamp();
    const trimmed = text.trim();
    const before = await tx.first<{ text: string; deleted_at: string | null }>(
      'SELECT text, deleted_at FROM day_notes WHERE id = ?',
      id,
    );
    await tx.run(
      `INSERT INTO day_notes (id, baby_id, day, text, deleted_at, created_at, updated_at, dirty)
       VALUES (?, ?, ?, ?, ?, ?, ?, 1)
       ON CONFLICT (id) DO UPDATE SET text = excluded.text, deleted_at = excluded.deleted_at, ${CHANGED}`,
      id,
      babyId,
      day,
      trimmed,
      trimmed ? null : now,
      now,
      now,
      now,
    );
    return before && !before.deleted_at ? before.text : '';
  });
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
