/*
 * Checks that migrate brings a file of an earlier version to the same schema as a new file,
 * without losing rows. Earlier files are made by running the real steps and stopping before a
 * chosen one; a stored diary stands for those already in use. The last tests cover two connections
 * that migrate at once, and a file that is newer than the steps.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';

import type { Connection, Database } from '@/platform/database/database-types';
import { queuedDatabase } from '@/platform/database/queued-database';
import { nodeConnection, openNodeDatabase } from '@tests/node-database';

import { listBabies } from './babies';
import { listEntriesOfKinds } from './entries';
import { listFamilyFoods } from './family-foods';
import { listMealPlans } from './meal-plans';
import { listPhotos } from './photos';
import { migrate } from './schema';
import { listShoppingChecks } from './shopping-checks';

const NOW = '2025-06-01T12:00:00.000Z';

/** One row of each table, with the columns it was born with, by the version that brought the table. */
const OLD_ROWS: [since: number, insert: string][] = [
  [
    1,
    `INSERT INTO babies (id, name, birth_date, created_at, updated_at) VALUES ('baby', 'Vera', '${NOW}', '${NOW}', '${NOW}')`,
  ],
  [
    1,
    `INSERT INTO entries (id, baby_id, kind, started_at, data, created_at, updated_at)
     VALUES ('entry', 'baby', 'sleep', '${NOW}', '{"place":"crib"}', '${NOW}', '${NOW}')`,
  ],
  [
    3,
    `INSERT INTO photos (id, entry_id, local_name, created_at, updated_at) VALUES ('photo', 'entry', 'photo.jpg', '${NOW}', '${NOW}')`,
  ],
  [4, `INSERT INTO foods (id, name, created_at, updated_at) VALUES ('food', 'Soup', '${NOW}', '${NOW}')`],
  [
    6,
    `INSERT INTO meal_plans (id, baby_id, day, meal, created_at, updated_at)
     VALUES ('plan', 'baby', '2025-06-01', 'lunch', '${NOW}', '${NOW}')`,
  ],
  [
    12,
    `INSERT INTO shopping_checks (id, week, item, created_at, updated_at)
     VALUES ('check', '2025-05-26', 'banana', '${NOW}', '${NOW}')`,
  ],
];

/** A file that an earlier version of the app made: its next step fails, and what came before stays. */
async function makeFile(version: number): Promise<Database> {
  const connection = nodeConnection(new DatabaseSync(':memory:'));
  const failing: Connection = {
    ...connection,
    exec: async (sql) => {
      if (sql === `PRAGMA user_version = ${version + 1}`) throw new Error('no such step yet');
      return connection.exec(sql);
    },
  };
  await expect(migrate(queuedDatabase(failing))).rejects.toThrow('no such step yet');
  // The same database in memory, now through the connection that doesn't fail, so that the next
  // migration can go on.
  return queuedDatabase(connection);
}

const version = (db: Database) => db.first('PRAGMA user_version');
/**
 * Ordered by name, since tables and indexes may have been created in another order. The SQL text
 * covers columns, indexes and triggers alike.
 */
const schema = (db: Database) => db.all('SELECT name, sql FROM sqlite_schema ORDER BY name');

