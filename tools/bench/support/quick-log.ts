/*
 * Measures how long a tap on the Diaper button takes to change today's figure, and prints a series
 * of such times. Both the median and the slowest are held to the same goal.
 */
import type { Page } from 'playwright-core';

import { median, printLimit } from './measure';

const GOAL = 100;

/** Milliseconds from the touch until the diapers of today are another number on the screen. */
export async function timePress(page: Page): Promise<number> {
  // Not awaited yet: it settles only after the tap below, and waiting here would never end.
  const time = page.getByRole('button', { name: /^Diapers today/ }).evaluate(
    (tile) =>
      new Promise<number>((resolve) => {
        const before = tile.textContent;
        let touched = 0;
        addEventListener('pointerdown', ({ timeStamp }) => (touched = timeStamp), {
          capture: true,
          once: true,
        });
        const observer = new MutationObserver(() => {
          // Changes before the touch, or ones that leave the text the same, don't count.
          if (!touched || tile.textContent === before) return;
          observer.disconnect();
          // The change is drawn in the frame that follows.
          requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - touched)));
        });
        observer.observe(tile, { characterData: true, childList: true, subtree: true });
      }),
  );
  await page.getByRole('button', { name: 'Diaper', exact: true }).tap();
  return time;
}

export function printPresses(when: string, times: number[]): void {
  printLimit(`a quick log ${when}, median of ${times.length}`, median(times), GOAL);
  printLimit(`a quick log ${when}, the slowest`, Math.max(...times), GOAL);
}
