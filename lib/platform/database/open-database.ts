import { openDatabaseAsync } from 'expo-sqlite';

import { CLAIM_DATABASE } from './claim-database';
import type { Connection, Database } from './database-types';
import { queuedDatabase } from './queued-database';

const opened = new Map<string, Promise<Database>>();

/**
 * Opens or creates the file in the app's own folder; in a browser, in the browser's private files. Whoever opens
 * it again gets the same queue, since the library hands out the same connection again.
 */
export function openDatabase(name: string): Promise<Database> {
  const known = opened.get(name);
  if (known) return known;
  const database = connect(name).then(queuedDatabase);
  opened.set(name, database);
  database.catch(() => opened.delete(name));
  return database;
}

async function connect(name: string): Promise<Connection> {
  const database = await openDatabaseAsync(name);
  if (CLAIM_DATABASE) await database.execAsync(CLAIM_DATABASE);
  return {
    exec: (sql) => database.execAsync(sql),
    run: async (sql, params) => (await database.runAsync(sql, params)).changes,
    all: (sql, params) => database.getAllAsync(sql, params),
  };
}
