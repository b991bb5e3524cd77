import { openDiary } from '@tests/open-diary';

import { listDayNotes, saveDayNote } from './day-notes';

test('each save gives the text before, so that Undo can go back to an empty day', async () => {
  const { db, babyId } = await openDiary();
  const save = (text: string) => saveDayNote(db, babyId, '2025-06-01', text);
  const texts = async () =>
    (await listDayNotes(db, babyId, '2025-06-01', '2025-06-01')).map((note) => note.text);
  expect(await save('  ')).toBe('');
  expect(await save(' First tooth? ')).toBe('');
  expect(await save('First tooth!')).toBe('First tooth?');
  expect(await texts()).toEqual(['First tooth!']);
  expect(await save('')).toBe('First tooth!');
  expect([await texts(), await save('Teething')]).toEqual([[], '']);
});
