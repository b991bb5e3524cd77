import type { Locator } from 'playwright-core';

/** In milliseconds, a little more than the app takes for a double press. */
const APART = 450;

/** A press of its own: one that follows another too quickly counts as the second half of a double press. */
export async function pressApart(button: Locator): Promise<void> {
  // By a timer of the page, which runs out after the app's own however busy the machine is.
  await button.page().evaluate((wait) => new Promise((resolve) => setTimeout(resolve, wait)), APART);
  await button.click();
}
