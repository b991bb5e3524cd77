/*
 * Checks how cached flags, the built-in tester list and the server's answers combine, and that the
 * test channel follows the session. Hooks hand their questions to the mocked `whenBackendReady`,
 * and `serverSays` later plays the server for those still open. The module under test keeps its
 * "already asked" flag and tester answers between tests, so the flags are requested in the first
 * test only.
 */
import { act, renderHook } from '@testing-library/react-native';

import { readPreference, writePreference } from '@/data/diary/preferences';
import { updateClient } from '@/platform/app/update-client';

import { whenBackendReady } from './account/require-backend';
import { useFlag, useIsTester } from './flags';
import { type Session, useSync } from './sync-context';
import { TesterChannel } from './tester-channel';

// Spaces, capitals and the trailing comma exercise the parsing: the address has to match Ana's in
// lower case.
jest.mock('@/platform/app/build-settings', () => ({ BUILD: { testers: ' Ana@Example.com ,' } }));
jest.mock('@/platform/app/update-client', () => ({
  updateClient: { overrideHeaders: jest.fn(), fetchNewer: jest.fn().mockRejectedValue(new Error('offline')) },
}));
jest.mock('./account/require-backend', () => ({ whenBackendReady: jest.fn() }));
jest.mock('./sync-context', () => ({ useSync: jest.fn() }));

const ANA = { id: 'ana', email: 'ana@EXAMPLE.com' };

function signedIn(user: Session['user'] | null) {
  jest.mocked(useSync).mockReturnValue({ session: user && { user } } as never);
}

/** Answers who has asked since the last time. */
async function serverSays(answer: { data: unknown; error?: Error }) {
  // One answer serves both questions, the tester call and the flag query. A list of flags is not
  // `true`, so it makes nobody a tester.
  const client = { rpc: async () => answer, from: () => ({ select: async () => answer }) };
  // Emptying the recorded calls means that each question is answered once, and that a later
  // `not.toHaveBeenCalled` speaks only of the time since.
  const asking = jest.mocked(whenBackendReady).mock.calls.splice(0);
  await act(async () => asking.forEach(([take]) => take(client as never)));
}

beforeEach(() => jest.clearAllMocks());

test('the flags of the last run hold until the server answers', async () => {
  await writePreference('flags.cache', { old: 'all', trial: 'testers' });
  signedIn(null);
  const { result, rerender } = await renderHook(() => [useFlag('old'), useFlag('trial'), useFlag('new')]);
  expect(result.current).toEqual([true, false, false]);

  signedIn(ANA);
  // Ana is on the built-in list, so `trial` turns on before the server has said anything.
  await rerender({});
  expect(result.current).toEqual([true, true, false]);

  await serverSays({ data: [{ key: 'new', audience: 'all' }] });
  // The answer replaces the whole cache: `old` and `trial` are missing from it and go off.
  expect(result.current).toEqual([false, false, true]);
  expect(await readPreference('flags.cache', null)).toEqual({ new: 'all' });
});

test('the server is asked about a tester until it has answered once', async () => {
  signedIn({ id: 'pau', email: '' });
  const first = await renderHook(useIsTester);
  await serverSays({ data: null, error: new Error('offline') });
  expect(first.result.current).toBe(false);

  const second = await renderHook(useIsTester);
  await serverSays({ data: true });
  expect(second.result.current).toBe(true);
  // A third mount starts from the remembered answer, so it is true at once and asks nothing.
  expect((await renderHook(useIsTester)).result.current).toBe(true);
  expect(whenBackendReady).not.toHaveBeenCalled();
});

test('a tester is on the test channel until they sign out', async () => {
  signedIn(ANA);
  const { rerender } = await renderHook(TesterChannel);
  signedIn(null);
  await rerender({});
  expect(jest.mocked(updateClient!.overrideHeaders).mock.calls).toEqual([
    [{ 'zelto-channel': 'test' }],
    [null],
  ]);
  expect(updateClient!.fetchNewer).toHaveBeenCalledTimes(1);
});
