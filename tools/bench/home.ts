/**
 * Times a press on the home tab of the built web app, with a diary of three years in it: from the thumb's touch
 * until the screen shows the new entry.
 */
import type { Page } from 'playwright-core';

import { addDays, startOfDay } from '@/data/dates';
import { timestamp } from '@/data/stored-values';

import { firstStart } from '../../tests/browser/support/first-start.ts';
import { openPhone, type Phone } from '../../tests/browser/support/open-phone.ts';
import { sampleDiary } from '../sample-diary';

const THREE_YEARS = 1096;
const PRESSES = 40;
const GOAL = 100;
const BATCH = 5000;

async function fillDiary(phone: Phone): Promise<void> {
  const now = new Date();
  const birth = addDays(startOfDay(now), 1 - THREE_YEARS);
  const entries = sampleDiary(birth, THREE_YEARS).entries.filter((entry) => entry.endedAt < now);
  const time = timestamp(now);
  for (let at = 0; at < entries.length; at += BATCH) {
    const rows = JSON.stringify(entries.slice(at, at + BATCH)).replaceAll("'", "''");
    await phone.exec(`INSERT INTO entries (id, baby_id, kind, started_at, ended_at, data, note, created_at, updated_at)
      SELECT value ->> 'id', (SELECT id FROM babies), value ->> 'kind', value ->> 'startedAt', value ->> 'endedAt',
        value ->> 'data', value ->> 'note', '${time}', '${time}' FROM json_each('${rows}')`);
  }
  await phone.exec(`UPDATE babies SET birth_date = '${timestamp(birth)}'`);
}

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

const phone = await openPhone();
const { page } = phone;
await firstStart(page);
await fillDiary(phone);
await page.reload();
await page.getByRole('button', { name: /^Diapers today/ }).waitFor();

const times: number[] = [];
for (let press = 0; press < PRESSES; press++) {
  times.push(await timePress(page));
  // As long as a hand needs for the next thing.
  await page.waitForTimeout(500);
}
await phone.close();

times.sort((a, b) => a - b);
const [median, slowest] = [times[PRESSES / 2]!, times.at(-1)!];
process.stdout.write(
  `a quick log until home shows it: ${median.toFixed(0)} ms, at most ${slowest.toFixed(0)} ms (goal: under ${GOAL} ms)\n`,
);
