import type { Database } from '@/platform/database/database-types';
import { openDatabase } from '@/platform/database/open-database';

import { DATABASE_NAME, migrate } from '../records/schema';

let opening: Promise<Database> | null = null;

/** The diary, ready to be read. Whoever asks again gets the same one; after a failure it is opened anew. */
export function openDiary(): Promise<Database> {
  opening ??= open().catch((error: unknown) => {
    opening = null;
    throw error;
  });
  return opening;
}

async function open(): Promise<Database> {
  const db = await openDatabase(DATABASE_NAME);
  await migrate(db);
  return db;
}
