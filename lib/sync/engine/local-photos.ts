import type { Database, SqlValue } from '@/platform/database/database-types';
import { removePhotoFile } from '@/platform/files/photo-files';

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
