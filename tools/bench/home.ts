/**
 * Times a press on the home tab of the built web app, with a diary of three years in it: from the thumb's touch
 * until the screen shows the new entry.
 */
import type { Page } from 'playwright-core';

import { addDays, startOfDay } from '@/data/dates';

import { firstStart } from '../../tests/browser/support/first-start.ts';
import { openPhone } from '../../tests/browser/support/open-phone.ts';
import { sampleDiary } from '../sample-diary';

/** Three years, and a little more so that it is no birthday. */
const DAYS = 1110;
const PRESSES = 40;
const GOAL = 100;

/** Milliseconds from the touch until the diapers of today are another number on the screen. */
async function timePress(page: Page): Promise<number> {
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

async function timePresses(page: Page, what: string): Promise<void> {
  const times: number[] = [];
  for (let press = 0; press < PRESSES; press++) {
    // As long as a hand needs for the next thing.
    await page.waitForTimeout(500);
    times.push(await timePress(page));
  }
  times.sort((a, b) => a - b);
  const [median, slowest] = [times[PRESSES / 2]!, times.at(-1)!];
  process.stdout.write(
    `${what}: ${median.toFixed(0)} ms, at most ${slowest.toFixed(0)} ms (goal: under ${GOAL} ms)\n`,
  );
}

const phone = await openPhone();
const { page } = phone;
const now = phone.now();
const birthDate = addDays(startOfDay(now), 1 - DAYS);
const entries = sampleDiary(birthDate, DAYS).entries.filter((entry) => entry.endedAt < now);
await firstStart(phone, { birthDate, entries });
await page.getByRole('button', { name: /^Diapers today/ }).waitFor();

await timePresses(page, 'a quick log until home shows it');

// The tab stays alive behind the home, and must not read its meals again at each press.
await page.getByRole('tab', { name: 'Food' }).tap();
await page.getByRole('button', { name: /^Banana, Tried/ }).waitFor();
await page.getByRole('tab', { name: 'Home' }).tap();
await timePresses(page, 'the same after the food tab was open');
await phone.close();
