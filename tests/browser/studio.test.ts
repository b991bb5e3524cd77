/*
 * Designs a celebration card by touch and follows it through the stored look, undo, redo, saving
 * and a new start of the app. Points to touch come from centreAtRest, touchScreen sends the raw
 * events, and places waits for the stored result before anything is compared. The steps build on
 * each other: the dragged title is what undoing the pinch must leave, and the saved design is what
 * the reopened app must offer.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import type { StudioLook } from '@/studio/look/look';

import { centreAtRest } from './support/at-rest.ts';
import { firstStart } from './support/first-start.ts';
import { openPhone, type Phone } from './support/open-phone.ts';
import { storedPreference } from './support/stored.ts';
import { button, sees } from './support/thumb.ts';
import { until } from './support/until.ts';

type Finger = { x: number; y: number };

const element = (page: Page, name: string) => page.getByRole('group', { name, exact: true });

async function openStudio(phone: Phone): Promise<Page> {
  await phone.visit('/celebrate?kind=month&value=6');
  await button(phone.page, 'Edit').click();
  await button(phone.page, 'Done').waitFor();
  return phone.page;
}

async function touchScreen(page: Page) {
  const browser = await page.context().newCDPSession(page);
  // A finger's id is its position in the list, so a gesture has to name its fingers in the same
  // order from event to event.
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', fingers: Finger[]) =>
    browser.send('Input.dispatchTouchEvent', { type, touchPoints: fingers.map((at, id) => ({ ...at, id })) });
  return {
    down: (...fingers: Finger[]) => send('touchStart', fingers),
    move: (...fingers: Finger[]) => send('touchMove', fingers),
    up: () => send('touchEnd', []),
  };
}

/** Waits until the stored look has that many elements out of their places. */
async function places(phone: Phone, count: number) {
  // Runs in the page, which is why the count is handed over as an argument. A look without places
  // counts as 0.
  await phone.page.waitForFunction((count) => {
    const look = JSON.parse(localStorage.getItem('pref:celebrations:shareLook') ?? '{}');
    return Object.keys(look.place ?? {}).length === count;
  }, count);
  return ((await storedPreference(phone, 'celebrations:shareLook')) as StudioLook).place ?? {};
}

test('a card is designed with the fingers, and is the same after the app was closed', async () => {
  const phone = await openPhone({ reducedMotion: 'reduce' });
  await firstStart(phone);
  let page = await openStudio(phone);
  const fingers = await touchScreen(page);

  await element(page, 'Move the title').tap();
  await page.getByRole('textbox', { name: 'Title' }).fill('Our sunshine');
  await button(page, 'Done').click();

  // Far down, and 3 px off the middle.
  const title = await centreAtRest(element(page, 'Move the title'));
  await fingers.down(title);
  const guide = page.getByTestId('snap-guide').first();
  // It snaps from the first move after its surroundings are measured.
  for (let moves = 0; !(await guide.isVisible()); moves++) {
    // Turns a guide that never shows into a failure instead of an endless loop.
    assert.ok(moves < 200, 'A guide shows');
    // The last pixel goes back and forth, so that each event is a real move, while x stays 3 px
    // off the middle.
    await fingers.move({ x: title.x - 3, y: title.y + 120 + (moves % 2) });
  }
  await fingers.up();
  const { title: dragged } = await places(phone, 1);
  // An x of nearly 0 shows that the snap has swallowed the 3 px; y has kept the way down.
  assert.ok(dragged && Math.abs(dragged.x) < 0.003 && dragged.y > 0.15, JSON.stringify(dragged));
  await guide.waitFor({ state: 'detached' });

  // Twice as wide, and a quarter turn.
  const { x, y } = await centreAtRest(element(page, 'Move the sticker'));
  await fingers.down({ x, y });
  await fingers.down({ x, y }, { x: x + 30, y });
  await fingers.move({ x: x - 10, y: y - 20 }, { x: x + 40, y: y + 20 });
  // The fingers began 30 px apart on a level line and end 60 px apart on an upright one: scale 60
  // / 30 = 2, turn 90 degrees. Their middle stays at x + 15, y throughout.
  await fingers.move({ x: x + 15, y: y - 30 }, { x: x + 15, y: y + 30 });
  await fingers.up();
  const pinched = (await places(phone, 2))['sticker-number'];
  assert.deepEqual([pinched?.s.toFixed(1), pinched?.r], ['2.0', 90]);

  await button(page, 'Undo').click();
  // One undo takes back the whole pinch and leaves the drag before it untouched.
  assert.deepEqual(await places(phone, 1), { title: dragged });
  await button(page, 'Redo').click();
  await places(phone, 2);

  await button(page, 'Save').click();
  await sees(page, 'Design: My design 1');

  await phone.reopen();
  // Taken anew from the phone, since the app was reopened; the touch session belongs to the page
  // before and is not used again.
  page = await openStudio(phone);
  // By itself only the style comes back: the title may be another baby's.
  await element(page, 'Move the title').filter({ hasText: /Vera/ }).waitFor();
  await page.getByRole('radio', { name: 'My design 1', checked: true }).click();
  const caption = await centreAtRest(element(page, 'Move the caption'));
  // The title may be broken between its words, with or without a space in the text.
  const ownTitle = await centreAtRest(element(page, 'Move the title').filter({ hasText: /Our\s*sunshine/ }));
  assert.ok(ownTitle.y > caption.y, 'The title is still under the caption');

  await element(page, 'Move the title').tap();
  await page.getByRole('textbox', { name: 'Title' }).click();
  // With the keyboard up, the card still shows what is typed.
  await page.setViewportSize({ width: 412, height: 400 });
  await until(async () => {
    const card = await page.getByTestId('card').boundingBox();
    const done = await button(page, 'Done').boundingBox();
    // Both must hold at once: a card of more than 150 px, and a Done button that ends within the
    // 400 px left.
    return card && done && card.height > 150 && done.y + done.height <= 400;
  }, true);
  await phone.close();
});
