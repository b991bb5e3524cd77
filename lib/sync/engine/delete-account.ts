import { placeholders } from '@/data/records/stored-values';
import type { Database } from '@/platform/database/database-types';

import { type BackendClient, PHOTO_BUCKET } from '../client/backend-client';
import { dataOf, isLost } from '../sync-errors';
import { inTurn } from './in-turn';

const PATHS_PER_REMOVAL = 100;

/** Deletes the user's account and what only they have on the server. No run can send a photo back meanwhile. */
export function deleteServerAccount(client: BackendClient, db: Database): Promise<void> {
  return inTurn(db, async () => {
    // Nobody would have the right to remove them afterwards.
    const paths = dataOf(await client.rpc('account_photo_paths'));
    for (let at = 0; at < paths.length; at += PATHS_PER_REMOVAL) {
      const some = paths.slice(at, at + PATHS_PER_REMOVAL);
      await countAsUnsent(db, some);
      dataOf(await client.storage.from(PHOTO_BUCKET).remove(some));
    }
    const remove = async () => dataOf(await client.rpc('delete_my_account'));
    // The answer may be all that was lost, and who is gone can be deleted again.
    await remove().catch((error) => (isLost(error) ? remove() : Promise.reject(error)));
  });
}

/** Should the account stay after all, this device may have the last copies, and sends them again. */
async function countAsUnsent(db: Database, paths: readonly string[]): Promise<void> {
  await db.run(
    `UPDATE photos SET remote_path = NULL, dirty = 1
     WHERE local_name IS NOT NULL AND deleted_at IS NULL AND remote_path IN (${placeholders(paths)})`,
    ...paths,
  );
}
