/*
 * Runs `migrate` on a database opened in Node and expects `user_version` to be 13.
 */
import { DatabaseSync } from 'node:sqlite';

import { openNodeDatabase } from '@tests/node-database';

import { migrate } from './schema';

test('opens', async () => {
  const db = openNodeDatabase();
  await migrate(db);
  expect(await db.first('PRAGMA user_version')).toEqual({ user_version: 13 });
});
