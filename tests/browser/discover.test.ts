/*
 * Moves one young baby through several days and checks which suggestion and which tip the home
 * shows on each. Restarts and plain clock changes are both used, since the home must follow the
 * date either way.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { firstStart } from './support/first-start.ts';
import { openPhone } from './support/open-phone.ts';
import { ago, DAY, HOUR, type SeedEntry } from './support/seed.ts';
import { shown } from './support/thumb.ts';

test('after a week the home suggests a feature every third day, and has a tip for each', async () => {
  const phone = await openPhone();
  const button = (name: string | RegExp) => phone.page.getByRole('button', { name });
  const suggestion = () => shown(phone.page, 'Have you tried this?');
  const tip = () => button(/^Tip of the day/);
  const focused = () => phone.page.locator(':focus').innerText();
  // The day goes into the date as it is, so it needs two digits. Waiting for the home makes the
  // counts afterwards meaningful.
  const restartOn = async (day: number) => {
    await phone.setNow(`2026-09-${day}T12:00+02:00`);
    await phone.reopen();
    await phone.page.getByRole('button', { name: 'Start sleep' }).waitFor();
  };

  const entries = Array.from({ length: 15 }, (_, hours): SeedEntry => ({
    kind: 'routine',
    data: { routine: 'bath' },
    startedAt: ago(phone, hours * HOUR),
  }));
  await firstStart(phone, { birthDate: ago(phone, 2 * DAY), entries });

  await restartOn(24);
  // A double click must still open the tour only once.
  await suggestion().dblclick();
  await phone.page.waitForURL(`${phone.address}/sounds`);
  const tour = phone.page.getByRole('dialog', { name: 'Sleep sounds' });
  await tour.getByText('Step 1 of 3').waitFor();
  await button('Close').waitFor({ state: 'attached' });

  const reached = [];
  // Six presses go twice round three stops, so focus that escaped to the page behind would show up
  // in the set.
  for (let press = 0; press < 6; press++) {
    await phone.page.keyboard.press('Tab');
    reached.push(await focused());
  }
  assert.deepEqual(new Set(reached), new Set(['Step 1 of 3\nSleep sounds', 'Skip', 'Next']));
  for (const name of ['Next', 'Next', 'Got it']) await tour.getByRole('button', { name }).click();
  await button('Close').click();

  await tip().and(button('Keep the cord clean and dry')).waitFor();
  await button('Hide until tomorrow').click();
  await tip().waitFor({ state: 'detached' });
  await restartOn(24);
  // What was used or hidden stays away for the rest of the day, even after a restart.
  assert.deepEqual([await suggestion().count(), await tip().count()], [0, 0]);

  // Without a restart.
  await phone.setNow('2026-09-25T08:00+02:00');
  await tip().and(button('Fever under 3 months is urgent')).waitFor();
  // One day after the last suggestion there is a new tip, but no suggestion until the 27th.
  assert.equal(await suggestion().count(), 0);

  await phone.setNow('2026-09-27T13:00+02:00');
  await button('Growth curves').waitFor();
  await button('Start sleep').click();
  await button('Save').click();
  await button('Woke up').waitFor();
  // While the baby sleeps, neither may remain: the first match of the two has to be gone.
  await suggestion().or(tip()).first().waitFor({ state: 'detached' });
  await phone.close();
});