// Every version before the current one, 14. A new step needs its predecessor added here and the
// expected version raised below.
test.each([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13])(
  'brings a file of version %i up to date with its rows',
  async (old) => {
    const db = await makeFile(old);
    expect(await version(db)).toEqual({ user_version: old });
    // A file of version 5 gets the baby, entry, photo and food, but no meal plan. Parents come
    // first in the list because foreign keys are enforced.
    for (const [since, insert] of OLD_ROWS) if (since <= old) await db.run(insert);

    await migrate(db);

    const fresh = openNodeDatabase();
    await migrate(fresh);
    expect(await version(db)).toEqual({ user_version: 14 });
    expect(await schema(db)).toEqual(await schema(fresh));
    // These inserts never name dirty, so the 1 comes from the column's default, also in rows older
    // than the column. UNION ALL keeps both rows, where UNION would merge them into one.
    expect(await db.all('SELECT dirty FROM babies UNION ALL SELECT dirty FROM entries')).toEqual([
      { dirty: 1 },
      { dirty: 1 },
    ]);
    expect(await listBabies(db)).toMatchObject([
      { name: 'Vera', familyId: null, medical: {}, pregnancy: null },
    ]);
    expect(await listEntriesOfKinds(db, 'baby', ['sleep'])).toMatchObject([
      { id: 'entry', data: { place: 'crib' } },
    ]);
    expect(await listPhotos(db, 'entry')).toHaveLength(old < 3 ? 0 : 1);
    // Choking and triedBy come from the defaults of steps 10 and 11 when the food is older than
    // those.
    expect(await listFamilyFoods(db, null)).toMatchObject(
      old < 4 ? [] : [{ name: 'Soup', choking: false, triedBy: [] }],
    );
    expect(await listMealPlans(db, 'baby', '2025-06-01', '2025-06-01')).toHaveLength(old < 6 ? 0 : 1);
    expect(await listShoppingChecks(db, null, '2025-05-26')).toEqual(old < 12 ? [] : ['banana']);
  },
);

test('brings a diary that is on phones today up to date, and keeps all that its rows were before a change', async () => {
  const db = openNodeDatabase();
  await db.exec(readFileSync(join(__dirname, 'diary-of-version-14.sql'), 'utf8'));
  await migrate(db);

  const fresh = openNodeDatabase();
  await migrate(fresh);
  // The stored file keeps its SQL while the fresh one is built from today's steps, so an edit to a
  // shipped step shows up as a difference.
  expect(await schema(db)).toEqual(await schema(fresh));
  // Columns that concern this device alone, which the triggers leave out of the kept state.
  const own = ['dirty', 'local_name'];
  for (const table of [
    'babies',
    'entries',
    'photos',
    'foods',
    'meal_plans',
    'day_notes',
    'shopping_checks',
  ]) {
    const before = (await db.first<Record<string, unknown>>(`SELECT * FROM ${table}`))!;
    // For the entry, the state expected has this note and the time of its creation, whatever the
    // row itself holds now.
    if (table === 'entries') Object.assign(before, { note: 'as agreed', updated_at: before.created_at });
    await db.run(`UPDATE ${table} SET dirty = 1`);
    const kept = await db.first<{ state: string }>(
      'SELECT state FROM server_states WHERE id = ?',
      String(before.id),
    );
    // Compares whole rows, so a column that a later step adds without renewing the triggers is
    // missing in the kept state and fails here.
    const shared = Object.entries(before).filter(([name]) => !own.includes(name));
    expect(JSON.parse(kept!.state)).toEqual(Object.fromEntries(shared));
  }
});

test('takes no step that another connection has taken meanwhile', async () => {
  const connection = nodeConnection(new DatabaseSync(':memory:'));
  let overtaken = false;
  const late: Connection = {
    ...connection,
    exec: async (sql) => {
      // By now the outer migration has read version 0 but holds no transaction yet. The other
      // connection takes all 14 steps in that gap, and the flag lets this happen once.
      if (sql.startsWith('BEGIN') && !overtaken) {
        overtaken = true;
        await migrate(queuedDatabase(connection));
      }
      return connection.exec(sql);
    },
  };
  const db = queuedDatabase(late);
  await migrate(db);
  // Reading 14 inside its transaction, the late one finds no step to run. With the 0 it read
  // before, it would create babies again and fail.
  expect(await version(db)).toEqual({ user_version: 14 });
});

test('leaves a file of a later version as it is', async () => {
  const db = openNodeDatabase();
  await migrate(db);
  // One more than there are steps, so the loop in migrate doesn't run and the number isn't set
  // back.
  await db.exec('PRAGMA user_version = 15');
  await migrate(db);
  expect(await version(db)).toEqual({ user_version: 15 });
});
