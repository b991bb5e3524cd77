/*
 * Drives the whole welcome screen with a fake router, a fake sync state and a database in Node,
 * and checks where the answers lead. The tests go through open, which renders the screen over a
 * migrated database; calling it again with the same database stands for starting the app anew. The
 * draft is kept in the key-value store, apart from that database, so a new database doesn't clear
 * it. Timers are faked, and waiting means advancing them.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react-native';
import { BackHandler } from 'react-native';

import { dataStateOf } from '@/data/diary/data-state';
import { writePreference } from '@/data/diary/preferences';
import { createBaby, deleteBaby } from '@/data/records/babies';
import { migrate } from '@/data/records/schema';
import { keyValueStore } from '@/platform/database/key-value-store';
import { closePregnancy } from '@/pregnancy/closing/end-pregnancy';
import { useSync } from '@/sync/sync-context';
import { fakeRouter } from '@tests/fake-router';
import { InApp } from '@tests/in-app';
import { openNodeDatabase } from '@tests/node-database';
import { openPregnancy } from '@tests/open-pregnancy';
import { press, pressLater } from '@tests/open-screen';

import WelcomeScreen from '../../../routes/welcome';

// The factory runs before the imports of this module are ready, so it has to fetch the fake
// itself. It is the same object whose calls the tests look at.
jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);
jest.mock('@/sync/sync-context', () => ({ useSync: jest.fn() }));

const DRAFT = {
  step: 'name',
  both: false,
  goals: [],
  feed: null,
  family: null,
  name: 'Old',
  birth: new Date().toISOString(),
  sex: 'none',
  preterm: false,
  weeks: 34,
};

/**
 * The previous screen is unmounted first, so that a second call in one test starts without its
 * state. The sync state is set before rendering, because the first render already reads it.
 */
async function open(initialSyncing = false, db = openNodeDatabase(), session: object | null = null) {
  await cleanup();
  jest
    .mocked(useSync, { shallow: true })
    .mockImplementation(jest.fn().mockReturnValue({ initialSyncing, session }));
  await migrate(db);
  await render(
    <InApp db={db}>
      <WelcomeScreen />
    </InApp>,
  );
  // Gives the reads and timers that start with the screen time to finish before a test looks at
  // it.
  await act(() => jest.advanceTimersByTimeAsync(2000));
  return db;
}

beforeEach(async () => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  // A draft left by an earlier test would otherwise open the screen at its question instead of the
  // first page.
  await writePreference('welcome.draft', null);
});

test('who has signed in waits for the diary, and is led home when it arrives', async () => {
  const db = await open(true);
  expect(screen.getByText('Getting your diary back…')).toBeOnTheScreen();
  expect(fakeRouter.router.dismissTo).not.toHaveBeenCalled();

  await act(() =>
    dataStateOf(db).write((tx) => createBaby(tx, { name: 'Vera', sex: null, birthDate: new Date() })),
  );
  expect(fakeRouter.router.dismissTo).toHaveBeenCalledWith('/');
});

test('a draft that is read late leaves what was typed', async () => {
  // The real method is taken before the spy replaces it; fetched later, it would be the mock
  // calling itself.
  const { get } = keyValueStore;
  const late = () => new Promise<string>((resolve) => setTimeout(resolve, 10_000, JSON.stringify(DRAFT)));
  // Just the draft is held back for ten seconds. Other keys answer at once, so the screen can be
  // used meanwhile.
  const reading = jest
    .spyOn(keyValueStore, 'get')
    .mockImplementation((key) => (key === 'pref:welcome.draft' ? late() : get(key)));
  await open();
  await press('Get started');
  await fireEvent.press(screen.getByRole('radio', { name: 'My baby is here' }));
  await press('Continue');
  await pressLater('Continue · 3 chosen');
  await fireEvent.changeText(screen.getByLabelText('Name'), 'New');

  // Now the draft with the name 'Old' arrives, after 'New' has been typed.
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  expect(screen.getByLabelText('Name')).toHaveDisplayValue('New');
  reading.mockRestore();
});

