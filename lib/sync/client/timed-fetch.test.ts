/*
 * Checks on a fake clock when `timedFetch` gives up, and with which error. The real `fetch` is
 * replaced by one that ends only when its signal is aborted, so each outcome comes from the timer
 * or from the caller. `syncErrorKey` then tells the two apart.
 */
import { syncErrorKey } from '../sync-errors';
import { timedFetch } from './timed-fetch';

const ROWS = 'https://server.example/rest/v1/entries';

/** Ends only when it is cancelled, and then says what a phone says. */
const stalled = (signal?: AbortSignal | null) =>
  new Promise<never>((_, reject) => signal?.addEventListener('abort', () => reject(new Error('Aborted'))));

/**
 * Doesn't await the request, since some never end: those still read `waiting` once the time has
 * passed.
 */
async function outcomeAfter(wait: number, url: string, signal?: AbortSignal): Promise<string> {
  let outcome = 'waiting';
  timedFetch(url, { signal }).catch((error: unknown) => (outcome = syncErrorKey(error)));
  await jest.advanceTimersByTimeAsync(wait);
  return outcome;
}

beforeEach(() => {
  jest.useFakeTimers();
  globalThis.fetch = (_, init) => stalled(init?.signal);
});
afterEach(() => jest.useRealTimers());

// The first two rows enclose the limit of 15,000 ms. The photo's address has neither `/rest/v1/`
// nor `/auth/v1/`, so no timer starts for it.
test.each([
  [14_999, ROWS, 'waiting'],
  [15_000, ROWS, 'sync.errors.network'],
  [15_000, 'https://server.example/auth/v1/token', 'sync.errors.network'],
  [60_000, 'https://server.example/storage/v1/object/photos/a.jpg', 'waiting'],
])('after %d ms, %s: %s', async (wait, url, outcome) => {
  expect(await outcomeAfter(wait, url)).toBe(outcome);
});

test('an answer that stalls halfway runs out of time too', async () => {
  // The response itself comes at once and only its body hangs, so this passes only while the timer
  // keeps running during the reading.
  globalThis.fetch = async (_, init) => Object.assign(new Response(), { text: () => stalled(init?.signal) });
  expect(await outcomeAfter(15_000, ROWS)).toBe('sync.errors.network');
});

test('the caller can still cancel', async () => {
  const caller = new AbortController();
  setTimeout(() => caller.abort(), 100);
  expect(await outcomeAfter(100, ROWS, caller.signal)).toBe('sync.errors.unknown');
  // The caller's own timer has fired by now; one left over would be the 15 seconds that
  // `timedFetch` must clear.
  expect(jest.getTimerCount()).toBe(0);
});
