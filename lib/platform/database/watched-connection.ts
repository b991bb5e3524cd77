import type { Connection } from './database-types';

/** The same connection; `onFailure` hears of every statement that fails, whoever asked for it. */
export function watchedConnection(connection: Connection, onFailure: (error: unknown) => void): Connection {
  const told = <Result>(work: Promise<Result>) =>
    work.catch((error: unknown) => {
      onFailure(error);
      throw error;
    });
  return {
    exec: (sql) => told(connection.exec(sql)),
    run: (sql, params) => told(connection.run(sql, params)),
    all: (sql, params) => told(connection.all(sql, params)),
  };
}
