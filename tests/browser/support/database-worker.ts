import type { Page } from 'playwright-core';

import { until } from './until.ts';

declare global {
  interface Window {
    /** What the app has opened last. A second try has another number than the first. */
    database?: { worker: Worker; nativeDatabaseId: number };
  }
}

/** The app's own messages and statements are counted upwards. */
let lastId = 0;

/** In the page, before the app: SQLite works in a worker, which is told what to open. */
export function watchDatabase() {
  Worker.prototype.postMessage = new Proxy(Worker.prototype.postMessage, {
    apply(post, worker: Worker, args) {
      const [{ type, data }] = args;
      if (type === 'open') window.database = { worker, nativeDatabaseId: data.nativeDatabaseId };
      Reflect.apply(post, worker, args);
    },
  });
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
    ({ data, ...message }) =>
      new Promise<Result>((resolve, reject) => {
        if (!window.database) throw new Error('The diary is not open');
        const { worker, nativeDatabaseId } = window.database;
        worker.addEventListener('message', function answer({ data }) {
          if (data.id !== message.id) return;
          worker.removeEventListener('message', answer);
          if (data.error) reject(new Error(data.error));
          else resolve(data.result);
        });
        worker.postMessage({ ...message, data: { nativeDatabaseId, ...data } });
      }),
    { type, id: --lastId, isSync: false, data },
  );
}
