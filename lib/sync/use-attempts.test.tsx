/*
 * Runs the hook with two overlapping attempts to check that the error of the first outlives the
 * success of the second.
 */
import { act, renderHook } from '@testing-library/react-native';

import { useAttempts } from './use-attempts';

test('a failure is still told of when what waited behind it goes well', async () => {
  const { result } = await renderHook(useAttempts);
  const { promise, reject } = Promise.withResolvers<void>();
  await act(async () => {
    // The names must differ: a second attempt with the name of one under way would be dropped.
    void result.current.attempt(() => promise, undefined, 'create');
    void result.current.attempt(async () => undefined, undefined, 'join');
  });
  await act(async () => reject(new Error('Network request failed')));
  expect([result.current.error, result.current.busy]).toEqual(['sync.errors.network', false]);
});
