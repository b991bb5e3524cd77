/*
 * Runs the statements and transactions of one connection one after another. Calls on the root
 * handle wait in a chain of promises; a transaction takes a single place in it and gives its
 * callback a handle whose statements go straight to the connection. A callback that awaits the
 * root handle waits for a turn that can't come before the callback itself has ended.
 */
import type { Connection, Database, SqlValue } from './database-types';

type Statements = Pick<Database, 'exec' | 'run' | 'first' | 'all'>;

/**
 * Puts one queue before a connection, because SQLite itself lets every statement of a connection
 * join whatever transaction is open on it.
 */
export function queuedDatabase(connection: Connection): Database {
  let tail: Promise<unknown> = Promise.resolve();

  function enqueue<Result>(job: () => Promise<Result>): Promise<Result> {
    const result = tail.then(job);
    // The caller gets the failure through `result`. Left in the tail, it would reject every later
    // job unrun.
    tail = result.catch(() => undefined);
    return result;
  }

  async function runTransaction<Result>(fn: (tx: Database) => Promise<Result>): Promise<Result> {
    let open = true;
    const tx: Database = {
      root,
      ...statements(connection, (job) => {
        if (!open) throw new Error('The transaction has ended: use the root handle');
        return job();
      }),
      // An inner transaction joins the outer one: caught inside, its error rolls nothing back.
      transaction: (inner) => inner(tx),
    };
    await connection.exec('BEGIN IMMEDIATE');
    try {
      const result = await fn(tx);
      // Closed before the commit, so that a statement nobody awaited can't run after it, outside
      // the transaction.
      open = false;
      await connection.exec('COMMIT');
      return result;
    } catch (error) {
      open = false;
      // A failing rollback must not replace the error that led to it.
      await connection.exec('ROLLBACK').catch(() => undefined);
      throw error;
    }
  }

  const root: Database = {
    get root() {
      return root;
    },
    ...statements(connection, enqueue),
    transaction: (fn) => enqueue(() => runTransaction(fn)),
  };
  return root;
}

function statements(
  connection: Connection,
  schedule: <Result>(job: () => Promise<Result>) => Promise<Result>,
): Statements {
  return {
    exec: async (sql) => schedule(() => connection.exec(sql)),
    run: async (sql, ...params) => schedule(() => connection.run(sql, params)),
    all: async <Row>(sql: string, ...params: SqlValue[]) => schedule(() => connection.all<Row>(sql, params)),
    first: async <Row>(sql: string, ...params: SqlValue[]) => {
      const rows = await schedule(() => connection.all<Row>(sql, params));
      return rows[0] ?? null;
    },
  };
}
