import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { firstStart } from './support/first-start.ts';
import { openPhone } from './support/open-phone.ts';
import { sees } from './support/thumb.ts';

const button = (page: Page, name: string) => page.getByRole('button', { name });

/** In milliseconds: from one tap to the next, and how long the first keeps the phone busy. */
const PACES = [
  { pause: 120, busy: 0 },
  { pause: 250, busy: 0 },
  { pause: 250, busy: 500 },
];

/**
 * The second tap falls on whatever is there by then. It is timed in the page, where it keeps its place among the app's
 * timers: from outside, a busy machine would stretch the pause until these were two presses.
 */
async function tapTwice(page: Page, name: string, pace: (typeof PACES)[number]) {
  // Until it stands still, and nothing lies over it.
  await button(page, name).hover();
  await button(page, name).evaluate(async (element, { pause, busy }) => {
    const { x, y, width, height } = element.getBoundingClientRect();
    const tap = () =>
      document
        .elementFromPoint(x + width / 2, y + height / 2)
        ?.dispatchEvent(new MouseEvent('click', { bubbles: true }));
    const paused = new Promise((resolve) => setTimeout(resolve, pause));
    tap();
    const free = performance.now() + busy;
    while (performance.now() < free);
    await paused;
    tap();
  }, pace);
}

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
