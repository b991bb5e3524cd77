import { WIPED } from '@/data/records/babies';
import { parseJson } from '@/data/records/stored-values';
import { sameValue } from '@/data/values/same-value';
import type { Database, SqlValue } from '@/platform/database/database-types';

import { repairEntryData } from './repair-entry-data';
import type { LocalRow, SyncedTable } from './tables';

/** In SQL, with `WIPED_VALUES`. */
export const IS_WIPED = `babies.deleted_at IS NOT NULL
  AND ${Object.keys(WIPED.babies)
    .map((name) => `babies.${name} IS ?`)
    .join(' AND ')}`;

export const WIPED_VALUES = Object.values<SqlValue>(WIPED.babies);

/** The profiles that were deleted for good, here or on another phone. */
export type WipedProfiles = ReadonlySet<unknown>;

export async function wipedProfiles(db: Database): Promise<WipedProfiles> {
  const rows = await db.all<{ id: string }>(`SELECT id FROM babies WHERE ${IS_WIPED}`, ...WIPED_VALUES);
  return new Set(rows.map(({ id }) => id));
}

/** Whether "delete forever" has emptied the row. An entry that held nothing looks the same once it is deleted: its profile tells. */
export function isWiped({ name }: SyncedTable, row: LocalRow, profiles: WipedProfiles): boolean {
  if (!row.deleted_at) return false;
  if (name === 'babies')
    return Object.entries(WIPED.babies).every(([column, value]) => row[column] === value);
  // A record is repaired as it arrives, an empty one too.
  const read = (data: unknown) => repairEntryData(row.kind, parseJson(String(data)));
  return (
    name === 'entries' &&
    profiles.has(row.baby_id) &&
    row.note === WIPED.entries.note &&
    sameValue(read(row.data), read(WIPED.entries.data))
  );
}
