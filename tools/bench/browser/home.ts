/**
 * Times a press on the home tab of the built web app, from the thumb's touch until the screen shows the new entry:
 * with a diary of three years, every worker running, and signed in to a family on the local server.
 */
import assert from 'node:assert/strict';

import { newState } from '@/guide/discover/discover-state';

import { until } from '../../../tests/browser/support/until.ts';
import { entriesPulled, familyWithDiary, start } from '../support/family-diary';
import { printHeads } from '../support/measure';
import { printPresses, timePress } from '../support/quick-log';

const STARTS = 3;
/** The pauses before the presses, in milliseconds. The other tabs are drawn ahead only after them. */
const AFTER_A_START = [500, 500, 500, 500, 500, 500, 500];
/** A pass begins two seconds after a change: the longer pauses end in its different steps. */
const LATER = [500, 1950, 500, 2000, 500, 2050, 500, 2100, 500, 2200, 500];

const { backend, phone } = await familyWithDiary({ 'discover.state': newState(0) });
const { page } = phone;

async function timePresses(pauses: number[]): Promise<number[]> {
  const times: number[] = [];
  for (const pause of pauses) {
    await page.waitForTimeout(pause);
    times.push(await timePress(page));
  }
  return times;
}

await Promise.all([entriesPulled(phone), start(phone)]);

const early: number[] = [];
for (let round = 0; round < STARTS; round++) {
  await start(phone);
  early.push(...(await timePresses(AFTER_A_START)));
}
printHeads();
printPresses('just after a start', early);

await page.getByText('Have you tried this?').waitFor();
await page.getByRole('button', { name: /^Tip of the day/ }).waitFor();
printPresses('with sync on', await timePresses(LATER));

// The tab stays alive behind the home, and must not read its meals again at each press.
await page.getByRole('tab', { name: 'Food' }).tap();
await page.getByRole('button', { name: /^Banana, Tried/ }).waitFor();
await page.getByRole('tab', { name: 'Home' }).tap();
printPresses('after the food tab was open', await timePresses(LATER));

// Sync was on: the phone has the whole diary, and the server every press.
await until(() => phone.rows('SELECT id FROM entries WHERE dirty'), []);
const [onServer] = await backend.sql`select count(*)::int as entries from entries`;
assert.deepEqual(await phone.rows('SELECT count(*) AS entries FROM entries'), [{ ...onServer }]);

await phone.close();
await backend.stop();
process.exit();
