import { DatabaseSync } from 'node:sqlite';

import type { Connection, Database, SqlValue } from '@/platform/database/database-types';
import { keptStatements } from '@/platform/database/kept-statements';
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
  // As the phone's SQLite is built, and the browser's.
  database.exec('PRAGMA temp_store = MEMORY');
  const withStatement = keptStatements(
    (sql) => {
      const statement = database.prepare(sql);
      statement.setReturnArrays(true);
      return statement;
    },
    () => undefined,
  );
  return {
    exec: async (sql) => database.exec(sql),
    run: (sql, params) => withStatement(sql, (statement) => Number(statement.run(...params).changes)),
    all: <Row>(sql: string, params: SqlValue[]) =>
      withStatement(sql, (statement) => {
        const rows = statement.all(...params);
        // Only now: SQLite prepares the statement anew when the schema has changed.
        const names = statement.columns().map(({ name }) => name);
        // Plain objects, as the phone's library makes them: those that Node makes by itself are slow to read from.
        return rows.map((values) => {
          const row: Record<string, unknown> = {};
          for (let at = 0; at < names.length; at++) row[names[at]!] = values[at];
          return row as Row;
        });
      }),
  };
}
