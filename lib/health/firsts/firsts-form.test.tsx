/*
 * Stores a first, opens it in the entry screen, perhaps retypes its title, saves, and reads back
 * what the diary holds.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';

import type { FirstsData } from '@/data/entry/entry';
import { createEntry, getEntry } from '@/data/records/entries';
import { openDiary } from '@tests/open-diary';
import { openScreen, press } from '@tests/open-screen';

import FirstsEntryScreen from '../../../routes/entry/firsts';

jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);

// With null the field isn't touched. The two blanks of the last row are typed, but trim to
// nothing, so the form refuses to save and the old title stays. A changed title drops `key`, while
// `tooth`, `month` and `cover` survive.
test.each<[FirstsData, string | null, FirstsData]>([
  [{ title: 'Primera sonrisa', key: 'smile' }, null, { title: 'Primera sonrisa', key: 'smile' }],
  [{ title: 'First smile', key: 'smile' }, 'First smiles', { title: 'First smiles' }],
  [{ title: 'Tooth', tooth: 'l-r-ci' }, ' At last ', { title: 'At last', tooth: 'l-r-ci' }],
  [{ title: 'Month 2', month: 2, cover: 'photo' }, 'Two', { title: 'Two', month: 2, cover: 'photo' }],
  [{ title: 'Sand' }, '  ', { title: 'Sand' }],
])('%j with the title %j is stored as %j', async (data, typed, stored) => {
  const { db, babyId } = await openDiary();
  const at = new Date(2025, 5, 1);
  const id = await createEntry(db, { babyId, kind: 'firsts', startedAt: at, endedAt: at, data });
  await openScreen(db, FirstsEntryScreen, { id });
  if (typed) await act(async () => fireEvent.changeText(screen.getByLabelText('What happened'), typed));
  await press('Save');
  // `toEqual` takes a `key` that is undefined for one that is absent.
  expect((await getEntry(db, id))?.data).toEqual(stored);
});
