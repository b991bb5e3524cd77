import type { Page } from 'playwright-core';

import { until } from './until.ts';

declare global {
  interface Window {
    databaseWorker?: Worker;
  }
}

/** The app's own messages and statements are counted upwards. */
let lastId = 0;

/** In the page, before the app: SQLite works in the first worker that the app starts. */
export function keepDatabaseWorker() {
  window.Worker = class extends Worker {
    constructor(...args: ConstructorParameters<typeof Worker>) {
      super(...args);
      window.databaseWorker ??= this;
    }
  };
}

/** Ends when the change is stored, also if it has joined a transaction of the app. */
export async function execInPage(page: Page, source: string): Promise<void> {
  await ask(page, 'exec', { source });
  await until(() => inTransaction(page), false);
}

/** Only what is stored: the app's connection also shows what it hasn't committed yet, and a restart would lose. */
export async function rowsInPage<Row>(page: Page, source: string): Promise<Row[]> {
  let rows: Row[] = [];
  await until(async () => {
    rows = await readRows(page, source);
    return inTransaction(page);
  }, false);
  return rows;
}

const inTransaction = (page: Page) => ask<boolean>(page, 'isInTransaction', {});

async function readRows<Row>(page: Page, source: string): Promise<Row[]> {
  const statement = { nativeStatementId: --lastId };
  await ask(page, 'prepare', { ...statement, source });
  const names = await ask<string[]>(page, 'getColumnNames', statement);
  const rows = await ask<unknown[][]>(page, 'getAll', statement);
  await ask(page, 'finalize', statement);
  return rows.map((values) => Object.fromEntries(names.map((name, at) => [name, values[at]])) as Row);
}

/** Sends a message such as SQLite's library sends for its own calls. */
function ask<Result>(page: Page, type: string, data: object): Promise<Result> {
  return page.evaluate(
    (message) =>
      new Promise<Result>((resolve, reject) => {
        const worker = window.databaseWorker;
        if (!worker) throw new Error('The diary is not open');
        worker.addEventListener('message', function answer({ data }) {
          if (data.id !== message.id) return;
          worker.removeEventListener('message', answer);
          if (data.error) reject(new Error(data.error));
          else resolve(data.result);
        });
        worker.postMessage(message);
      }),
    { type, id: --lastId, isSync: false, data: { nativeDatabaseId: 0, ...data } },
  );
}
