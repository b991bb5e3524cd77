import type { Locator } from 'playwright-core';

import { DOUBLE_PRESS } from '../../../lib/ui/kit/double-press.ts';

/** A press of its own: one that follows another too quickly counts as the second half of a double press. */
export async function pressApart(button: Locator): Promise<void> {
  const page = button.page();
  const apartAt = (await page.evaluate(() => performance.now())) + DOUBLE_PRESS;
  await page.waitForFunction((time) => performance.now() > time, apartAt);
  await button.click();
}
