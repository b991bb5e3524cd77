/*
 * Works the names screen by its roles and labels, over a database with an open pregnancy. The
 * first three tests press hearts or add a name and then compare the stored votes, keyed by voter.
 * The last follows how many names are drawn, and what the screen does when its pregnancy is closed
 * underneath it. The session must be set before the screen opens, because the voter is taken from
 * it while rendering.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { router } from 'expo-router';

import { dataStateOf } from '@/data/diary/data-state';
import { createBaby } from '@/data/records/babies';
import { openPregnancy } from '@tests/open-pregnancy';
import { openScreen, press } from '@tests/open-screen';

import PregnancyNamesScreen from '../../../routes/pregnancy/names';
import { closePregnancy } from '../closing/end-pregnancy';

/**
 * Jest lifts the mocks above the other statements and lets their factories use an outer variable
 * only if its name starts with "mock". It is read on each call of useSync, so a test can still set
 * it.
 */
let mockSession: { user: { id: string } } | null;

jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);
jest.mock('@/sync/sync-context', () => ({ useSync: () => ({ session: mockSession }) }));

const heart = (name: string) => screen.getByRole('checkbox', { name: `Like ${name}` });
const search = (text: string) => fireEvent.changeText(screen.getByLabelText('Search or add a name'), text);
/** Faster than the screen is drawn again. */
const together = (...targets: ReturnType<typeof heart>[]) =>
  act(async () => {
    for (const target of targets) await fireEvent.press(target);
  });

beforeEach(() => {
  jest.clearAllMocks();
  mockSession = null;
});

test('quick hearts are all stored, and one that the partner gave too is a match', async () => {
  const { db, stored } = await openPregnancy({ nameVotes: { dad: ['Sofía'] } });
  await openScreen(db, PregnancyNamesScreen);
  expect(screen.getByText('No matches yet: keep going.')).toBeTruthy();
  await search(' SOFIA');
  expect(screen.queryByText('Add to my favorites')).toBeNull();
  // Both presses run handlers of the same render, so the second vote has to build on the stored
  // votes; built on those on screen, it would drop the first.
  await together(heart('Sofia'), heart('Sofía'));

  await screen.findByText('1 match');
  expect((await stored())?.pregnancy?.nameVotes).toEqual({ dad: ['Sofía'], local: ['Sofia', 'Sofía'] });
});

test('a name that the catalogue lacks is added once, by a double press too', async () => {
  const { db, stored } = await openPregnancy();
  await openScreen(db, PregnancyNamesScreen);
  await search(' Zuzu Lina ');
  const add = screen.getByRole('button', { name: 'Zuzu Lina, Add to my favorites' });
  // With toggle the second press would take the name back out. The one for adding finds it stored
  // and leaves the votes as they are.
  await together(add, add);

  await screen.findByText('Added by you');
  expect(screen.queryByText('Add to my favorites')).toBeNull();
  expect((await stored())?.pregnancy?.nameVotes).toEqual({ local: ['Zuzu Lina'] });
});

test('who signs in keeps their favorites, and doesn’t match with themselves', async () => {
  mockSession = { user: { id: 'mom' } };
  const { db, stored } = await openPregnancy({ nameVotes: { local: ['Ona', 'Pau'] } });
  await openScreen(db, PregnancyNamesScreen);
  await fireEvent.press(screen.getByRole('tab', { name: 'Favorites: 2' }));
  await together(heart('Pau'));

  await screen.findByRole('tab', { name: 'Favorites: 1' });
  // A change writes back all the votes as seen by mom, so Ona moves from local to her too, though
  // only Pau was pressed.
  expect((await stored())?.pregnancy?.nameVotes).toEqual({ mom: ['Ona'] });
});

test('the list grows by sixty, starts again with another letter, and closes with its pregnancy', async () => {
  const { db, baby, babyId } = await openPregnancy();
  await createBaby(db, { ...baby, id: 'another' });
  await openScreen(db, PregnancyNamesScreen);
  await fireEvent.press(screen.getByText(/^Show more/));
  expect(screen.getAllByLabelText(/^Like /)).toHaveLength(120);
  await press('M');
  // Another letter puts the list back to its first page, from 120 to 60.
  expect(screen.getAllByLabelText(/^Like /)).toHaveLength(60);

  await act(async () => void (await dataStateOf(db).write((tx) => closePregnancy(tx, babyId))));
  expect(screen.queryByRole('button')).toBeNull();
  expect(router.back).toHaveBeenCalledTimes(1);
});
