/**
 * The router steps back through the history a moment after a screen has closed. A visit that begins meanwhile is
 * cancelled by that step, or taken back once it has arrived. And the router gives its step 100 ms: one that takes
 * longer passes for the user's Back, and closes the screen that has been opened since.
 */
import type { Page } from 'playwright-core';

declare global {
  interface Window {
    lastStep?: Promise<unknown>;
  }
}

/** In the page, before the app. */
export function watchSteps() {
  // The router's timer is the one that is set right before a step.
  let deadline: { timer: number; giveUp: () => void } | undefined;
  window.setTimeout = new Proxy(setTimeout, {
    apply(set, _, [run, wait, ...values]) {
      const timer = Number(set(run, wait, ...values));
      if (wait === 100) {
        deadline = { timer, giveUp: run };
        queueMicrotask(() => (deadline = undefined));
      }
      return timer;
    },
  });

  // Ahead of the app, which keeps some steps to itself.
  const waiting: (() => void)[] = [];
  addEventListener('popstate', () => waiting.splice(0).forEach((arrived) => arrived()), { capture: true });

  const { go } = History.prototype;
  History.prototype.go = function (this: History, steps) {
    const routers = deadline;
    clearTimeout(routers?.timer);
    window.lastStep = new Promise<void>((resolve) => {
      waiting.push(() => setTimeout(resolve));
      // A step that leads nowhere tells nobody.
      setTimeout(resolve, 4000);
    }).then(routers?.giveUp);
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
