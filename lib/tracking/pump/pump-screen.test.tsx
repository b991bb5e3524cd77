import { listEntriesOfKinds } from '@/data/records/entries';
import { openDiary } from '@tests/open-diary';
import { openScreen, press } from '@tests/open-screen';

import PumpEntryScreen from '../../../routes/entry/pump';

jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);

test('the timer starts once, however long the screen takes to go on with it', async () => {
  const { db, babyId } = await openDiary();
  await openScreen(db, PumpEntryScreen);
  await press('Start timer');
  await press('Start timer');
  expect(await listEntriesOfKinds(db, babyId, ['pump'])).toMatchObject([{ endedAt: null }]);
});
