/**
 * Times a press on the home tab of the built web app, with a diary of three years in it: from the thumb's touch
 * until the screen shows the new entry.
 */
import type { Page } from 'playwright-core';

import { addDays, startOfDay } from '@/data/dates';
import { newState } from '@/guide/discover/discover-state';

import { firstStart } from '../../tests/browser/support/first-start.ts';
import { openPhone } from '../../tests/browser/support/open-phone.ts';
import { sampleDiary } from '../sample-diary';
import { printPresses, timePress } from './support/quick-log';

/** Three years, and a little more so that it is no birthday. */
const DAYS = 1110;
const PRESSES = 40;

async function timePresses(page: Page, what: string): Promise<void> {
  const times: number[] = [];
  for (let press = 0; press < PRESSES; press++) {
    // As long as a hand needs for the next thing.
    await page.waitForTimeout(500);
    times.push(await timePress(page));
  }
  printPresses(what, times);
}

const phone = await openPhone();
const { page } = phone;
const now = phone.now();
const birthDate = addDays(startOfDay(now), 1 - DAYS);
const entries = sampleDiary(birthDate, DAYS).entries.filter((entry) => entry.endedAt < now);
const discovering = newState(birthDate.getTime());
await firstStart(phone, { birthDate, entries, preferences: { 'discover.state': discovering } });
for (const card of ['Have you tried this?', 'Tip of the day']) await page.getByText(card).waitFor();
await page.getByRole('button', { name: /^Diapers today/ }).waitFor();

await timePresses(page, 'a quick log until home shows it');

// The tab stays alive behind the home, and must not read its meals again at each press.
await page.getByRole('tab', { name: 'Food' }).tap();
await page.getByRole('button', { name: /^Banana, Tried/ }).waitFor();
await page.getByRole('tab', { name: 'Home' }).tap();
await timePresses(page, 'the same after the food tab was open');
await phone.close();
