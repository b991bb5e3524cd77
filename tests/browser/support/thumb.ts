/** Finding things as a parent does: by their name, and on the screen in front. */
import type { FileChooser, Locator, Page } from 'playwright-core';

type Name = string | RegExp;

/** The name of a row that may show a hint or a value after this title. */
export const titled = (title: string) => new RegExp(`^${title}(,|$)`);

export const button = (within: Page | Locator, name: Name) =>
  within.getByRole('button', { name, exact: true });

export async function press(within: Page | Locator, ...names: Name[]): Promise<void> {
  for (const name of names) await button(within, name).click();
}

/** Presses the button that asks for files, and hands these over. */
export async function chooseFile(
  page: Page,
  name: Name,
  files: Parameters<FileChooser['setFiles']>[0],
): Promise<void> {
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), press(page, name)]);
  await chooser.setFiles(files);
}

/**
 * A role finds only what is in front; a text is also found in the screens under it and in the tabs that are drawn
 * ahead, from the moment at which those happen to catch up.
 */
export const shown = (page: Page, text: Name, options?: { exact: boolean }) =>
  page.getByText(text, options).and(page.locator(':visible:not([aria-hidden=true] *)'));

export const sees = (page: Page, text: Name, options?: { exact: boolean }) =>
  shown(page, text, options).first().waitFor();
