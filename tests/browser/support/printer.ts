import type { FrameLocator, Page } from 'playwright-core';

/** Takes the place of the print dialog until the page is left. Gives what waits for the paper of a title. */
export async function watchPrinting(page: Page): Promise<(title: string) => Promise<FrameLocator>> {
  await page.evaluate(noteTitles);
  return async (title) => {
    await page.waitForFunction((title) => document.body.dataset.printed === title, title);
    return page.locator('iframe').contentFrame();
  };
}

/** In the page: each frame that loads notes the title under which it was asked to print. */
function noteTitles() {
  const watch = ({ target }: Event) => {
    const frame = target instanceof HTMLIFrameElement && target.contentWindow;
    if (frame) frame.print = () => (document.body.dataset.printed = frame.document.title);
  };
  document.addEventListener('load', watch, { capture: true });
}
