import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { firstStart } from './support/first-start.ts';
import { openPhone } from './support/open-phone.ts';

const button = (page: Page, name: string) => page.getByRole('button', { name });

/** The second tap falls on whatever is there by then. */
async function tapTwice(page: Page, name: string, pause: number) {
  const { x, y, width, height } = (await button(page, name).boundingBox())!;
  const tap = () => page.touchscreen.tap(x + width / 2, y + height / 2);
  await tap();
  await page.waitForTimeout(pause);
  await tap();
}

test('a double press counts once, and goes no further than what it closes', async () => {
  const phone = await openPhone();
  const { page } = phone;
  await firstStart(phone);
  for (const pause of [120, 250]) {
    await button(page, 'Start sleep').click();
    await button(page, 'Cancel').hover();
    await tapTwice(page, 'Cancel', pause);
    await button(page, 'Diapers today').click();
    await button(page, 'Dirty').hover();
    await tapTwice(page, 'Dirty', pause);
    await tapTwice(page, 'Save', pause);
    await page.getByRole('button', { name: 'Wet 1 · Dirty 1' }).waitFor();
    await tapTwice(page, 'Undo', pause);
    await page.getByText('None yet today').waitFor();
    // What stands below these buttons would have led elsewhere.
    assert.equal(new URL(page.url()).pathname, '/');
  }
  await phone.close();
});
