/*
 * Runs `findUpdate` against a made-up release, installed runtime and closed version. The backend
 * and the update client are mocked, while the closed version goes through the real preference
 * functions.
 */
import { writePreference } from '@/data/diary/preferences';

import { findUpdate, UPDATE_CLOSED } from './find-update';

/**
 * The names start with `mock` because Jest lifts `jest.mock` above the other code and lets its
 * factories refer to outer variables with that prefix.
 */
const mockRead = jest.fn();
jest.mock('@/sync/backend', () => ({
  // Mirrors the chain of calls in `findUpdate`; a further step in that query needs one here too.
  backendClient: async () => ({
    from: () => ({ select: () => ({ eq: () => ({ maybeSingle: mockRead }) }) }),
  }),
}));
let mockClient: { runtime: string } | null;
// A getter, so each case sees the client set just before the call instead of the value at import.
jest.mock('@/platform/app/update-client', () => ({
  get updateClient() {
    return mockClient;
  },
}));

/**
 * Differs from the installed runtime, which is '3' unless a case says otherwise, and doesn't list
 * it as outdated.
 */
const NEWER = { version: '2.0', runtime: '4', outdated_runtimes: ['1', '2'] };

test.each([
  { name: 'a newer version', release: NEWER, update: { version: '2.0', required: false } },
  { name: 'none where updates over the air are off', client: null, release: NEWER, update: null },
  { name: 'the installed one', release: { ...NEWER, runtime: '3' }, update: null },
  { name: 'no release', release: null, update: null },
  { name: 'a closed version', release: NEWER, closed: '2.0', update: null },
  {
    name: 'one after the closed',
    release: NEWER,
    closed: '1.9',
    update: { version: '2.0', required: false },
  },
  {
    name: 'a closed one, when the installed is too old',
    release: { ...NEWER, outdated_runtimes: ['3'] },
    closed: '2.0',
    update: { version: '2.0', required: true },
  },
])('$name', async ({ client = { runtime: '3' }, release, closed = '', update }) => {
  // The default replaces only `undefined`, so the case with `client: null` really runs without a
  // client.
  mockClient = client;
  mockRead.mockResolvedValue({ data: release, error: null });
  // Written in every case, so a version closed in one doesn't carry over to the next.
  await writePreference(UPDATE_CLOSED, closed);
  expect(await findUpdate()).toEqual(update);
});
