import { DatabaseSync } from 'node:sqlite';

import type { Connection, Database } from '@/platform/database-types';
import { queuedDatabase } from '@/platform/queued-database';

/** The same interface and queue as in the app, on the SQLite that Node brings. */
export function openNodeDatabase(file = ':memory:'): Database {
  return queuedDatabase(nodeConnection(new DatabaseSync(file)));
}

export function nodeConnection(database: DatabaseSync): Connection {
  return {
    exec: async (sql) => database.exec(sql),
    run: async (sql, params) => Number(database.prepare(sql).run(...params).changes),
    all: async <Row>(sql: string, params: (string | number | null)[]) =>
      database.prepare(sql).all(...params) as Row[],
  };
}
