import type { Page } from 'playwright-core';

/** From the first page of a new app to the home of its first baby. */
export async function firstStart(page: Page, name = 'Vera'): Promise<void> {
  await page.getByRole('textbox', { name: 'Name' }).fill(name);
  await page.getByRole('button', { name: 'Get started' }).click();
  await page.getByRole('button', { name: 'Start sleep' }).waitFor();
}
