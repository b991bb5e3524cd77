/*
 * Checks what can really be seen of a page: once the first text is there, it waits until a hit
 * test finds each one uncovered, then compares their top edges with the same edges sorted.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import { shown } from './thumb.ts';
import { until } from './until.ts';

/** Waits until these texts stand one below the other, and nothing lies over where each begins. */
export async function inSight(page: Page, texts: readonly (string | RegExp)[]): Promise<void> {
  await shown(page, texts[0]!).first().waitFor();
  const places = () =>
    Promise.all(
      texts.map((text) =>
        shown(page, text)
          .first()
          .evaluate((element) => {
            const { left, top } = element.getBoundingClientRect();
            // Outside the window the hit test finds nothing, so a text that is scrolled away
            // counts as covered too.
            return element.contains(document.elementFromPoint(left + 4, top + 8)) ? top : null;
          }),
      ),
    );
  await until(async () => (await places()).every((top) => top !== null), true);
  const tops = await places();
  assert.deepEqual(
    tops,
    tops.toSorted((a, b) => a! - b!),
  );
}
