/*
 * Rescues a diary in which one row reads back with a bigint, and expects only the other walk to
 * arrive in the new diary.
 */
import type { Database } from '@/platform/database/database-types';
import { openDiary } from '@tests/open-diary';

import { createEntry, listEntriesOfKinds } from './entries';
import { rescueRows } from './rescue-rows';

test('a row with a number that a browser can only give as a big one is left out', async () => {
  const { db, babyId } = await openDiary();
  const startedAt = new Date(2026, 5, 10);
  const walk = { babyId, kind: 'routine', startedAt, endedAt: startedAt, data: { routine: 'walk' } } as const;
  await createEntry(db, { ...walk, note: 'Damaged' });
  await createEntry(db, { ...walk, note: 'Whole' });
  const damaged: Database = {
    ...db,
    // rescueRows reads the damaged diary through `all` alone, so nothing else needs replacing.
    async all<Row>(sql: string, ...params: (string | number | null)[]) {
      const rows = await db.all<Row>(sql, ...params);
      // The row still counts as read, so its range isn't halved. isWhole drops it, as a bigint is
      // neither a number nor a string.
      return rows.map((row) =>
        JSON.stringify(row).includes('Damaged') ? { ...row, dirty: 2n ** 60n } : row,
      );
    },
  };

  const { db: whole } = await openDiary();
  await rescueRows(damaged, whole, 'Baby');
  expect(await listEntriesOfKinds(whole, babyId, ['routine'])).toMatchObject([{ note: 'Whole' }]);
});
