/*
 * Presses Add once and expects the count of 1 to outlive the browser; it is waited for before
 * closing, so the press has taken effect.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { openPhone } from './support/open-phone.ts';

test('what was written is there after the browser was closed', async () => {
  const phone = await openPhone();
  await phone.page.getByRole('button', { name: 'Add' }).click();
  await phone.page.getByText('1', { exact: true }).waitFor();
  await phone.reopen();
  await phone.page.getByText('1', { exact: true }).waitFor();
  assert.equal(await phone.page.getByRole('status').innerText(), '1');
  await phone.close();
});
