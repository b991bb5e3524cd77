import { takeTurns } from '@/platform/runtime/take-turns';
import type { Connection, Database, SqlValue } from './database-types';

type Statements = Pick<Database, 'exec' | 'run' | 'first' | 'all'>;
type Schedule = ReturnType<typeof takeTurns>;
type Wait = (time: number) => Promise<void>;

/** A press writes, and then the screens read. In milliseconds. */
const BETWEEN_STEPS = 25;

/**
 * Puts one queue before a connection, because SQLite itself lets every statement of a connection
 * join whatever transaction is open on it. Without a way to wait, nothing waits for the next step of a press.
 */
export function queuedDatabase(connection: Connection, wait?: Wait): Database {
  const { front, back } = twoLines(wait);
  const handle = (queue: Schedule): Database => ({
    get root() {
      return root;
    },
    get background() {
      return background;
    },
    ...statements(connection, queue),
    transaction: (fn) => queue(() => runTransaction(connection, root, fn)),
  });
  const root = handle(front);
  const background = handle(back);
  return root;
}

/**
 * One task at a time, those of each line in the order they came. The back line moves only while the front is empty, and
 * has been for `BETWEEN_STEPS`.
 */
function twoLines(wait?: Wait): Record<'front' | 'back', Schedule> {
  const turn = takeTurns();
  const front: (() => Promise<void>)[] = [];
  const back: typeof front = [];
  let lastStep = -Infinity;
  let onStep = () => {};
  const takeNext = async () => {
    const rest = lastStep + BETWEEN_STEPS - performance.now();
    if (wait && front.length === 0 && rest > 0)
      await Promise.race([wait(rest), new Promise<void>((resolve) => (onStep = resolve))]);
    const step = front.shift();
    if (!step) return back.shift()?.();
    await step();
    lastStep = performance.now();
  };
  const join =
    (line: typeof front): Schedule =>
    (task) =>
      new Promise((resolve, reject) => {
        line.push(async () => {
          try {
            resolve(await task());
          } catch (error) {
            reject(error);
          }
        });
        if (line === front) onStep();
        // Each task brings a turn, but whose it is shows only when it comes.
        void turn(takeNext);
      });
  return { front: join(front), back: join(back) };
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
    get background() {
      return tx;
    },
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
