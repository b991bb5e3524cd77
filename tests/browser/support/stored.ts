/** What a phone holds right now: wait for the screen to tell of a change first. `phone.rows` reads any table. */
import type { ActivityKind, EntryDataByKind } from '@/data/entry/entry';

import type { Phone } from './open-phone.ts';

interface EntryRow {
  id: string;
  babyId: string;
  startedAt: string;
  endedAt: string | null;
  note: string | null;
  data: string;
}

/** Those that aren't deleted, of every baby, oldest first. */
export async function storedEntries<Kind extends ActivityKind>(phone: Phone, kind: Kind) {
  const rows = await phone.rows<EntryRow>(
    `SELECT id, baby_id AS babyId, started_at AS startedAt, ended_at AS endedAt, note, data
     FROM entries WHERE kind = '${kind}' AND deleted_at IS NULL ORDER BY started_at, rowid`,
  );
  return rows.map((row) => ({ ...row, data: JSON.parse(row.data) as EntryDataByKind[Kind] }));
}

/** None for one that was never written. */
export async function storedPreference(phone: Phone, name: string): Promise<unknown> {
  return JSON.parse(
    (await phone.page.evaluate((name) => localStorage.getItem(`pref:${name}`), name)) ?? 'null',
  );
}
