import type { Page } from 'playwright-core';

/** The page's own, which stands for a phone's. */
export const shownIcon = (page: Page) =>
  page.locator('link[rel=icon]').evaluate((link: HTMLLinkElement) => /(\w+)\.png$/.exec(link.href)?.[1]);

/** Leaves the app again and again, until the home's check is through and has chosen that icon. */
export function iconBecomes(page: Page, icon: string) {
  return page.waitForFunction(
    (icon) => {
      for (const value of ['hidden', 'visible']) {
        Object.defineProperty(document, 'visibilityState', { value, configurable: true });
        document.dispatchEvent(new Event('visibilitychange'));
      }
      return document
        .querySelector<HTMLLinkElement>('link[rel=icon]')
        ?.href.endsWith(`/app-icons/${icon}.png`);
    },
    icon,
    { polling: 500 },
  );
}
