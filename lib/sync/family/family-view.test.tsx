/*
 * Renders the family screen on a real test diary with a faked sync context, and checks that the
 * question about the relationship goes once the baby is deleted.
 */
import { act, render, screen } from '@testing-library/react-native';

import { dataStateOf } from '@/data/diary/data-state';
import { deleteBaby } from '@/data/records/babies';
import { InApp } from '@tests/in-app';
import { openDiary } from '@tests/open-diary';

import FamilyScreen from '../../../routes/family';

/**
 * The null relationship is what makes the page ask. With one set, the question would be missing
 * from the start.
 */
const me = { id: 'me', userId: 'ana', name: 'Ana', role: 'owner', canWrite: true, relationship: null };
const family = { id: 'family', name: 'Us', role: 'owner', canWrite: true };
/**
 * Jest hoists the mock calls above this and lets their factories use outer variables only if the
 * name starts with `mock`.
 */
const mockSync = {
  session: { user: { id: 'ana', user_metadata: { display_name: 'Ana' } } },
  families: [family],
  activeFamily: family,
  members: [me],
  // Answers with the same member for whatever id it gets, null included.
  memberOf: () => me,
};

jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);
jest.mock('../sync-context', () => ({ useSync: () => mockSync }));
jest.mock('../invites/use-received-invites', () => ({
  useReceivedInvites: () => ({ loaded: true, invites: [], reload: jest.fn() }),
}));

test('who lost the only baby isn’t asked who they are to it', async () => {
  const { db, babyId } = await openDiary();
  await render(
    <InApp db={db}>
      <FamilyScreen />
    </InApp>,
  );
  const question = { name: 'Who are you to the baby?' };
  // The question has to be seen first, or its absence at the end would prove nothing.
  await screen.findByRole('button', question);
  await act(async () => void (await dataStateOf(db).write((tx) => deleteBaby(tx, babyId))));
  expect(screen.getByText('Ana')).toBeOnTheScreen();
  expect(screen.queryByRole('button', question)).toBeNull();
});
