/** More than a busy hour needs. Each holds its last values too, which may be a page of the diary. */
const MOST = 100;

/**
 * Keeps what was prepared for a text: the app asks the same things over and over, and to prepare a long one takes as
 * long as to run it. What wasn't asked for the longest time makes room, and what fails is prepared anew.
 */
export function keptStatements<Statement>(
  prepare: (sql: string) => Promise<Statement> | Statement,
  discard: (statement: Statement) => Promise<void> | void,
) {
  const kept = new Map<string, Statement>();

  return async function withStatement<Result>(
    sql: string,
    run: (statement: Statement) => Promise<Result> | Result,
  ): Promise<Result> {
    const statement = kept.get(sql) ?? (await prepare(sql));
    kept.delete(sql);
    try {
      const result = await run(statement);
      kept.set(sql, statement);
      return result;
    } catch (error) {
      await discard(statement);
      throw error;
    } finally {
      const [oldest] = kept.size > MOST ? kept : [];
      if (oldest) {
        kept.delete(oldest[0]);
        await discard(oldest[1]);
      }
    }
  };
}
