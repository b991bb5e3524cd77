import { openDatabaseAsync, type SQLiteDatabase } from 'expo-sqlite';

import { CLAIM_DATABASE } from './claim-database';
import type { Connection, Database, SqlValue } from './database-types';
import { keptStatements } from './kept-statements';
import { queuedDatabase } from './queued-database';
import { makeSpareFiles } from './spare-files';
import { storageFault } from './storage-fault';
import { waitInFront } from './wait-in-front';
import { watchedConnection } from './watched-connection';

/** In milliseconds, from the first refusal: a browser's page that was just left lets go of its files a moment later. */
const PATIENCE = 3000;
const PAUSE = 100;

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
    queuedDatabase(watchedConnection(connection, onFailure), waitInFront),
  );
  opened.set(name, database);
  database.catch(() => opened.delete(name));
  return database;
}

async function connect(name: string): Promise<Connection> {
  await makeSpareFiles();
  const database = await openOnceFree(name);
  if (CLAIM_DATABASE) await database.execAsync(CLAIM_DATABASE);

  const withStatement = keptStatements(
    (sql) => database.prepareAsync(sql),
    // After a failure this fails too, and the library's own functions then tell only of that.
    (statement) => statement.finalizeAsync().catch(() => undefined),
  );
  /** Reads to the end, so that the statement that is kept holds nothing open. */
  const execute = <Row>(sql: string, params: SqlValue[]) =>
    withStatement(sql, async (statement) => {
      const result = await statement.executeAsync<Row>(params);
      return { changes: result.changes, rows: await result.getAllAsync() };
    });
  return {
    exec: (sql) => database.execAsync(sql),
    run: async (sql, params) => (await execute(sql, params)).changes,
    all: async <Row>(sql: string, params: SqlValue[]) => (await execute<Row>(sql, params)).rows,
  };
}

async function openOnceFree(name: string, end = Infinity): Promise<SQLiteDatabase> {
  const begun = performance.now();
  try {
    return await openDatabaseAsync(name);
  } catch (error) {
    // A page that hung meanwhile hears of a refusal late, and tries once more.
    if (storageFault(error) !== 'openElsewhere' || begun >= end) throw error;
    await new Promise((resolve) => setTimeout(resolve, PAUSE));
    return openOnceFree(name, Math.min(end, performance.now() + PATIENCE));
  }
}
