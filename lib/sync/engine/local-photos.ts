import type { Database, SqlValue } from '@/platform/database/database-types';
import { hasPhotoFile, removePhotoFile } from '@/platform/files/photo-files';

import { readNote, storeNote } from './sync-state';

/** Gives the files to remove once the transaction has ended; not those that another row shows too. */
export async function deletePhotoRows(
  tx: Database,
  condition: string,
  ...params: SqlValue[]
): Promise<string[]> {
  const files = await tx.all<{ local_name: string }>(
    `SELECT local_name FROM photos WHERE local_name IS NOT NULL AND ${condition}
     EXCEPT SELECT local_name FROM photos WHERE NOT (${condition})`,
    ...params,
    ...params,
  );
  await tx.run(`DELETE FROM photos WHERE ${condition}`, ...params);
  return files.map((file) => file.local_name);
}

export async function removePhotoFiles(names: readonly string[]): Promise<void> {
  for (const name of names) await removePhotoFile(name);
}

/** Removes what a download has written, unless its photo has taken it: the app may be ended between the two. */
export async function dropArrivingFile(db: Database): Promise<void> {
  const name = await readNote(db, 'arrivingFile');
  if (name === null) return;
  await removePhotoFile(name);
  await storeNote(db, 'arrivingFile', null);
}

/**
 * The phone's backup holds the diary and none of the files. Without their names the photos count as missing here, and come
 * again. A restored phone lacks them all, so that mostly a look at the oldest is enough.
 */
export async function forgetMissingFiles(db: Database): Promise<void> {
  const named = 'FROM photos WHERE local_name IS NOT NULL';
  const oldest = await db.first<{ name: string }>(
    `SELECT local_name AS name ${named} ORDER BY rowid LIMIT 1`,
  );
  if (!oldest || (await hasPhotoFile(oldest.name))) return;
  const missing: string[] = [];
  for (const { name } of await db.all<{ name: string }>(`SELECT DISTINCT local_name AS name ${named}`)) {
    if (!(await hasPhotoFile(name))) missing.push(name);
  }
  await db.run(
    'UPDATE photos SET local_name = NULL WHERE local_name IN (SELECT value FROM json_each(?))',
    JSON.stringify(missing),
  );
}
