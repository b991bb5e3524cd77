/*
 * Runs the celebrate route against an opened diary and checks what closing its card does: where it
 * leads, which toast it leaves, and that a double press counts once. The router is a fake whose
 * calls are inspected. Tests that need the buttons on the card first report a size for the stage.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { router } from 'expo-router';

import { dataStateOf } from '@/data/diary/data-state';
import { createBaby } from '@/data/records/babies';
import { openDiary } from '@tests/open-diary';
import { openScreen, press, pressLater } from '@tests/open-screen';

import CelebrateScreen from '../../../routes/celebrate';

// Jest lifts these mocks above the imports, so the route gets the fake router too. For the same
// reason the factory has to load it itself and can't use an imported name.
jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);
jest.mock('@/sync/sync-context', () => ({ useSync: () => ({ session: null }) }));

// Restored here and not at the end of the one test that fakes them, so a failure there doesn't
// leave the others with a clock that stands still.
afterEach(() => jest.useRealTimers());

/** The card is drawn once its room is known. */
const layOut = () =>
  fireEvent(screen.getByTestId('stage'), 'layout', {
    nativeEvent: { layout: { width: 360, height: 640 } },
  });

// Leo is chosen only after the card was closed, yet the toast must still lead to the first child.
// The address it opens has the baby but no key, unlike the one the card was opened with.
test('a card that was closed is seen again for its own child, whoever was chosen since', async () => {
  const { db, baby, babyId } = await openDiary();
  const leo = await createBaby(db, { name: 'Leo', sex: null, birthDate: baby.birthDate });
  const state = dataStateOf(db);
  state.chooseBaby(babyId);
  await openScreen(db, CelebrateScreen, { kind: 'month', value: '3', key: 'month-3', baby: babyId });
  await press('Close');
  await act(async () => state.chooseBaby(leo.id));

  await press('See it again');
  expect(router.push).toHaveBeenCalledWith({
    pathname: '/celebrate',
    params: { kind: 'month', value: '3', baby: babyId },
  });
});

test('a double press on Close leaves the studio, and the card stays', async () => {
  // Promises and immediates stay real so that awaited steps go on, while the time between two
  // presses stands still.
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick'] });
  const { db } = await openDiary();
  await openScreen(db, CelebrateScreen, { kind: 'month', value: '3' });
  // The fake router is shared by the tests in this file, so calls made before this point must not
  // count.
  jest.mocked(router.back).mockClear();
  await layOut();
  await press('Edit');
  await press('Close');
  // Comes too soon after the press that left the studio, and so must not close the card as well.
  // The later press below does.
  await press('Close');
  expect(router.back).not.toHaveBeenCalled();
  await pressLater('Close');
  expect(router.back).toHaveBeenCalledTimes(1);
});

test('a double press on Continue tells once that the card was closed', async () => {
  const { db } = await openDiary();
  await openScreen(db, CelebrateScreen, { kind: 'days', value: '100', key: 'days-100' });
  await layOut();
  await press('Continue');
  const toast = screen.getByText('Celebration saved in Baby');
  await press('Continue');
  // A second toast would have the same text, so the very same node is asked for.
  expect(screen.getByText('Celebration saved in Baby') === toast).toBe(true);
});

// The key is given here too, so it is the kind of the celebration that keeps the toast away.
test('a card that Baby doesn’t list is closed without a word', async () => {
  const { db } = await openDiary();
  await openScreen(db, CelebrateScreen, { kind: 'special', value: 'christmas', key: 'christmas-2026' });
  await press('Close');
  expect(router.back).toHaveBeenCalled();
  expect(screen.queryByText('Celebration saved in Baby')).toBeNull();
});
