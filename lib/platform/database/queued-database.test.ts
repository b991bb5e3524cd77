/*
 * Runs the queue over an in-memory SQLite database whose writes are delayed, and reads the order
 * of execution from the order of the rows. The tests cover transactions against outside
 * statements, foreground against background work, and what becomes of a handle after its
 * transaction.
 */
import { DatabaseSync } from 'node:sqlite';
import { setTimeout } from 'node:timers/promises';

import { AppState } from 'react-native';

import { nodeConnection } from '@tests/node-database';

import type { Connection, Database } from './database-types';
import { queuedDatabase } from './queued-database';
import { waitInFront } from './wait-in-front';

/** As on the phone, where statements take their time between the call and the database, some more than others. */
function slow(connection: Connection): Connection {
  // Counts the writes of one connection: the first waits 0 ms, the second 5, the third 10.
  let started = 0;
  return {
    ...connection,
    run: (sql, params) => setTimeout(5 * started++).then(() => connection.run(sql, params)),
  };
}

let db: Database;

beforeEach(async () => {
  db = queuedDatabase(slow(nodeConnection(new DatabaseSync(':memory:'))), waitInFront);
  // Set anew each time, since the last test leaves it at `background`.
  AppState.currentState = 'active';
  await db.exec('CREATE TABLE words (word TEXT NOT NULL)');
});

const add = (target: Database, word: string | null) => target.run('INSERT INTO words VALUES (?)', word);
const words = async () => (await db.all<{ word: string }>('SELECT word FROM words')).map((row) => row.word);

test('statements from outside wait for the running transaction', async () => {
  // The inner transaction joins the outer one, so the later throw takes back both rows.
  const failing = db.transaction(async (tx) => {
    await add(tx, 'inside');
    await tx.transaction((inner) => add(inner, 'further inside'));
    throw new Error('changed my mind');
  });
  const outside = add(db, 'outside');
  await expect(failing).rejects.toThrow('changed my mind');
  await outside;
  expect(await words()).toEqual(['outside']);
});

test('background work lets the rest go first, but for what has begun, and keeps its own order', async () => {
  const begun = Promise.withResolvers<void>();
  const work = [
    db.background.transaction(async (tx) => {
      // Tells the test that the transaction is running; only then is foreground work added, which
      // has to wait for its end but overtakes the rest of the back line.
      begun.resolve();
      await add(tx, 'begun');
      await add(tx.background, 'ended');
    }),
    add(db.background, 'later'),
    expect(add(db.background, null)).rejects.toThrow('NOT NULL'),
    add(db.background, 'last'),
  ];
  await begun.promise;
  await Promise.all([...work, db.transaction((tx) => add(tx, 'pressed')), add(db, 'shown')]);
  expect(await words()).toEqual(['begun', 'ended', 'pressed', 'shown', 'later', 'last']);
});

// The pause of 5 ms is shorter than the 25 ms for which the front line has to be empty, so `later`
// can't slip in between.
test('background work also waits in the short gaps between the steps of a press', async () => {
  const press = async () => {
    await add(db, 'pressed');
    await setTimeout(5);
    await add(db, 'shown');
  };
  await Promise.all([press(), add(db.background, 'later')]);
  expect(await words()).toEqual(['pressed', 'shown', 'later']);
});

// The write isn't awaited, yet it stands in the front line, which is emptied before the background
// read gets its turn.
test('a background read sees the change that was asked for before it', async () => {
  void db.transaction((tx) => add(tx, 'new'));
  expect(await db.background.all('SELECT word FROM words')).toEqual([{ word: 'new' }]);
});

// `Promise.all` rejects at the first failure, while `late` is still queued. The rollback queues up
// behind it, so `late` is written and then undone; otherwise it would land after the transaction.
test('a failed transaction takes back what was still on its way', async () => {
  const failing = db.transaction((tx) => Promise.all([add(tx, null), add(tx, 'late')]));
  await expect(failing).rejects.toThrow('NOT NULL');
  await add(db, 'next');
  expect(await words()).toEqual(['next']);
});

// The ended handle rejects instead of running its statement outside any transaction, while its
// `root` keeps working.
test('the handle of a transaction is of no use after its end', async () => {
  const kept = await db.transaction(async (tx) => tx);
  await expect(add(kept, 'too late')).rejects.toThrow('The transaction has ended');
  await add(kept.root, 'in time');
  expect(await words()).toEqual(['in time']);
});

test('background work waits for no step once the app is left, where timers stand still', async () => {
  jest.useFakeTimers();
  const listen = jest.spyOn(AppState, 'addEventListener').mockReturnValue({ remove() {} });
  await add(db, 'logged');
  const sent = add(db.background, 'sent');
  await setTimeout(50);
  AppState.currentState = 'background';
  // Calls the listener registered last by hand, as the platform would on leaving the app. With the
  // faked timers standing still, this is what lets `sent` go ahead.
  listen.mock.lastCall?.[1]('background');
  await sent;
  // A new foreground step starts the rest period again, so `sent too` shows that a wait begun when
  // the app is already left ends as well.
  await add(db, 'icon');
  await add(db.background, 'sent too');
  expect(await words()).toEqual(['logged', 'sent', 'icon', 'sent too']);
});
