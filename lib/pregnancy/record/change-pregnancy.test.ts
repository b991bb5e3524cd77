/*
 * Runs changePregnancy against a database and reads the result back through `stored`. The cases
 * cover changes that overlap, the birth date that is stored along with the record, an Undo after
 * later changes, and profiles that were closed or deleted in between. Raw SQL stands in for what
 * another phone or another version of the app has written.
 */
import { deleteBaby } from '@/data/records/babies';
import { parseDay } from '@/data/time/calendar-day';
import { openPregnancy } from '@tests/open-pregnancy';

import { changePregnancy, type RecordChange } from './change-pregnancy';

/**
 * Spreads the stored marks first, so each new mark is added beside those already there. A record
 * without `done` works too, as spreading undefined adds nothing.
 */
const mark =
  (key: string): RecordChange =>
  ({ done }) => ({ done: { ...done, [key]: '2025-04-01' } });

test('ten quick ticks store ten, beside a field that this version doesn’t know', async () => {
  const { db, babyId, stored } = await openPregnancy();
  await db.run(`UPDATE babies SET pregnancy = json_set(pregnancy, '$.doula', 'Pia')`);
  const items = [...'abcdefghij'];
  // All ten start without waiting for each other. Each callback builds the bag from the `lists` it
  // is handed, so a list captured before the loop would lose letters here.
  await Promise.all(
    items.map((item) =>
      db.transaction((tx) =>
        changePregnancy(tx, babyId, ({ lists }) => ({ lists: { bag: [...(lists?.bag ?? []), item] } })),
      ),
    ),
  );
  expect((await stored())?.pregnancy).toMatchObject({ lists: { bag: items }, doula: 'Pia' });
});

test('the birth date follows the due date until the birth, and then stays', async () => {
  const { db, babyId, stored } = await openPregnancy();
  await changePregnancy(db, babyId, () => ({ dueDate: '2025-10-08' }));
  expect((await stored())?.birthDate).toEqual(parseDay('2025-10-08'));

  // Months count from 0, so this is 1 October at 04:30, a week before the due date.
  const birthDate = new Date(2025, 9, 1, 4, 30);
  await changePregnancy(db, babyId, () => ({ bornAt: birthDate.toISOString() }), { profile: { birthDate } });
  // A mark that has nothing to do with the birth still stores the whole profile, which must not
  // put the due date back.
  await changePregnancy(db, babyId, mark('scan1'));
  expect((await stored())?.birthDate).toEqual(birthDate);
  expect(await changePregnancy(db, babyId, mark('gbs'), { stage: 'expected' })).toBeNull();
});

test('Undo takes back its own change and leaves what came after', async () => {
  const { db, baby, babyId, stored } = await openPregnancy({ heightCm: 160 });
  const undo = await changePregnancy(
    db,
    babyId,
    (record) => ({ ...mark('scan1')(record), dueDate: '2025-10-08', heightCm: 161, prePregnancyKg: 60 }),
    { profile: { name: 'Ona' } },
  );
  // Sets the height again, from 161 to 162, so the Undo below has to leave it, while `scan1`, the
  // due date, the weight and the name go back.
  await changePregnancy(db, babyId, (record) => ({ ...mark('gbs')(record), heightCm: 162 }), {
    profile: { sex: 'girl' },
  });
  await undo?.(db);
  expect(await stored()).toEqual({
    ...baby,
    sex: 'girl',
    pregnancy: { ...baby.pregnancy, heightCm: 162, done: { gbs: '2025-04-01' } },
  });
});

test('neither a change nor an Undo reaches a pregnancy that somebody else closed or deleted', async () => {
  const { db, babyId, stored } = await openPregnancy();
  const undoMark = await changePregnancy(db, babyId, mark('scan1'));
  const undoClosing = await changePregnancy(db, babyId, () => ({ closedAt: '2025-05-01T10:00:00.000Z' }));
  // Two seconds later than the closing above, so it counts as somebody else's and `undoClosing`
  // must leave it.
  await db.run(`UPDATE babies SET pregnancy = json_set(pregnancy, '$.closedAt', '2025-05-01T10:00:02.000Z')`);
  const closed = await stored();

  expect(await changePregnancy(db, babyId, mark('gbs'))).toBeNull();
  await undoMark?.(db);
  await undoClosing?.(db);
  expect(await stored()).toEqual(closed);

  // Reopens the pregnancy first, so that the deletion alone is what stops the next change.
  await db.run(`UPDATE babies SET pregnancy = json_remove(pregnancy, '$.closedAt')`);
  await deleteBaby(db, babyId);
  const deleted = await db.all('SELECT * FROM babies');
  expect(await changePregnancy(db, babyId, mark('gbs'))).toBeNull();
  await undoMark?.(db);
  expect(await db.all('SELECT * FROM babies')).toEqual(deleted);
});
