/*
 * Compares the column maps in `SYNCED_TABLES` with the tables and triggers of an opened diary, so
 * that a column added on one side alone fails here.
 */
import { openDiary } from '@tests/open-diary';

import { SYNCED_TABLES } from './tables';

test("every stored column travels, and is kept as it was before a change, but for those that are the device's own", async () => {
  const { db } = await openDiary();
  const own: string[] = [];
  const triggers = await db.all<{ sql: string }>("SELECT sql FROM sqlite_schema WHERE type = 'trigger'");
  for (const { name: table, columns } of SYNCED_TABLES) {
    const stored = await db.all<{ name: string }>('SELECT name FROM pragma_table_info(?)', table);
    const names = stored.map(({ name }) => name);
    expect(names).toEqual(expect.arrayContaining(Object.keys(columns)));
    // Without such a trigger `kept` is undefined, and the first `toContain` fails too.
    const kept = triggers.find(({ sql }) => sql.includes(`${table}_changed`))?.sql;
    for (const column of Object.keys(columns)) expect(kept).toContain(`OLD.${column}`);
    own.push(...names.filter((name) => !(name in columns)).map((name) => `${table}.${name}`));
  }
  const marks = SYNCED_TABLES.map(({ name }) => `${name}.dirty`);
  // A stored column that its map lacks, say `entries.colour`, lands in `own` and breaks this
  // equality.
  expect(own.sort()).toEqual([...marks, 'photos.local_name'].sort());
});
