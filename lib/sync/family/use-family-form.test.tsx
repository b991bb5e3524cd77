/*
 * Presses join while a creation is still pending, lets the new family arrive, and checks that a
 * refused code and its error outlast the growth of the family list.
 */
import { act, renderHook } from '@testing-library/react-native';

import { useSync } from '../sync-context';
import { useFamilyForm } from './use-family-form';

jest.mock('../sync-context', () => ({ useSync: jest.fn() }));
jest.mock('../invites/use-tell-joined', () => ({ useTellJoined: () => jest.fn() }));

test('a code that waits for a family to be created stays in its field until it has let the user in', async () => {
  const sync = {
    session: { user: { user_metadata: { display_name: 'Ana' } } },
    families: [] as object[],
    activeFamily: null as object | null,
    joinFamily: () => Promise.reject(new Error('Invitación no válida')),
  };
  // A fresh copy for each render lets later changes to `sync` reach the hook on the next rerender.
  jest.mocked(useSync).mockImplementation(() => ({ ...sync }) as never);
  const { result, rerender } = await renderHook(useFamilyForm);
  await act(async () => result.current.setCode('abcd-23 45'));

  const { promise: created, resolve: create } = Promise.withResolvers<void>();
  await act(async () => {
    result.current.attempt('create', () => created);
    result.current.join();
  });
  const family = { id: 'family' };
  // The family arrives before `create` resolves, so join takes 1 as its base and 1 > 1 leaves the
  // code alone. Counted at the press, the base would be 0 and the code would be cleared.
  Object.assign(sync, { families: [family], activeFamily: family });
  await rerender({});
  await act(async () => create());
  expect([result.current.code, result.current.errorAt('join')]).toEqual([
    'ABCD2345',
    'sync.errors.inviteInvalid',
  ]);
});
