import { openDatabaseAsync, type SQLiteExecuteAsyncResult } from 'expo-sqlite';

import { CLAIM_DATABASE } from './claim-database';
import type { Connection, Database, SqlValue } from './database-types';
import { queuedDatabase } from './queued-database';
import { makeSpareFiles } from './spare-files';
import { watchedConnection } from './watched-connection';

const opened = new Map<string, Promise<Database>>();

/**
 * Opens or creates the file in the app's own folder; in a browser, in the browser's private files. Whoever opens
 * it again gets the same queue, since the library hands out the same connection again. `onFailure` hears of every
 * statement that fails, whoever asked for it.
 */
export function openDatabase(name: string, onFailure: (error: unknown) => void): Promise<Database> {
  const known = opened.get(name);
  if (known) return known;
  const database = connect(name).then((connection) =>
    queuedDatabase(watchedConnection(connection, onFailure)),
  );
  opened.set(name, database);
  database.catch(() => opened.delete(name));
  return database;
}

async function connect(name: string): Promise<Connection> {
  await makeSpareFiles();
  const database = await openDatabaseAsync(name);
  if (CLAIM_DATABASE) await database.execAsync(CLAIM_DATABASE);

  async function execute<Row, Result>(
    sql: string,
    params: SqlValue[],
    read: (result: SQLiteExecuteAsyncResult<Row>) => Result,
  ): Promise<Awaited<Result>> {
    const statement = await database.prepareAsync(sql);
    try {
      return await read(await statement.executeAsync<Row>(params));
    } finally {
      // After a failure this fails too, and the library's own functions then tell only of that.
      await statement.finalizeAsync().catch(() => undefined);
    }
  }
  return {
    exec: (sql) => database.execAsync(sql),
    run: (sql, params) => execute(sql, params, (result) => result.changes),
    all: <Row>(sql: string, params: SqlValue[]) =>
      execute<Row, Promise<Row[]>>(sql, params, (result) => result.getAllAsync()),
  };
}
