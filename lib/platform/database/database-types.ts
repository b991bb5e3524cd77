export type SqlValue = string | number | null;

/**
 * One open database. Statements given to the root handle wait for a running transaction;
 * statements given to the handle that `transaction` hands out are part of it.
 */
export interface Database {
  /** The handle that outlives every transaction; for work that starts after the current one has ended. */
  readonly root: Database;
  /**
   * The same database, for work that nobody is looking at: it lets everything else go first, also what was asked for
   * later. What has begun runs to its end, so long work comes in slices. A transaction's handle gives itself.
   */
  readonly background: Database;
  /** Runs a script of one or more statements. */
  exec(sql: string): Promise<void>;
  /** Runs one statement and gives the number of rows it changed. */
  run(sql: string, ...params: SqlValue[]): Promise<number>;
  first<Row>(sql: string, ...params: SqlValue[]): Promise<Row | null>;
  all<Row>(sql: string, ...params: SqlValue[]): Promise<Row[]>;
  /** Commits when `fn` completes and rolls back when it fails. Inside a transaction it joins that one. */
  transaction<Result>(fn: (tx: Database) => Promise<Result>): Promise<Result>;
}

/** What a SQLite library has to offer to stand under a `Database`. */
export interface Connection {
  exec(sql: string): Promise<void>;
  run(sql: string, params: SqlValue[]): Promise<number>;
  all<Row>(sql: string, params: SqlValue[]): Promise<Row[]>;
}
