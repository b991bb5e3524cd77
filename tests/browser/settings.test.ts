/*
 * Changes each setting through the screen, closes and reopens the app, and reads the choices back.
 * The language is changed last of the three rows, because the labels are Spanish from then on.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { firstStart } from './support/first-start.ts';
import { openPhone } from './support/open-phone.ts';

test('language, style, light and units are as they were left', async () => {
  const phone = await openPhone();
  await firstStart(phone);
  await phone.page.getByRole('tab', { name: 'Settings' }).click();
  for (const [row, option] of [
    ['Style', 'Cloud'],
    ['Light or dark', 'Dark'],
    ['App language', 'Español'],
  ] as const) {
    await phone.page.getByRole('button', { name: new RegExp(`^${row}, `) }).click();
    await phone.page.getByRole('radio', { name: option, exact: true }).click();
    // The options must have closed before the next row is pressed, since they could still cover
    // it.
    await phone.page.getByRole('radio', { name: option, exact: true }).waitFor({ state: 'detached' });
  }
  // The unit's tab has the same name in both languages, so it can be found after the switch.
  await phone.page.getByRole('tab', { name: 'lb' }).click();
  await phone.page.getByRole('tab', { name: 'lb', selected: true }).waitFor();

  await phone.reopen();
  // Finding the Spanish name already shows that the language outlived the restart.
  await phone.page.getByRole('tab', { name: 'Ajustes' }).click();
  assert.equal(await phone.page.locator('html').getAttribute('lang'), 'es');
  await phone.page.getByRole('button', { name: 'Estilo, Nube' }).waitFor();
  await phone.page.getByRole('button', { name: 'Claro u oscuro, Oscuro' }).waitFor();
  await phone.page.getByRole('tab', { name: 'lb', selected: true }).waitFor();
  await phone.close();
});
