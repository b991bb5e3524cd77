import type { Locator } from 'playwright-core';

/** In milliseconds. The app lays things out in steps, with a measurement between each two. */
const STILL_FOR = 300;

/** Its middle, once it is in sight, under nothing else, and has stopped moving: for a finger that is led by hand. */
export async function centreAtRest(target: Locator): Promise<{ x: number; y: number }> {
  await target.hover({ trial: true });
  // By the page's own frames and timers, which wait for the app's however busy the machine is.
  return target.evaluate(async (element, stillFor) => {
    const place = () => JSON.stringify(element.getBoundingClientRect());
    for (let before; before !== place();) {
      before = place();
      await new Promise(requestAnimationFrame);
      await new Promise((resolve) => setTimeout(resolve, stillFor));
      await new Promise(requestAnimationFrame);
    }
    const { x, y, width, height } = element.getBoundingClientRect();
    return { x: x + width / 2, y: y + height / 2 };
  }, STILL_FOR);
}
