/*
 * Runs the pump screen against a diary of its own and reads the stored entries back. One test
 * presses the timer button twice, the other finishes a timer that ran too long and corrects its
 * minutes.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';

import { createEntry, listEntriesOfKinds } from '@/data/records/entries';
import { HOUR, MINUTE } from '@/data/time/dates';
import { openDiary } from '@tests/open-diary';
import { openScreen, press, pressLater } from '@tests/open-screen';

import PumpEntryScreen from '../../../routes/entry/pump';

// The fake is required inside the factory because jest lifts this call above the imports.
jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);

test('the timer starts once, however long the screen takes to go on with it', async () => {
  const { db, babyId } = await openDiary();
  await openScreen(db, PumpEntryScreen);
  await press('Start timer');
  await press('Start timer');
  // The array has to match in length too, so a second entry would fail here.
  expect(await listEntriesOfKinds(db, babyId, ['pump'])).toMatchObject([{ endedAt: null }]);
});

test('a pumping that was forgotten is stored with its minutes', async () => {
  const now = new Date(2025, 5, 10, 12);
  // The clock stands still for exact minutes, while the calls left real let pending promises go
  // on.
  jest.useFakeTimers({ now, doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick'] });
  const { db, babyId } = await openDiary();
  const startedAt = new Date(now.getTime() - 3 * HOUR);
  const data = { mode: 'total', leftMl: 0, rightMl: 0, totalMl: 90 } as const;
  await createEntry(db, { babyId, kind: 'pump', startedAt, endedAt: null, data });

  await openScreen(db, PumpEntryScreen);
  // This press stores nothing: it turns the 3 hours into 180 minutes, which the form then refuses
  // as too long.
  await press('Finish and save');
  expect(screen.getByText('Too long: check the minutes.')).toBeOnTheScreen();
  await act(async () => fireEvent.changeText(screen.getByDisplayValue('180'), '20'));
  await pressLater('Save');
  // The start is kept, so the corrected 20 minutes count from there and not from now.
  const endedAt = new Date(startedAt.getTime() + 20 * MINUTE);
  expect(await listEntriesOfKinds(db, babyId, ['pump'])).toMatchObject([{ startedAt, endedAt, data }]);
  jest.useRealTimers();
});
