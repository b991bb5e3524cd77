import { DatabaseSync } from 'node:sqlite';

import type { Connection, Database, SqlValue } from '@/platform/database/database-types';
import { queuedDatabase } from '@/platform/database/queued-database';
import { watchedConnection } from '@/platform/database/watched-connection';

/** The same interface and queue as in the app, on the SQLite that Node brings. */
export function openNodeDatabase(
  file = ':memory:',
  onFailure: (error: unknown) => void = () => undefined,
): Database {
  return queuedDatabase(watchedConnection(nodeConnection(new DatabaseSync(file)), onFailure));
}

export function nodeConnection(database: DatabaseSync): Connection {
  return {
    exec: async (sql) => database.exec(sql),
    run: async (sql, params) => Number(database.prepare(sql).run(...params).changes),
    all: async (sql, params) => readRows(database, sql, params),
  };
}

/** Plain objects, as the phone's library makes them: those that Node makes by itself are slow to read from. */
function readRows<Row>(database: DatabaseSync, sql: string, params: SqlValue[]): Row[] {
  const statement = database.prepare(sql);
  const names = statement.columns().map((column) => column.name);
  statement.setReturnArrays(true);
  return statement.all(...params).map((values) => {
    const row: Record<string, unknown> = {};
    for (let at = 0; at < names.length; at++) row[names[at]!] = values[at];
    return row as Row;
  });
}
