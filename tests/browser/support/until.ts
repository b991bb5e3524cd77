import assert from 'node:assert/strict';
import { setTimeout } from 'node:timers/promises';
import { isDeepStrictEqual } from 'node:util';

/** Only a flow that fails waits so long. */
export const PATIENCE = 60_000;

/** Waits until `read` gives what is expected. */
export async function until(read: () => Promise<unknown>, expected: unknown): Promise<void> {
  const end = Date.now() + PATIENCE;
  let seen = await read();
  while (!isDeepStrictEqual(seen, expected) && Date.now() < end) {
    await setTimeout(50);
    seen = await read();
  }
  assert.deepEqual(seen, expected);
}
