/**
 * The router steps back through the history a moment after a screen has closed. A visit that begins meanwhile is
 * cancelled by that step, or taken back once it has arrived.
 */
import type { Page } from 'playwright-core';

declare global {
  interface Window {
    lastStep?: Promise<unknown>;
  }
}

/** In the page, before the app. */
export function watchSteps() {
  const { go } = History.prototype;
  History.prototype.go = function (this: History, steps) {
    window.lastStep = new Promise((resolve) => {
      addEventListener('popstate', resolve, { capture: true, once: true });
      // A step that leads nowhere tells nobody.
      setTimeout(resolve, 4000);
    });
    go.call(this, steps);
  };
}

/** Waits for the step that is under way, and lets the page take no other. */
export async function stopStepping(page: Page): Promise<void> {
  await page.evaluate(async () => {
    History.prototype.go = () => undefined;
    await window.lastStep;
  });
}
