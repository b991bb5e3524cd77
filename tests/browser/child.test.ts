/*
 * Works through the Baby tab and the screens behind it: growth, teeth, milestones and checkups.
 * Each test enters something on one screen and then looks for its effect on another, or in the
 * stored entries. The dates of birth and the clock are chosen together, because ages, due dates
 * and percentiles follow from them. Counts are read at once without waiting, so each of them comes
 * after a wait for something on the same screen.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { firstStart } from './support/first-start.ts';
import { openPhone } from './support/open-phone.ts';
import { storedEntries } from './support/stored.ts';
import { button, press, sees, titled } from './support/thumb.ts';

const openTab = (page: Page) => page.getByRole('tab', { name: 'Baby', exact: true }).click();

/**
 * Needs the screen with the measurements open and leaves it open. The weight must be written as
 * the app shows it, since the same string is looked for afterwards.
 */
async function addWeight(page: Page, kilograms: string) {
  await press(page, 'Add measurement');
  await page.getByRole('textbox', { name: 'Weight' }).fill(kilograms);
  await press(page, 'Save');
  await sees(page, `${kilograms} kg`);
}

test('a preterm baby’s percentile is the same everywhere, and its weights come back with it', async () => {
  const phone = await openPhone({ now: '2026-06-16T11:00+02:00', slowToasts: true });
  const { page } = phone;
  await firstStart(phone);
  await openTab(page);
  await press(page, titled('Babies'), 'Add baby');
  await page.getByRole('textbox', { name: 'Name' }).fill('Leo');
  await page.getByRole('tab', { name: 'Boy' }).click();
  await page.getByRole('switch', { name: 'Born before 37 weeks' }).click();
  // The 1.2 months mentioned below fit a birth about eight weeks early: from June 16 to September
  // 16 are 92 days, and 92 less 56 leaves 36.
  await press(page, 'Weeks at birth −1', 'Weeks at birth −1', 'Save');
  // Matches only once Leo is the chosen baby, so the weights can't end up with the first one.
  await page.getByRole('radio', { name: /^Leo, /, checked: true }).click();
  await press(page, /^Weight and length/);
  await addWeight(page, '1.8');

  // Three months on he is 1.2 months old, and of middling weight; by the calendar he would be below P1.
  await phone.setNow('2026-09-16T11:00+02:00');
  await addWeight(page, '4.65');

  await phone.visit('/child');
  // The tile and the chart's own line must both say P49. The pattern uses \s because the spaces
  // may be non-breaking ones.
  const tile = button(page, /^Weight and length, 4\.65\skg\s·\sP49$/);
  await tile.click();
  await sees(page, 'P49 · WHO');
  const dots = page.getByRole('img', { name: 'Growth chart with WHO percentiles' }).locator('circle');
  await dots.first().waitFor();
  // The curves begin with babies born at term: there is no place among them for his weight at birth.
  assert.equal(await dots.count(), 1);

  await press(page, 'Close', /^Leo/, 'Delete profile');
  await button(page, 'Tap again to delete').click();
  await sees(page, 'Leo deleted');
  await press(page, 'Undo');
  // The tile is back with the same weight and percentile, so the restored baby is on screen before
  // the storage is read.
  await tile.waitFor();
  // Both weights return, in grams and in order, including the one at birth that the chart leaves
  // out.
  assert.deepEqual(
    (await storedEntries(phone, 'growth')).map(({ data }) => data.weightG),
    [1800, 4650],
  );
  await phone.close();
});

test('a first tooth brings the brushing, and a milestone stays reached when it is edited', async () => {
  const phone = await openPhone();
  const { page } = phone;
  await firstStart(phone, { birthDate: '2026-02-03T12:00+01:00' });
  await phone.visit('/child');
  await button(page, 'Teeth, 0/20').waitFor();
  // An absence can be checked only after the wait above has shown that the tab is drawn.
  assert.equal(await button(page, titled('Tooth brushing')).count(), 0);
  await press(page, 'Teeth, 0/20');
  await page.getByRole('checkbox', { name: 'Tooth: lower right central incisor' }).click();
  await sees(page, '1 of 20 teeth');
  await press(page, 'Close');
  await button(page, 'Teeth, 1/20').waitFor();

  await press(page, titled('Tooth brushing'));
  // The first dental visit falls on the first birthday, a year after February 3, 2026.
  await button(page, 'First dental visit, Next dental visit, Feb 3, 2027').waitFor();
  await press(page, 'Log morning brushing');
  // Lets the morning brushing arrive before the clock moves on to the afternoon.
  await page.getByRole('checkbox', { name: 'Morning', checked: true }).waitFor();
  await phone.setNow('2026-09-16T15:00+02:00');
  await button(page, 'Log night brushing').click();
  // Two brushings a day over seven days make the 14.
  await sees(page, '2 of 14 brushings');

  await press(page, 'Close', 'Milestones, 0');
  const milestone = page.getByRole('checkbox', { name: 'Sits up without help' });
  await milestone.click();
  await sees(page, 'Achieved: Sep 16, 2026');
  // The second click on a reached milestone opens its editor instead of taking the tick away.
  await milestone.click();
  await page.getByRole('textbox', { name: 'Notes' }).fill('On the sofa');
  await press(page, 'Save');
  // The editor has to be gone before the page is left, so that the note is saved by then.
  await page.getByRole('textbox', { name: 'Notes' }).waitFor({ state: 'detached' });

  await phone.visit('/child');
  await button(page, 'Milestones, 1').waitFor();
  await button(page, 'Achievements, 1/17').waitFor();
  await press(page, /^Firsts/);
  await button(page, /^Tooth: lower right central incisor/).waitFor();
  await button(page, /^Sits up without help.*On the sofa/).waitFor();
  await phone.close();
});

test('an overdue visit is ticked on the day it took place, and no other row with it', async () => {
  const phone = await openPhone({ viewport: { width: 360, height: 640 } });
  const { page } = phone;
  const preferences = { 'health.country': 'ES' };
  await firstStart(phone, { birthDate: '2025-10-01T12:00+02:00', preferences });
  await phone.visit('/checkups');
  // A locator is looked up anew at each use, and waiting on it fails if it matches several rows.
  // The wait after saving therefore also shows that just one row was ticked.
  const ticked = page.getByRole('checkbox', { checked: true });
  await page.getByRole('checkbox', { name: '4 months vaccines' }).waitFor();
  const open = await page.getByRole('checkbox', { checked: false }).count();

  await page.getByRole('checkbox', { name: '4 months vaccines' }).click();
  await sees(page, '4 months vaccines: which day was it?');
  // Four months after October 1, 2025: the day offered is the one when the visit was due, not
  // today.
  await sees(page, 'February 1, 2026');
  await press(page, 'Save');
  await ticked.waitFor();
  assert.equal(await ticked.getAttribute('aria-label'), '4 months vaccines');
  assert.equal(await page.getByRole('checkbox', { checked: false }).count(), open - 1);

  await press(page, 'Undo');
  await ticked.waitFor({ state: 'detached' });
  await page.getByRole('checkbox', { name: '3 years vaccines' }).click();
  // The third birthday is October 1, 2028, and saving opens one month before it.
  await sees(page, /^It’s too early for this one: you can save it from Sep\s1,\s2028/);
  await phone.close();
});
