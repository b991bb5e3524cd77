/*
 * Checks that screens already open follow a change of zone or unit without being loaded again. The
 * first test moves the phone between Madrid and the Canaries, an hour apart, with the home list,
 * the history, a half-filled form and a list of wakings open in turn. The second changes
 * millilitres to ounces in the settings and looks at the home list. Both also make sure that the
 * old value is gone.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { firstStart } from './support/first-start.ts';
import { openPhone, type Phone } from './support/open-phone.ts';
import type { SeedEntry } from './support/seed.ts';
import { button, press, sees, shown } from './support/thumb.ts';

/** On a phone that nobody has told its zone yet. A browser lets one session alone do so. */
async function zoneOf({ page }: Phone) {
  // The session is kept in the returned function, so every later journey goes through the one that
  // set the zone first.
  const session = await page.context().newCDPSession(page);
  return async (timezoneId: string) => {
    await session.send('Emulation.setTimezoneOverride', { timezoneId });
    // A page gets no event when its zone changes. This one stands in for coming back to the app.
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  };
}

test('after a flight every screen that stayed open has the times of the new zone', async () => {
  // No zone is set on opening, which leaves it free for zoneOf to set.
  const phone = await openPhone({ timezoneId: undefined, now: '2026-09-16T11:00+02:00' });
  const { page } = phone;
  const travelTo = await zoneOf(phone);
  // 09:00 at +02:00 is 07:00 UTC, and so 8:00 in the Canaries and 9:00 in Madrid.
  await travelTo('Atlantic/Canary');
  const dose: SeedEntry = {
    kind: 'health',
    startedAt: '2026-09-16T09:00+02:00',
    data: { type: 'doctor', only: 'medicine', medicines: ['paracetamol'], customMedicines: [] },
  };
  await firstStart(phone, { entries: [dose] });

  // The row of the dose, and what the tile above says of it.
  await sees(page, /^8:00\sAM$/);
  await travelTo('Europe/Madrid');
  await sees(page, /^9:00\sAM$/);
  await sees(page, /last .*9:00\sAM/i);
  assert.equal(await shown(page, /8:00\sAM/).count(), 0);

  await page.getByRole('tab', { name: 'History' }).click();
  await sees(page, /^9:00\sAM$/);
  await travelTo('Atlantic/Canary');
  await sees(page, /^8:00\sAM$/);

  // A form keeps what was typed.
  await page.getByRole('button', { name: /^8:00\sAM/ }).click();
  await page.getByRole('button', { name: /Today · 8:00\sAM/ }).waitFor();
  await page.getByRole('textbox', { name: 'Notes' }).fill('Half a dose');
  // The zone changes under a note that isn't saved yet. The time on the button must move while the
  // text stays, and saving must keep the same moment.
  await travelTo('Europe/Madrid');
  await page.getByRole('button', { name: /Today · 9:00\sAM/ }).waitFor();
  await press(page, 'Save');
  await sees(page, 'Half a dose');
  await sees(page, /^9:00\sAM$/);

  await phone.visit('/entry/sleep');
  // The last digit is left open because the clock runs on during the test. The waking stays in the
  // form when its sheet is cancelled.
  await press(page, 'Add a waking', /^Waking 1 · 10:3\d\sAM$/, 'Cancel');
  await travelTo('Atlantic/Canary');
  await button(page, /^Waking 1 · 9:3\d\sAM$/).waitFor();
  await phone.close();
});

test('other units reach the list of today at once', async () => {
  const phone = await openPhone();
  const { page } = phone;
  const data = { method: 'bottle', breastMilkMl: 0, formulaMl: 90 } as const;
  await firstStart(phone, { entries: [{ kind: 'feed', startedAt: '2026-09-16T09:00+02:00', data }] });
  await sees(page, /^Bottle\s· 90\smL$/);
  // From a while after the start on, a tab stands still once it has been left.
  await page.waitForTimeout(6000);
  await page.getByRole('tab', { name: 'Settings' }).click();
  // Gives Home time to come to a standstill, so the change of unit reaches it while it isn't in
  // front.
  await page.waitForTimeout(1000);
  await page.getByRole('tab', { name: 'oz' }).click();
  await page.getByRole('tab', { name: 'Home' }).click();
  await sees(page, /^Bottle\s· 3\soz$/);
  assert.equal(await shown(page, /90\smL/).count(), 0);
  await phone.close();
});
