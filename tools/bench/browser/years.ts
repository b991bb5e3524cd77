/**
 * What a parent waits for in the built web app, with a diary of one month, of three years and of ten. Then, how often
 * the app wakes a phone that lies open on the table.
 */
import { addDays, MINUTE } from '@/data/time/dates';

import { firstStart } from '../../../tests/browser/support/first-start.ts';
import { openPhone, type Phone } from '../../../tests/browser/support/open-phone.ts';
import { sampleDiary } from '../../sample-diary';
import { timeAnswer } from '../support/answer';
import { THREE_YEARS } from '../support/diaries';
import { start } from '../support/family-diary';
import { median, printHeads, printLimit, printRatio } from '../support/measure';
import { printPresses, timePress } from '../support/quick-log';

const DAYS = { 'one month': 30, 'three years': THREE_YEARS, 'ten years': 3650 };
const STARTS = 5;
const ROUNDS = 4;
const PRESSES = 8;
/** As long as a hand needs for the next thing. */
const PAUSE = 500;
/** Until the tabs are drawn ahead, and what waits for a quiet moment is done. */
const REST = 10_000;
const GOALS = { start: 1.25, tab: { median: 100, slowest: 200 }, editor: 100, key: 50, timers: 10 };

/** By what each tab is known. */
const TABS = {
  History: '[aria-label="Choose date"]',
  Food: '[aria-label^="Allergens,"]',
  Baby: '[aria-label^="Photo album,"]',
  Settings: '[aria-label="Awake timer"]',
  Home: '[aria-label="Add entry"]',
};
const EDITORS = ['Sleep', 'Milk', 'Food', 'Diaper', 'Pump', 'Routine', 'Firsts', 'Growth'];

declare global {
  interface Window {
    timersFired?: number;
  }
}

async function openDiary(days: number): Promise<Phone> {
  const phone = await openPhone();
  const birthDate = addDays(phone.now(), 1 - days);
  const entries = sampleDiary(birthDate, days).entries.filter(({ endedAt }) => endedAt < phone.now());
  await firstStart(phone, { birthDate, entries });
  await phone.page.goto('about:blank');
  return phone;
}

async function timeTabs({ page }: Phone): Promise<number[]> {
  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    for (const [name, sign] of Object.entries(TABS)) {
      const tab = page.getByRole('tab', { name, exact: true });
      times.push(await timeAnswer(page, sign, () => tab.tap()));
      await page.waitForTimeout(PAUSE);
    }
  }
  return times;
}

/** The second time that each is opened: at the first a browser fetches its program, which a phone has. */
async function timeEditors({ page }: Phone): Promise<number[]> {
  const times: number[] = [];
  for (const name of [...EDITORS, ...EDITORS]) {
    await page.getByRole('button', { name: 'Add entry' }).tap();
    const kind = page.getByRole('button', { name, exact: true });
    await page.getByRole('heading', { name: 'Add entry' }).waitFor();
    times.push(await timeAnswer(page, '[aria-label="Save"]', () => kind.tap()));
    await page.waitForTimeout(PAUSE);
    await page.getByRole('button', { name: 'Close' }).tap();
    await page.waitForTimeout(PAUSE);
  }
  return times.slice(EDITORS.length);
}

async function timeKeys({ page }: Phone): Promise<number[]> {
  await page.getByRole('tab', { name: 'Food', exact: true }).tap();
  await page.getByRole('textbox', { name: 'Search foods' }).tap();
  const times: number[] = [];
  for (const letter of 'banana') {
    // The letter is there with the next frame, which waits for all that the key has set off.
    times.push(await timeAnswer(page, 'input:focus', () => page.keyboard.press(letter)));
    await page.waitForTimeout(PAUSE);
  }
  return times;
}

async function timePresses({ page }: Phone): Promise<number[]> {
  const times: number[] = [];
  for (let press = 0; press < PRESSES; press++) {
    await page.waitForTimeout(PAUSE);
    times.push(await timePress(page));
  }
  return times;
}

/** In the page, before the app. */
function countTimers() {
  window.timersFired = 0;
  const counted = <Set extends typeof setTimeout | typeof setInterval>(set: Set) =>
    new Proxy(set, {
      apply: (set, _, [run, ...more]) =>
        Reflect.apply(set, window, [
          (...values: unknown[]) => {
            window.timersFired!++;
            run(...values);
          },
          ...more,
        ]),
    });
  window.setTimeout = counted(setTimeout);
  window.setInterval = counted(setInterval);
}

async function countIdleTimers(phone: Phone): Promise<number> {
  const { page } = phone;
  const fired = () => page.evaluate(() => window.timersFired ?? NaN);
  await page.addInitScript(countTimers);
  await start(phone);
  await page.waitForTimeout(REST);
  const before = await fired();
  await page.waitForTimeout(MINUTE);
  return (await fired()) - before;
}

const phones: [name: string, phone: Phone, starts: number[]][] = [];
for (const [name, days] of Object.entries(DAYS)) phones.push([name, await openDiary(days), []]);

// In turns, so that whatever else the machine does slows all.
for (let round = 0; round < STARTS; round++) {
  for (const [, phone, starts] of phones) {
    starts.push(await start(phone));
    await phone.page.goto('about:blank');
  }
}
const [month, ...longer] = phones.map(([name, , starts]) => ({ name, time: median(starts) }));
printHeads(month!.name);
for (const { name, time } of longer) printRatio(`a start with ${name}`, time, month!.time, GOALS.start);

printHeads();
for (const [name, phone] of phones) {
  await start(phone);
  await phone.page.waitForTimeout(REST);
  const tabs = await timeTabs(phone);
  printLimit(`a tab with ${name}, median of ${tabs.length}`, median(tabs), GOALS.tab.median);
  printLimit(`a tab with ${name}, the slowest`, Math.max(...tabs), GOALS.tab.slowest);
  printLimit(`an editor with ${name}, the slowest`, Math.max(...(await timeEditors(phone))), GOALS.editor);
  printLimit(`a key in a search with ${name}, the slowest`, Math.max(...(await timeKeys(phone))), GOALS.key);
  await start(phone);
  printPresses(`with ${name}`, await timePresses(phone));
  await phone.page.goto('about:blank');
}
printLimit('timers in an idle minute', await countIdleTimers(phones.at(-1)![1]), GOALS.timers, 'timers');
for (const [, phone] of phones) await phone.close();
