/*
 * Checks the stage for an age, then runs the play screen on a diary of its own to see what its
 * buttons log, what Undo takes back and whom the message names.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';

import { writePreference } from '@/data/diary/preferences';
import { createBaby } from '@/data/records/babies';
import { listEntriesOfKinds } from '@/data/records/entries';
import { openDiary } from '@tests/open-diary';
import { openScreen, press } from '@tests/open-screen';

import PlayScreen from '../../../routes/play';
import { stageFor } from './play-stages';

// Jest moves this call above the imports, so the factory has to load the fake router itself.
jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);

// 3 and 24 are first months and belong to the stage they begin; 40 lies past every range.
test('a stage begins with its first month, and the last one never ends', () => {
  expect([0, 2, 3, 23, 24, 40].map(stageFor)).toEqual([0, 0, 1, 5, 6, 6]);
});

test('a double press logs a game once, and Undo takes back only the last game', async () => {
  const { db, babyId } = await openDiary();
  await openScreen(db, PlayScreen);
  // Both buttons are fetched before any press, since a played card loses its button and the
  // numbering would shift.
  const [first, second] = screen.getAllByRole('button', { name: 'We played this' });
  await act(async () => {
    await fireEvent.press(first!);
    await fireEvent.press(first!);
  });
  await act(async () => fireEvent.press(second!));
  expect(await screen.findAllByText('Played today')).toHaveLength(2);
  // The entries are counted too: one logged twice would carry the same title, and the screen would
  // look no different.
  expect(await listEntriesOfKinds(db, babyId, ['routine'])).toHaveLength(2);
  await press('Undo');
  expect(await screen.findAllByText('Played today')).toHaveLength(1);
});

test('a game that the home’s twin didn’t play says who did', async () => {
  const { db, babyId } = await openDiary();
  await writePreference('activeBabyId', babyId);
  // The home stays with the first child, while the screen is opened for Leo.
  const leo = await createBaby(db, { name: 'Leo', sex: null, birthDate: new Date() });
  await openScreen(db, PlayScreen, { baby: leo.id });
  await fireEvent.press(screen.getAllByRole('button', { name: 'We played this' })[0]!);
  await screen.findByText(/^Leo: /);
});
