import type { Database } from '@/platform/database/database-types';

/**
 * Exchanges the diary with the family's server once, when somebody is signed in; gives whether anything came.
 * Without accounts nobody is.
 */
export async function syncPass(_db: Database): Promise<boolean> {
  return false;
}
