/*
 * Exercises the controls by which a time or a list of allergies is chosen, with real mouse input
 * and measured positions. The helpers turn the calendar and the wheels by what the page reports
 * about itself, and wait for the result before going on. The other two tests measure the layout:
 * that chips don't move, and that nothing chosen is hidden when a sheet opens.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { centreAtRest } from './support/at-rest.ts';
import { firstStart } from './support/first-start.ts';
import { openPhone } from './support/open-phone.ts';
import { ago, DAY } from './support/seed.ts';
import { button, press, sees, shown } from './support/thumb.ts';

/**
 * In pixels: scrolling this far moves a wheel by one number.
 */
const ROW_HEIGHT = 48;

async function pickDayOfLastMonth(page: Page, day: number) {
  await press(page, 'Previous month');
  // The space before and the comma after keep day 2 from matching a label with " 12, " in it.
  await press(page, new RegExp(` ${day}, `));
}

/** Turns a wheel of so many numbers over its end to one of them. */
async function turn(page: Page, name: string, count: number, to: number) {
  const wheel = page.getByRole('slider', { name });
  const from = Number(await wheel.getAttribute('aria-valuenow'));
  // For a moment there are but three numbers, which can't be turned.
  await wheel.getByText('00').nth(4).waitFor({ state: 'attached' });
  const { x, y } = await centreAtRest(wheel);
  await page.mouse.move(x, y);
  // Goes forward past the last number on purpose. From 10 to 7 on a wheel of 24 it is 24 - 10 + 7
  // = 21 rows, or 1008 pixels.
  await page.mouse.wheel(0, (count - from + to) * ROW_HEIGHT);
  // The name stands unquoted in the selector, so it has to be a single plain word.
  await page.locator(`[role=slider][aria-label=${name}][aria-valuenow="${to}"]`).waitFor();
}

test('a time is picked by calendar and wheels, kept, and taken back', async () => {
  const phone = await openPhone({ slowToasts: true });
  const { page } = phone;
  await firstStart(phone, { birthDate: ago(phone, 44 * DAY) });

  await page.getByRole('button', { name: 'Diapers today' }).click();
  await press(page, /^Time, /);
  await pickDayOfLastMonth(page, 12);
  await turn(page, 'Hours', 24, 7);
  await turn(page, 'Minutes', 60, 45);
  await press(page, 'Done');
  await button(page, /^Time, .*\s12 · 7:45\sAM$/).waitFor();
  await press(page, 'Save');

  // The line depends on the entry just saved, so its going away shows that Undo took the entry
  // back.
  const last = shown(page, /^Last one \d+ days ago$/);
  await last.waitFor();
  await press(page, 'Undo');
  await last.waitFor({ state: 'detached' });
  await phone.close();
});

test('each allergy stays where it is while others are chosen and taken off', async () => {
  const phone = await openPhone();
  const { page } = phone;
  await firstStart(phone, { medical: { allergies: 'Milk, Kiwi, Strawberries, Soy' } });
  await phone.visit('/medical');
  const allergies = page.getByRole('group', { name: 'Allergies' });
  const places = () =>
    allergies.getByRole('button').evaluateAll((chips) =>
      chips.map((chip) => {
        // Position and width together: a chip that grew when chosen would push its neighbours
        // along.
        const { x, y, width } = chip.getBoundingClientRect();
        return [chip.ariaLabel, x, y, width];
      }),
    );

  await sees(page, 'Allergies · 4');
  const before = await places();
  // Starting from four, Gluten and Fish are added (5, 6), then Milk, Kiwi and Gluten are taken off
  // (5, 4, 3).
  for (const [name, count] of [
    ['Gluten', 5],
    ['Fish', 6],
    ['Milk', 5],
    ['Kiwi', 4],
    ['Gluten', 3],
  ] as const) {
    await press(allergies, name);
    // The count tells that the press has been drawn; measured sooner, the old layout would pass
    // for the new.
    await sees(page, `Allergies · ${count}`);
    assert.deepEqual(await places(), before, `after ${name}`);
  }
  await phone.close();
});

test('on a small phone it opens with all that is chosen in sight', async () => {
  const phone = await openPhone({ viewport: { width: 360, height: 640 } });
  const { page } = phone;
  await firstStart(phone);
  await press(page, 'Start sleep');
  const sheet = page.getByRole('dialog');
  const chosen = [
    sheet.getByText('Start sleep'),
    sheet.getByText('September 2026'),
    sheet.locator('[aria-pressed=true]'),
    sheet.getByRole('slider', { name: 'Hours' }),
  ];
  // On nothing that scrolls, or it would be scrolled into sight.
  await centreAtRest(sheet.getByRole('button', { name: 'Save' }));
  for (const part of chosen) {
    assert(
      await part.evaluate((element) => {
        const { x, y, width, height } = element.getBoundingClientRect();
        // Asks what lies on top at the middle of the part. Below the edge of the screen, say at
        // 700 of 640 pixels, there is nothing, and contains(null) is false. Unlike a click,
        // evaluate doesn't scroll the part into view first.
        return element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
      }),
      `${part} is out of sight`,
    );
  }
  await phone.close();
});
