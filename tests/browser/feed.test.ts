/*
 * Takes feeds through the app on a single phone: timed at the breast, given by bottle or drawn
 * from stored milk. The stopwatch has to outlast a closed app and come back with Undo, and a saved
 * feed has to show up in the list, in storage and for each chosen twin. The last tests are about
 * the form itself: a link with two ids, an error that must be in view, and the browser's Back.
 * Time is moved by setting the phone's clock, not by waiting.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { firstStart } from './support/first-start.ts';
import { openPhone, type Phone } from './support/open-phone.ts';
import { ago, DAY, MINUTE, seedBaby, seedPreferences } from './support/seed.ts';
import { storedEntries } from './support/stored.ts';
import { press, sees, shown } from './support/thumb.ts';

/** A feed in the list of today, with time on both sides. */
const BOTH_SIDES = /Breast\s· L\s\d+\s(s|min)\s· R\s\d+\s(s|min)/;

/**
 * Matches a line such as “Breast · L 3 s · R 1 min”. The \s also takes a no-break space, which a
 * plain space in the pattern would miss.
 */
const bothSides = (page: Page) => shown(page, BOTH_SIDES);

async function openHome(phone: Phone) {
  // “Start sleep” stands for a home that has been drawn, so callers can go straight on.
  await phone.visit('/');
  await phone.page.getByRole('button', { name: 'Start sleep' }).waitFor();
}

test('a breast feed runs on while the app is closed, and is finished for both twins', async () => {
  const phone = await openPhone({ slowToasts: true });
  // The shared birth date makes the two twins. Marc is made the active baby, so Vera is the one
  // offered as “also for”.
  const birthDate = ago(phone, 20 * DAY);
  const vera = await firstStart(phone, { birthDate });
  await seedPreferences(phone, { activeBabyId: await seedBaby(phone, { name: 'Marc', birthDate }) });
  await openHome(phone);

  await phone.page.getByRole('button', { name: 'No feeds yet' }).click();
  await press(phone.page, 'Start on the left side');
  // Waits until at least one second is on the clock: 0:00:01 matches and 0:00:00 doesn't. Without
  // it the left side could end up with no time, and the feed wouldn't show both sides.
  await sees(phone.page, /^0:00:(?!00)\d\d$/);
  await press(phone.page, 'Start on the right side');
  await phone.page.getByRole('button', { name: 'Start on the left side' }).waitFor();

  await phone.reopen();
  await phone.page.getByRole('button', { name: 'Feeding · Right' }).click();
  await phone.page.getByRole('switch', { name: 'Also for Vera' }).click();
  await press(phone.page, 'Finish feed');
  await sees(phone.page, 'Feed saved for Marc · Vera');
  await bothSides(phone.page).waitFor();

  // Nobody's feed is over any more: Marc's runs on, and Vera had none.
  await press(phone.page, 'Undo');
  const running = phone.page.getByRole('button', { name: 'Feeding · Right' });
  await running.waitFor();
  await running.click();
  await press(phone.page, 'Finish feed');
  await bothSides(phone.page).waitFor();

  await seedPreferences(phone, { activeBabyId: vera });
  await openHome(phone);
  await phone.page.getByRole('heading', { name: 'Vera' }).waitFor();
  // Vera's switch isn't touched again after Undo, yet the second finish must give her a feed too.
  // One line is right: none would mean that the choice was lost, two that the first copy stayed.
  // The wait comes first because a count doesn't wait.
  await bothSides(phone.page).first().waitFor();
  // The copy that was taken back is not among hers.
  assert.equal(await bothSides(phone.page).count(), 1);
  await phone.close();
});

test('a side that was timed for breast and bottle is all of the feed once Bottle is turned off', async () => {
  const phone = await openPhone({ slowToasts: true, viewport: { width: 360, height: 640 } });
  const { page } = phone;
  await firstStart(phone, { preferences: { 'feed.defaultMethod': 'combined' } });
  await page.getByRole('button', { name: 'No feeds yet' }).click();
  await press(page, 'Start on the left side', 'Close');
  await page.getByRole('button', { name: 'Feeding · Left' }).waitFor();
  // Fourteen minutes pass at once. The seconds are left open in the check below, as the test
  // itself takes some time.
  await phone.setNow(new Date(phone.now().getTime() + 14 * MINUTE));

  await page.getByRole('button', { name: 'Feeding · Left' }).click();
  await press(page, 'Save');
  await sees(page, 'Enter the bottle amount (breast only? turn off Bottle).');
  // The preference opened the form with both methods on, so this press turns Bottle off and leaves
  // the breast alone, with all 14 minutes.
  await press(page, 'Bottle');
  await sees(page, /^0:14:\d\d$/);
  await press(page, 'Save');
  await sees(page, /Breast\s· L\s14\smin/);
  await page.getByRole('button', { name: 'Last feed' }).waitFor();
  assert.equal(await page.getByRole('button', { name: /^Feeding/ }).count(), 0);

  // With Undo the stopwatch runs on, and a bottle without the breast ends it as well.
  await press(page, 'Undo');
  await page.getByRole('button', { name: 'Feeding · Left' }).click();
  // The first press turns Breast off; what is saved is the bottle alone, and the stopwatch must be
  // gone with it.
  await press(page, 'Breast', '60 mL', 'Save');
  await sees(page, /Bottle\s· 60\smL/);
  assert.equal(await page.getByRole('button', { name: /^Feeding/ }).count(), 0);
  await phone.close();
});

