/*
 * Follows one labour through the contraction timer, from the first tap to an empty list. All times
 * are minutes from the start stored by that tap, and the clock is moved along them to bring each
 * alert up and take it away again. The steps build on each other, so their order matters.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { firstStart } from './support/first-start.ts';
import { openPhone } from './support/open-phone.ts';
import { MINUTE, seedEntries } from './support/seed.ts';
import { storedEntries } from './support/stored.ts';
import { sees, shown } from './support/thumb.ts';

const PATTERN = 'A good time to call';
const URGENT = 'Go to the hospital now';

test('contractions are timed through a reload, and tell when to call and when to go', async () => {
  const phone = await openPhone({ slowToasts: true });
  const { page } = phone;
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const stored = () => storedEntries(phone, 'pregnancy');

  const babyId = await firstStart(phone, { name: 'Bean', pregnancy: { dueDate: '2026-09-20' } });
  await button('Contractions').click();
  await sees(page, 'Tap when it starts');
  await button('Contraction starts').click();
  await button('It’s over').waitFor();

  // Read from storage, so that the seeded contractions line up exactly with the one under way.
  const began = Date.parse((await stored())[0]!.startedAt);
  const minute = (minutes: number) => new Date(began + minutes * MINUTE);
  // The half hour before it lacks only this one for a pattern.
  const earlier = [-25, -21, -16, -12, -5].map((start) => ({
    kind: 'pregnancy' as const,
    data: { type: 'contraction' as const },
    startedAt: minute(start),
    endedAt: minute(start + 1),
  }));
  // With the one under way, the starts lie 4, 5, 4, 7 and 5 minutes apart, 5 on average.
  await seedEntries(phone, babyId, earlier);
  await page.reload();
  await sees(page, 'Contraction in progress');
  assert.equal(await shown(page, PATTERN).count(), 0);
  await phone.setNow(minute(0.75));
  await button('It’s over').click();
  await sees(page, PATTERN);

  await phone.setNow(minute(3));
  await button('Starts').click();
  await button('It’s over').waitFor();
  // This one began at minute 3, so it has lasted three and a half minutes and is still running.
  await phone.setNow(minute(6.5));
  // Nobody has to end it first.
  await sees(page, URGENT);
  await button('It’s over').click();
  await button('Contraction starts').waitFor();
  await sees(page, URGENT);
  assert.equal(await shown(page, PATTERN).count(), 0);

  await button('Delete').first().click();
  await sees(page, PATTERN);
  await button('Undo').click();
  await sees(page, URGENT);
  // Five seeded and two timed, with the deleted one back among them.
  assert.equal((await stored()).length, 7);

  // Nothing is written from here on: time alone takes the alert away, and then the list.
  await phone.setNow(minute(15));
  // Twelve minutes since the start at minute 3. Seeing them proves that the screen has caught up
  // with the clock, so the alert below is not a leftover.
  await button('Starts')
    .locator('..')
    .getByText(/^12:\d\d$/)
    .waitFor();
  await sees(page, URGENT);
  // By now the long contraction began 61 minutes ago.
  await phone.setNow(minute(64));
  await shown(page, URGENT).waitFor({ state: 'detached' });
  assert.equal(await shown(page, PATTERN).count(), 0);
  await phone.setNow(minute(13 * 60));
  await sees(page, 'Tap when it starts');
  await phone.close();
});
