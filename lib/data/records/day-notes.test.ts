/*
 * Saves notes for one day through saveDayNote and reads them back with listDayNotes, first with
 * one writer, then with two. Each save hands back the text it replaced; Undo is played by saving
 * that text again, with the merged result of noteAfter as what was opened.
 */
import { openDiary } from '@tests/open-diary';

import { listDayNotes, noteAfter, saveDayNote } from './day-notes';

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
  // The list is read before the second save runs. That save gives an empty text, since a deleted
  // note counts as none.
  expect([await texts(), await save('Teething')]).toEqual([[], '']);
});

test('what another phone has written since the note was opened stays, also after Undo', async () => {
  const { db, babyId } = await openDiary();
  const save = (text: string, opened?: string) => saveDayNote(db, babyId, '2025-06-01', text, opened);
  const text = async () => (await listDayNotes(db, babyId, '2025-06-01', '2025-06-01'))[0]?.text;
  await save('His');
  const before = await save('Hers', '');
  expect([before, await text()]).toEqual(['His', 'His\nHers']);
  // Opened is 'His\nHers' here, so going back to 'His' takes away only the line 'Hers'.
  await save(before, noteAfter('Hers', '', before));
  expect(await text()).toBe('His');

  const his = await save('Hers', 'His');
  await save('Hers\nHis, again');
  await save(his, noteAfter('Hers', 'His', his));
  expect(await text()).toBe('His\nHis, again');
  await save('', 'His');
  expect(await text()).toBe('His, again');
});