test('a link that names two feeds opens the first', async () => {
  const phone = await openPhone();
  const data = { method: 'bottle', breastMilkMl: 0, formulaMl: 90 } as const;
  const startedAt = ago(phone, DAY);
  await firstStart(phone, { entries: [{ id: 'first', kind: 'feed', startedAt, data }] });
  // Only “first” is stored, so the 90 in the form can have come from nowhere else.
  await phone.visit('/entry/feed?id=first&id=second');
  assert.equal(await phone.page.getByRole('textbox', { name: 'Formula' }).inputValue(), '90');
  await phone.close();
});

test('stored milk leaves the stash with the bottle it fills, and comes back with Undo', async () => {
  const phone = await openPhone({ slowToasts: true });
  await firstStart(phone);
  await phone.visit('/stash');
  await press(phone.page, 'Add milk');
  await phone.page.getByRole('textbox', { name: 'Left' }).fill('90');
  await phone.page.getByRole('combobox', { name: 'Where are you storing it?' }).click();
  await phone.page.getByRole('radio', { name: 'Fridge' }).click();
  await press(phone.page, 'Save');
  await sees(phone.page, 'Saved · Pump');

  // The milk must be found in storage after a fresh start, not just in the memory of the app that
  // saved it.
  await phone.reopen();
  await phone.visit('/stash');
  await press(phone.page, 'Use');
  await sees(phone.page, 'When you save, that container leaves the stash.');
  assert.equal(await phone.page.getByRole('textbox', { name: 'Breast milk' }).inputValue(), '90');
  await press(phone.page, 'Save');
  await sees(phone.page, 'No milk stored yet');
  const [bottle] = await storedEntries(phone, 'feed');
  assert.deepEqual(bottle?.data, { method: 'bottle', breastMilkMl: 90, formulaMl: 0 });

  // Saving did two things, and Undo must take back both: the container is in the stash again, and
  // the home knows of no feed.
  await press(phone.page, 'Undo');
  await phone.page.getByRole('button', { name: 'Use' }).waitFor();
  await openHome(phone);
  await phone.page.getByRole('button', { name: 'No feeds yet' }).waitFor();
  await phone.close();
});

test('what is missing comes into sight', async () => {
  const phone = await openPhone({ viewport: { width: 360, height: 640 } });
  const { page } = phone;
  await firstStart(phone);
  await page.getByRole('button', { name: 'No feeds yet' }).click();
  await press(page, 'Bottle');
  await press(page, 'Save');
  const error = page.getByText('Enter an amount to save.');
  await error.waitFor();
  // Asks for the message's lower edge to be more than 100 pixels above the bottom of the window,
  // here above 540 of 640. It is polled, since scrolling may take a moment.
  await page.waitForFunction(
    (element) => element!.getBoundingClientRect().bottom < innerHeight - 100,
    await error.elementHandle(),
  );
  await phone.close();
});

test("the browser's Back closes a sheet and nothing else", async () => {
  const phone = await openPhone();
  const { page } = phone;
  await firstStart(phone);
  await page.getByRole('button', { name: 'No feeds yet' }).click();
  await press(page, 'Bottle');
  const amount = page.getByRole('textbox', { name: 'Formula' });
  await amount.fill('120');
  await page.getByRole('button', { name: /^Time, Today/ }).click();
  await page.getByRole('dialog', { name: 'Time' }).waitFor();

  // The browser takes its time to return to the form, and the home's other tabs are drawn ahead meanwhile.
  const form = await page.evaluate(() => {
    // Delays the page's own calls of history.go by a second and a half, keeping their receiver.
    // The index of the form is read while the sheet is open.
    const { go } = History.prototype;
    History.prototype.go = function (steps) {
      setTimeout(() => go.call(this, steps), 1500);
    };
    return navigation.currentEntry!.index;
  });
  await page.goBack();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  // Back first leaves the form's place in the history, and the app then has to return to it. Going
  // on before that would make the next Back start from the wrong place.
  await page.waitForFunction((index) => navigation.currentEntry!.index === index, form);
  assert.equal(await amount.inputValue(), '120');

  // With the sheet closed, Back does its usual work and leaves the form for the home.
  await page.goBack();
  await amount.waitFor({ state: 'detached' });
  await page.getByRole('button', { name: 'No feeds yet' }).waitFor();
  await phone.close();
});
