import type { Phone } from './open-phone.ts';

/** From the first page to the question after the situation. */
export async function begin({ page }: Phone, situation: string): Promise<void> {
  await page.getByRole('button', { name: 'Get started' }).click();
  await page.getByRole('radio', { name: situation }).click();
  await page.getByRole('button', { name: 'Continue' }).click();
}

/** Continues through the steps with these titles, and stays on the last. */
export async function goOn({ page }: Phone, ...titles: string[]): Promise<void> {
  for (const name of titles) {
    await page.getByRole('button', { name: 'Continue' }).click();
    await page.getByRole('heading', { name }).waitFor();
  }
}
