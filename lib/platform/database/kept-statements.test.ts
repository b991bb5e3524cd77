/*
 * Checks when a kept statement is reused, discarded or prepared anew, and that a repeated question
 * follows a changed schema.
 */
import { openNodeDatabase } from '@tests/node-database';

import { keptStatements } from './kept-statements';

test('a text is prepared again only after it failed, or after a hundred others', async () => {
  const prepared: string[] = [];
  const discarded: string[] = [];
  // Each text serves as its own statement, so the two lists record in order what was prepared and
  // discarded.
  const withStatement = keptStatements(
    (sql) => (prepared.push(sql), sql),
    (sql) => void discarded.push(sql),
  );
  const ask = (sql: string) => withStatement(sql, (statement) => `rows of ${statement}`);

  expect([await ask('a'), await ask('b'), await ask('a')]).toEqual(['rows of a', 'rows of b', 'rows of a']);
  expect(prepared).toEqual(['a', 'b']);

  const fail = () => Promise.reject(new Error('full'));
  await expect(withStatement('a', fail)).rejects.toThrow('full');
  expect(discarded).toEqual(['a']);
  await ask('a');
  expect(prepared).toEqual(['a', 'b', 'a']);

  // The map now holds `b` and then `a`. The 99th other text makes 101 entries, one over the limit,
  // so `b`, unused the longest, goes and `a` stays.
  for (let other = 0; other < 99; other++) await ask(`${other}`);
  expect(discarded).toEqual(['a', 'b']);
  await ask('a');
  expect(prepared.filter((sql) => sql === 'a')).toHaveLength(2);
});

test('what is asked again after a step of the schema is answered with the new columns', async () => {
  const db = openNodeDatabase();
  await db.exec('CREATE TABLE words (word); INSERT INTO words VALUES (1)');
  const ask = () => db.all('SELECT * FROM words');
  expect(await ask()).toEqual([{ word: 1 }]);
  // The text asked before and after is the same, so its `*` has to be expanded again.
  await db.exec('ALTER TABLE words ADD COLUMN language DEFAULT 2; ALTER TABLE words DROP COLUMN word');
  expect(await ask()).toEqual([{ language: 2 }]);
});
