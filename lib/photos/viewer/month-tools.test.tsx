/*
 * Presses the real pills against an opened diary and then reads the entry back, so the button, the
 * write and the undo are tested as one path.
 */
import { render, screen } from '@testing-library/react-native';

import { createEntry, getEntry } from '@/data/records/entries';
import { InApp } from '@tests/in-app';
import { openDiary } from '@tests/open-diary';
import { press } from '@tests/open-screen';

import { MonthPills } from './month-tools';

jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);

test('Undo brings the cover before back, also after a double press', async () => {
  // These three stay real, so work queued through them still runs without the clock being
  // advanced.
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick'] });
  const { db, babyId } = await openDiary();
  const startedAt = new Date();
  const data = { title: '', cover: 'old' };
  const entryId = await createEntry(db, { babyId, kind: 'firsts', startedAt, endedAt: startedAt, data });
  // As it is drawn until the new cover is read.
  await render(
    <InApp db={db}>
      <MonthPills photo={{ id: 'new', entryId, localName: '' }} isCover={false} celebration={null} />
    </InApp>,
  );
  await screen.findByRole('button', { name: 'Make cover' });
  await press('Make cover');
  // If this press saved a second time, its undo would lead back to `new` instead of `old`. The
  // last line rules that out.
  await press('Make cover');
  await press('Undo');
  expect((await getEntry(db, entryId, 'firsts'))?.data.cover).toBe('old');
});
