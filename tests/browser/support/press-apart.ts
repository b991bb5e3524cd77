import type { Locator } from 'playwright-core';

/** In milliseconds, a little more than the app takes for a double press. */
const APART = 450;

/** A press of its own: one that follows another too quickly counts as the second half of a double press. */
export async function pressApart(button: Locator): Promise<void> {
  const page = button.page();
  const apartAt = (await page.evaluate(() => performance.now())) + APART;
  await page.waitForFunction((time) => performance.now() > time, apartAt);
  await button.click();
}
