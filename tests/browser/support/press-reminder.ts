import type { Phone } from './open-phone.ts';

/**
 * With the app open, and taking touches, since only then it listens: its service worker tells the page where the
 * notification leads. `to` is the screen, with its parameters.
 */
export async function pressReminder({ page }: Phone, babyId: string, to: string): Promise<void> {
  await page.evaluate(
    async (route) => {
      await window.lastStep;
      const data = { type: 'onOpen', route };
      navigator.serviceWorker.dispatchEvent(new MessageEvent('message', { data }));
    },
    `/for/${babyId}?to=${encodeURIComponent(to)}`,
  );
}
