import { takeTurns } from '@/platform/runtime/take-turns';
import type { Connection, Database, SqlValue } from './database-types';

type Statements = Pick<Database, 'exec' | 'run' | 'first' | 'all'>;
type Schedule = ReturnType<typeof takeTurns>;

/**
 * Puts one queue before a connection, because SQLite itself lets every statement of a connection
 * join whatever transaction is open on it.
 */
export function queuedDatabase(connection: Connection): Database {
  const queue = takeTurns();
  const root: Database = {
    get root() {
      return root;
    },
    ...statements(connection, queue),
    transaction: (fn) => queue(() => runTransaction(connection, root, fn)),
  };
  return root;
}

async function runTransaction<Result>(
  connection: Connection,
  root: Database,
  fn: (tx: Database) => Promise<Result>,
): Promise<Result> {
  // What `fn` started and didn't wait for is still part of the transaction: the end queues up behind it.
  const queue = takeTurns();
  let open = true;
  const tx: Database = {
    root,
    ...statements(connection, (job) =>
      queue(() => {
        if (!open) throw new Error('The transaction has ended: use the root handle');
        return job();
      }),
    ),
    transaction: (inner) => inner(tx),
  };
  const end = (how: 'COMMIT' | 'ROLLBACK') =>
    queue(() => {
      open = false;
      return connection.exec(how);
    });

  await connection.exec('BEGIN IMMEDIATE');
  try {
    const result = await fn(tx);
    await end('COMMIT');
    return result;
  } catch (error) {
    await end('ROLLBACK').catch(() => undefined);
    throw error;
  }
}

function statements(connection: Connection, schedule: Schedule): Statements {
  return {
    exec: (sql) => schedule(() => connection.exec(sql)),
    run: (sql, ...params) => schedule(() => connection.run(sql, params)),
    all: <Row>(sql: string, ...params: SqlValue[]) => schedule(() => connection.all<Row>(sql, params)),
    first: async <Row>(sql: string, ...params: SqlValue[]) => {
      const rows = await schedule(() => connection.all<Row>(sql, params));
      return rows[0] ?? null;
    },
  };
}
