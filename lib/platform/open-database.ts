import { openDatabaseAsync, type SQLiteDatabase } from 'expo-sqlite';

import type { Connection, Database } from './database-types';
import { queuedDatabase } from './queued-database';

/** Opens or creates the file in the app's own folder; in a browser, in the browser's private files. */
export async function openDatabase(name: string): Promise<Database> {
  return queuedDatabase(connectionOf(await openDatabaseAsync(name)));
}

function connectionOf(database: SQLiteDatabase): Connection {
  return {
    exec: (sql) => database.execAsync(sql),
    run: async (sql, params) => (await database.runAsync(sql, params)).changes,
    all: (sql, params) => database.getAllAsync(sql, params),
  };
}
