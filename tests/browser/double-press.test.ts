import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Locator, Page } from 'playwright-core';

import { firstStart } from './support/first-start.ts';
import { openPhone } from './support/open-phone.ts';
import { sees } from './support/thumb.ts';

declare global {
  interface Window {
    timers: number;
  }
}

const button = (page: Page, name: string) => page.getByRole('button', { name });

/** In milliseconds: from one tap to the next, and how long the first keeps the phone busy. */
const PACES = [
  { pause: 120, busy: 0 },
  { pause: 250, busy: 0 },
  { pause: 250, busy: 500 },
];

/**
 * Taps on the places of these buttons, one after the other; each tap falls on whatever is there by then. They are timed
 * in the page, where they keep their place among the app's timers: from outside, a busy machine would stretch the pause
 * until these were two presses.
 */
async function tap(first: Locator, second: Locator, { pause, busy }: (typeof PACES)[number]) {
  // Until it stands still, and nothing lies over it.
  await first.hover();
  await first.evaluate(
    async (element, { pause, busy, other }) => {
      const middle = (of: Element) => {
        const { x, y, width, height } = of.getBoundingClientRect();
        return { clientX: x + width / 2, clientY: y + height / 2 };
      };
      const tapAt = (place: ReturnType<typeof middle>) =>
        document
          .elementFromPoint(place.clientX, place.clientY)
          ?.dispatchEvent(new MouseEvent('click', { bubbles: true, ...place }));
      // At the same moment: on a busy machine they may still slide.
      const [here, there] = [middle(element), middle(other!)];
      const paused = new Promise((resolve) => setTimeout(resolve, pause));
      tapAt(here);
      const free = performance.now() + busy;
      while (performance.now() < free);
      await paused;
      tapAt(there);
    },
    { pause, busy, other: await second.elementHandle() },
  );
}

const tapTwice = (page: Page, name: string, pace: (typeof PACES)[number]) =>
  tap(button(page, name), button(page, name), pace);

test('a double press counts once, and goes no further than what it closes', async () => {
  const phone = await openPhone({ slowToasts: true });
  const { page } = phone;
  await firstStart(phone);
  for (const pace of PACES) {
    await button(page, 'Start sleep').click();
    await tapTwice(page, 'Cancel', pace);
    await button(page, 'Diapers today').click();
    await tapTwice(page, 'Dirty', pace);
    await tapTwice(page, 'Save', pace);
    await page.getByRole('button', { name: 'Wet 1 · Dirty 1' }).waitFor();
    await tapTwice(page, 'Undo', pace);
    await sees(page, 'None yet today');
    // What stands below these buttons would have led elsewhere.
    await page.waitForURL(`${phone.address}/`);
  }
  await phone.close();
});

test('a double press on an entry opens its editor once, on a busy phone too', async () => {
  const phone = await openPhone();
  const { page } = phone;
  await firstStart(phone, {
    entries: [{ kind: 'diaper', data: { wet: true, dirty: true, potty: true }, startedAt: phone.now() }],
  });
  for (const pace of PACES) {
    await tapTwice(page, 'Potty', pace);
    await button(page, 'Close').click();
    await page.waitForURL(`${phone.address}/`);
  }
  await phone.close();
});

test('a double press removes one waking, though the next one moves up', async () => {
  const phone = await openPhone();
  const { page } = phone;
  await firstStart(phone);
  await phone.visit('/entry/sleep');
  for (const waking of [1, 2, 3]) {
    await button(page, 'Add a waking').click();
    await button(page, `Remove waking ${waking}`).waitFor();
  }
  await tapTwice(page, 'Remove waking 1', PACES[0]!);
  await button(page, 'Remove waking 3').waitFor({ state: 'detached' });
  await button(page, 'Remove waking 2').waitFor();
  await phone.close();
});

test('a press behind a sheet that closes counts at once, on a slow phone too', async () => {
  const phone = await openPhone();
  const { page } = phone;
  await firstStart(phone);
  const diapers = button(page, 'Diapers today');
  const chrome = await page.context().newCDPSession(page);
  for (const rate of [1, 6]) {
    await chrome.send('Emulation.setCPUThrottlingRate', { rate });
    for (const pace of PACES) {
      await button(page, 'Start sleep').click();
      await tap(button(page, 'Cancel'), diapers, pace);
      await button(page, 'Dirty').waitFor();
      // The sheet has a button of that name too, until it is gone.
      await page.getByRole('dialog').waitFor({ state: 'detached' });
      await button(page, 'Close').click();
      await button(page, 'Close').waitFor({ state: 'detached' });
    }
  }
  await phone.close();
});

test('the presses of a flow leave no timers behind', async () => {
  const phone = await openPhone();
  const { page } = phone;
  await firstStart(phone);
  await page.context().addInitScript(countTimers);
  await phone.visit('/entry/diaper');
  // By then the tabs under the form wait for their turn, by a timer that begins anew each time.
  await page.waitForTimeout(3000);
  for (let press = 0; press < 10; press++) {
    await button(page, press % 2 ? 'Wet' : 'Dirty').click();
    await page.waitForTimeout(200);
  }
  const before = await page.evaluate(() => window.timers);
  await page.waitForTimeout(1000);
  const set = (await page.evaluate(() => window.timers)) - before;
  assert.ok(set < 50, `${set} timers were set in a second without a press`);
  await phone.close();
});

/** In the page. */
function countTimers() {
  window.timers = 0;
  window.setTimeout = new Proxy(setTimeout, {
    apply(set, page, args) {
      window.timers++;
      return Reflect.apply(set, page, args);
    },
  });
}
