import type { Page } from 'playwright-core';

/** Milliseconds from the touch, or the key, until the screen shows in front what the selector finds. */
export async function timeAnswer(page: Page, selector: string, touch: () => Promise<void>): Promise<number> {
  // Inside of an object the promise isn't waited for: the page has to watch before the touch comes.
  const answer = await page.evaluateHandle(
    (selector) => ({
      time: new Promise<number>((resolve) => {
        let touched = 0;
        for (const type of ['pointerdown', 'keydown']) {
          addEventListener(type, ({ timeStamp }) => (touched ||= timeStamp), { capture: true, once: true });
        }
        const isInFront = (element: Element) =>
          element.checkVisibility() && !element.closest('[aria-hidden=true]');
        requestAnimationFrame(function look() {
          const shown = touched && [...document.querySelectorAll(selector)].some(isInFront);
          if (!shown) requestAnimationFrame(look);
          // What is there now is drawn in this frame.
          else setTimeout(() => resolve(performance.now() - touched));
        });
      }),
    }),
    selector,
  );
  await touch();
  return answer.evaluate(({ time }) => time);
}
