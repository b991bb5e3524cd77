/*
 * Goes through the app with keys alone and checks where the focus is after every screen or sheet.
 * Opening one must move the focus into it, and closing it must give the focus back to the control
 * that opened it. The waits for focus also set the pace, since Escape works only once the new
 * screen has it.
 */
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { firstStart } from './support/first-start.ts';
import { openPhone } from './support/open-phone.ts';

/**
 * Pressing through a locator focuses the control first, then sends the key to it. Enter and Space
 * are both used, as controls have to answer to either.
 */
async function press(
  page: Page,
  role: 'button' | 'radio' | 'switch' | 'tab',
  name: string | RegExp,
  key = 'Enter',
) {
  await page.getByRole(role, { name, exact: true }).press(key);
}

/** Waits until this has the focus. */
const focused = (page: Page, name: string | RegExp) =>
  page
    .locator(':focus')
    .and(page.getByLabel(name, { exact: true }).or(page.getByText(name, { exact: true })))
    .waitFor();

/** A screen or a sheet that comes up takes the focus, and listens for Escape from then on. */
const entered = (page: Page, title: string) =>
  page.getByRole('heading', { name: title, exact: true }).and(page.locator(':focus')).waitFor();
/**
 * A sheet may put the focus on anything inside it, while a screen has to put it on its heading.
 */
const enteredSheet = (page: Page, name: string) =>
  page.getByRole('dialog', { name }).locator(':focus').waitFor();

test('everything is done by keyboard, which is back where it was when a screen or a sheet closes', async () => {
  const phone = await openPhone();
  const { page } = phone;
  await firstStart(phone);

  await press(page, 'button', 'Add entry');
  await entered(page, 'Add entry');
  await page.keyboard.press('Escape');
  // Shows that the home screen is back before its focus is looked at.
  await page.getByRole('button', { name: 'Start sleep' }).waitFor();
  await focused(page, 'Add entry');

  await press(page, 'button', 'Add entry');
  await entered(page, 'Add entry');
  await press(page, 'button', 'Diaper');
  await entered(page, 'Diaper');
  await page.getByRole('button', { name: 'Dirty' }).press('Space');
  await page.getByRole('button', { name: 'Dirty', pressed: true }).waitFor();
  await press(page, 'button', /^Time, /);
  await enteredSheet(page, 'Time');
  await page.keyboard.press('Escape');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  // Closing the sheet leads back to the time field in the form, not to the start of the page.
  await focused(page, /^Time, /);
  await press(page, 'button', 'Save');
  // Only Dirty was pressed, so the diaper form starts out with Wet chosen.
  await page.getByRole('button', { name: 'Wet 1 · Dirty 1' }).waitFor();
  // Two screens were opened since, yet the focus returns to the button where the way began.
  await focused(page, 'Add entry');

  await press(page, 'tab', 'Settings');
  await press(page, 'switch', 'Day streak', 'Space');
  await page.getByRole('switch', { name: 'Day streak', checked: false }).waitFor();
  await press(page, 'tab', 'lb', 'Space');
  await page.getByRole('tab', { name: 'lb', selected: true }).waitFor();
  await press(page, 'button', /^Style, /);
  await enteredSheet(page, 'Style');
  await press(page, 'radio', 'Cloud', 'Space');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  // Choosing a style closes the sheet by itself. The button that opened it now has a new label,
  // and must have the focus all the same.
  await focused(page, 'Style, Cloud');
  await phone.close();
});