// The draft has no field for the situation, so Continue stays disabled until one is chosen. Its
// both flag does survive and picks the long road: the situation, six questions about the baby and
// four about the pregnancy make the 11 steps.
test('a restored welcome asks for the situation anew, and an invitation leads to signing up', async () => {
  await writePreference('welcome.draft', { ...DRAFT, step: 'goals', both: true });
  await open();
  await press('Back');
  expect(screen.getByRole('progressbar', { name: 'Step 1 of 11' })).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Continue' })).toBeDisabled();

  await fireEvent.press(screen.getByRole('radio', { name: 'I’ve been invited' }));
  await press('Continue');
  expect(fakeRouter.router.push).toHaveBeenCalledWith('/auth');
  expect(screen.getByText('Where are you now?')).toBeOnTheScreen();
});

// An empty object is enough for a session here. The exact list of calls covers both ways to the
// family, the button and the invitation, and shows that '/auth' was not opened.
test('who is signed in without a family is led there, and not asked for the password again', async () => {
  await open(false, undefined, {});
  expect(screen.queryByRole('button', { name: 'I have an account' })).toBeNull();
  await press('Family');
  await press('Get started');
  await fireEvent.press(screen.getByRole('radio', { name: 'I’ve been invited' }));
  await pressLater('Continue');
  expect(fakeRouter.router.push.mock.calls).toEqual([['/family'], ['/family']]);
});

test('the phone’s back button goes back a question, and leaves the app only from the first page', async () => {
  const remove = jest.fn();
  const listening = jest.spyOn(BackHandler, 'addEventListener').mockReturnValue({ remove });
  // Calls the listener registered last, as the phone would on a press of its button.
  const pressBack = () =>
    act(async () => listening.mock.lastCall?.[1]({ type: 'hardwareBackPress', timeStamp: 0 }));
  await writePreference('welcome.draft', { ...DRAFT, step: 'goals' });
  await open();
  await pressBack();
  expect(screen.getByText('Where are you now?')).toBeOnTheScreen();
  // Goals and situation are both questions, so the listener stays in place between them. The first
  // page is none, and there it is removed, which gives the button back to the phone.
  expect(remove).not.toHaveBeenCalled();

  await pressBack();
  expect(screen.getByRole('button', { name: 'Get started' })).toBeOnTheScreen();
  expect(remove).toHaveBeenCalledTimes(1);
});

test('after a loss the page speaks of what ended last, and a question that was only looked at doesn’t replace it', async () => {
  const { db, babyId } = await openPregnancy();
  const child = await createBaby(db, { name: 'Vera', sex: null, birthDate: new Date() });
  await closePregnancy(db, babyId);
  // Sets the two endings apart in time, so that the deleted child is clearly the later one and the
  // closed pregnancy the earlier.
  jest.advanceTimersByTime(120_000);
  await deleteBaby(db, child.id);
  await open(false, db);
  expect(screen.getByText('There’s nothing you need to do')).toBeOnTheScreen();
  expect(screen.queryByText(/Everything noted in it is kept/)).toBeNull();
  // Nothing else leads there without a profile.
  expect(screen.getByRole('button', { name: 'Closed pregnancies' })).toBeOnTheScreen();

  // Beginning anew without answering stores nothing that would hide the page about the loss at the
  // next start.
  await press('Start a new diary');
  await open(false, db);
  expect(screen.getByText('There’s nothing you need to do')).toBeOnTheScreen();

  await press('Start a new diary');
  await fireEvent.press(screen.getByRole('radio', { name: 'My baby is here' }));
  await pressLater('Continue');
  // Two steps back, from the goals over the situation to the first page, undo the visit to the
  // question.
  await pressLater('Back');
  await pressLater('Back');
  await open(false, db);
  expect(screen.getByText('There’s nothing you need to do')).toBeOnTheScreen();
});
