import { openDiary } from '@tests/open-diary';

import { SYNCED_TABLES } from './tables';

test("every stored column travels, but for those that are the device's own", async () => {
  const { db } = await openDiary();
  const own: string[] = [];
  for (const { name: table, columns } of SYNCED_TABLES) {
    const stored = await db.all<{ name: string }>('SELECT name FROM pragma_table_info(?)', table);
    const names = stored.map(({ name }) => name);
    expect(names).toEqual(expect.arrayContaining(Object.keys(columns)));
    own.push(...names.filter((name) => !(name in columns)).map((name) => `${table}.${name}`));
  }
  const marks = SYNCED_TABLES.map(({ name }) => `${name}.dirty`);
  expect(own.sort()).toEqual([...marks, 'photos.local_name'].sort());
});
