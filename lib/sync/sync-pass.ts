import type { Database } from '@/platform/database/database-types';

import { backendClient, storedSession } from './backend';

/** Exchanges the diary with the family's server once, when somebody is signed in; gives whether anything came. */
export async function syncPass(db: Database): Promise<boolean> {
  if (!backendClient || !(await storedSession())) return false;
  const { changedDespite, syncOnce } = await import('./engine/sync-once');
  try {
    return await syncOnce(await backendClient(), db);
  } catch (error) {
    // A sleep that another phone has ended must leave the notifications, whatever else went wrong.
    if (changedDespite(error)) return true;
    throw error;
  }
}
