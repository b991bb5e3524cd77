import { placeholders } from '@/data/records/stored-values';
import type { Database } from '@/platform/database/database-types';

import type { LocalRow } from './tables';

// Of each row that is still to be sent, the states in which the server may have it: the last on which both agreed,
// which the database keeps by itself, and what was sent since without an answer. They go once the row is clean.

/** By the row's id, and in the order of time: first the one from which the edits began. */
export type ServerStates = ReadonlyMap<string, readonly LocalRow[]>;

export async function readStates(db: Database, rows: readonly LocalRow[]): Promise<ServerStates> {
  const states = new Map<string, LocalRow[]>();
  if (rows.length === 0) return states;
  const stored = await db.all<{ state: string }>(
    `SELECT state FROM server_states WHERE id IN (${placeholders(rows)}) ORDER BY updated_at`,
    ...rows.map((row) => row.id),
  );
  for (const { state } of stored) {
    const row: LocalRow = JSON.parse(state);
    states.set(row.id, [...(states.get(row.id) ?? []), row]);
  }
  return states;
}

export async function addStates(db: Database, rows: readonly LocalRow[]): Promise<void> {
  await db.run(
    `INSERT OR IGNORE INTO server_states
     SELECT value ->> 'id', value ->> 'updated_at', value FROM json_each(?)`,
    JSON.stringify(rows),
  );
}

export async function replaceStates(db: Database, id: string, states: readonly LocalRow[]): Promise<void> {
  await db.run('DELETE FROM server_states WHERE id = ?', id);
  await addStates(db, states);
}
