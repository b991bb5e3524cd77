/*
 * Closes a pregnancy or deletes a profile and then looks for whatever might be left of it:
 * screens, reminders, notifications, the app's icon and stored rows. Each trace is first made to
 * appear, since its absence would otherwise prove nothing. The first test replaces the tray within
 * the page and stays on one phone. The others use two phones that share a diary, where one parent
 * acts and the other's phone has to follow. Undo comes in between, so that the same end is reached
 * more than once.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { iconBecomes, shownIcon } from './support/app-icon.ts';
import { NAMED_PHOTO } from './support/every-route.ts';
import { press } from './support/family-phone.ts';
import { firstStart } from './support/first-start.ts';
import { openPhone } from './support/open-phone.ts';
import { ago, DAY, HOUR, seedBaby, seedEntries, seedPreferences, seedRows } from './support/seed.ts';
import { storedEntries } from './support/stored.ts';
import { sees, titled } from './support/thumb.ts';
import { notified, openTray } from './support/tray.ts';
import { openTwoPhones, shareDiary } from './support/two-phones.ts';
import { until } from './support/until.ts';

/**
 * Gives the set made by beTheTray a type, so that the callbacks run in the page can use it.
 */
declare global {
  interface Window {
    tray: Set<string>;
  }
}

test('a closed pregnancy falls silent, and is deleted without its older sibling', async () => {
  const phone = await openPhone({ slowToasts: true });
  const { page } = phone;
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true });
  // An init script runs ahead of the page's own code at every load, so the app finds the
  // permission granted from the start. The set begins empty each time.
  await page.context().addInitScript(beTheTray);

  const childId = await firstStart(phone, {
    birthDate: ago(phone, 740 * DAY),
    entries: [
      { kind: 'diaper', data: { wet: true, dirty: false }, note: 'Kept', startedAt: ago(phone, HOUR) },
    ],
  });
  // On September 16 the due date is 126 days off: 280 - 126 = 154 days, or 22 full weeks, so the
  // home says week 23.
  const id = await seedBaby(phone, { name: 'Bean', pregnancy: { dueDate: '2027-01-20' } });
  // The contraction has no end and counts as running, which puts a notification in the tray. The
  // weight's note is there to be wiped later.
  await seedEntries(phone, id, [
    { kind: 'pregnancy', data: { type: 'weight', kg: 68 }, note: 'Private', startedAt: ago(phone, DAY) },
    { kind: 'pregnancy', data: { type: 'contraction' }, startedAt: phone.now(), endedAt: null },
  ]);
  await seedEntries(phone, childId, [
    { kind: 'firsts', data: { title: '', key: 'steps' }, startedAt: ago(phone, HOUR) },
  ]);
  // The child's first steps are not among the celebrations already held, so something is waiting
  // to be celebrated when the pregnancy closes.
  await seedPreferences(phone, {
    activeBabyId: id,
    [`celebrations:${childId}`]: { keys: [], achievements: [] },
  });
  // The rows and preferences were seeded behind the running app, which has to load them.
  await page.reload();
  await sees(page, /^Week 23/);
  await prenatalReminders(page, true);
  await page.waitForFunction(() => window.tray.has('running-contraction'));

  async function close() {
    await page.getByRole('tab', { name: 'Pregnancy' }).click();
    await button(titled('Pregnancy details')).click();
    await button('Close this pregnancy').click();
    // Stands for a reminder that has already been shown. Closing has to cancel it too, not just
    // those still scheduled.
    await page.evaluate(() => window.tray.add('pregnancy-scan2'));
    await button('Close the pregnancy').click();
  }

  await close();
  await button('Undo').click();
  await sees(page, /^Week 23/);
  // Undo has to bring back the schedule along with the screens.
  await prenatalReminders(page, true);

  await close();
  await page.getByRole('heading', { name: 'Vera' }).first().waitFor();
  await prenatalReminders(page, false);
  await page.waitForFunction(() => ![...window.tray].some((shown) => /pregnancy|contraction/.test(shown)));
  // Among the hidden screens neither: no modal is left under the home.
  await until(() => page.getByText(/Week \d|Bean|Close the pregnancy|Pregnancy details/).count(), 0);
  // The home has looked by now whether there is something to celebrate, and the child has just learnt to walk.
  await page.waitForTimeout(3000);
  assert.equal(new URL(page.url()).pathname, '/');

  // An address that leads to a card of the closed pregnancy has to end up on the home.
  await phone.visit('/celebrate?kind=pregnancy&value=countdown30');
  await page.waitForURL(({ pathname }) => pathname === '/');
  await page.getByRole('heading', { name: 'Vera' }).first().waitFor();
  assert.equal(await page.getByRole('tab', { name: 'Pregnancy' }).count(), 0);
  await page.getByRole('tab', { name: 'Settings' }).click();
  await page.getByRole('button', { name: /^Closed pregnancies/ }).click();
  await button('Delete all data').click();
  await page.getByRole('heading', { name: 'What gets deleted' }).waitFor();
  // The same words stand on the button that led here, so the last one is meant.
  await button('Delete all data').last().click();
  await button('Yes, delete forever').click();
  await sees(page, 'Data deleted');

  // Preferences are kept as JSON, hence the text "null". Once nothing is pending, the rows below
  // can be read in their final state.
  await page.waitForFunction(() => localStorage.getItem('pref:pregnancy.pendingWipe') === 'null');
  // The row itself stays, emptied of its name and its pregnancy.
  assert.deepEqual(await phone.rows(`SELECT name, pregnancy FROM babies WHERE id = '${id}'`), [
    { name: '-', pregnancy: null },
  ]);
  // The pregnancy has two entries. DISTINCT folds them into one row only if both have been emptied
  // alike.
  assert.deepEqual(await phone.rows(`SELECT DISTINCT data, note FROM entries WHERE baby_id = '${id}'`), [
    { data: '{}', note: null },
  ]);
  const diapers = await storedEntries(phone, 'diaper');
  assert.deepEqual(
    diapers.map(({ babyId, note }) => [babyId, note]),
    [[childId, 'Kept']],
  );
  await phone.close();
});

test('a pregnancy that one parent closes leaves nothing on the other’s phone', async () => {
  const [ana, pau] = await openTwoPhones();
  // With 28 days to go, the phone is within the last thirty, which brings up the countdown card
  // and the countdown icon.
  const dueDate = new Date(ana.now().getTime() + 28 * DAY).toISOString().slice(0, 10);
  const id = await firstStart(ana, { name: 'Bean', pregnancy: { dueDate } });
  // Only the first id is kept: the photo and the card further down belong to the belly entry.
  const [belly] = await seedEntries(ana, id, [
    { kind: 'pregnancy', data: { type: 'belly', week: 20 }, startedAt: ago(ana, DAY) },
    { kind: 'pregnancy', data: { type: 'contraction' }, startedAt: ana.now(), endedAt: null },
  ]);
  await shareDiary(ana, pau, { babies: 1, entries: 2 });
  await seedRows(pau, 'photos', [
    { id: 'photo', entry_id: belly, local_name: NAMED_PHOTO.localName, dirty: 0 },
  ]);
  const tray = await openTray(pau);

  async function close() {
    await ana.visit('/pregnancy/close');
    await press(ana, 'Close the pregnancy');
  }
  // Called after each closing. The other phone gets the news through the shared diary, so every
  // check waits rather than looking once.
  async function nothingIsLeft() {
    await sees(pau.page, 'The pregnancy is closed');
    await notified(tray, null);
    await until(async () => (await shownIcon(pau.page)) === 'countdown', false);
    await until(() => pau.page.getByText(/Bean|Week \d|days to go/).count(), 0);
  }

  await pau.visit('/');
  await pau.page.waitForURL(/celebrate.*countdown30/);
  await iconBecomes(pau.page, 'countdown');
  await notified(tray, /Contraction/);
  await close();
  await nothingIsLeft();

  await press(ana, 'Undo');
  // Attached is enough, since another screen may lie over the tabs.
  await pau.page.getByRole('tab', { name: 'Pregnancy' }).waitFor({ state: 'attached' });
  await pau.visit(`/share-photo?entry=${belly}`);
  await sees(pau.page, /Week 20/);
  // This time the closing meets an open card about one of the pregnancy's photos.
  await close();
  await nothingIsLeft();
  await Promise.all([ana.close(), pau.close()]);
});

test('a card about a child whose profile one parent deletes closes on the other’s phone', async () => {
  const [ana, pau] = await openTwoPhones();
  const id = await firstStart(ana, { name: 'Bean', birthDate: ago(ana, 40 * DAY) });
  // A second child has to remain, as its home is where the other phone lands when a card closes.
  await seedBaby(ana, { name: 'Vera', birthDate: ago(ana, 740 * DAY) });
  const [month] = await seedEntries(ana, id, [
    { kind: 'firsts', data: { title: '', month: 1 }, startedAt: ago(ana, DAY) },
  ]);
  await shareDiary(ana, pau, { babies: 2, entries: 1 });
  await seedRows(pau, 'photos', [
    { id: 'photo', entry_id: month, local_name: NAMED_PHOTO.localName, dirty: 0 },
  ]);

  // Each address goes with a button that shows its card is open, so the deletion doesn't come
  // before the card.
  const cards = {
    '/hello-baby': 'Get started',
    '/celebrate?kind=month&value=1': 'Export',
    [`/share-photo?entry=${month}`]: 'Done',
    '/day-card': 'As an image',
  };
  for (const [card, itsButton] of Object.entries(cards)) {
    await pau.visit(card);
    await pau.page.getByRole('button', { name: itsButton }).waitFor();
    await ana.visit('/baby');
    await press(ana, 'Delete profile');
    await press(ana, 'Yes, delete for the whole family');
    await pau.page.waitForURL(({ pathname }) => pathname === '/');
    await pau.page.getByRole('heading', { name: 'Vera' }).first().waitFor();
    await press(ana, 'Undo');
    // The entries come after their profile, and one of the cards is an entry's.
    const back = 'SELECT id FROM entries WHERE deleted_at IS NULL';
    // Without this wait the next round could open the photo's card before its entry has come back.
    await until(async () => (await pau.rows(back)).length, 1);
  }
  await Promise.all([ana.close(), pau.close()]);
});

/** Waits until some are scheduled, or none. */
async function prenatalReminders(page: Page, some: boolean): Promise<void> {
  await page.waitForFunction(
    (some) => (localStorage.getItem('pref:reminders.scheduled') ?? '').includes('pregnancy-') === some,
    some,
  );
}

/** In the page: allows notifications, and keeps the ids of those that the service worker is told to show. */
function beTheTray() {
  Object.defineProperty(Notification, 'permission', { get: () => 'granted' });
  window.tray = new Set();
  const { postMessage } = ServiceWorker.prototype;
  // A function and not an arrow, because the worker it is called on is needed to pass the message
  // along. Messages to show or cancel stop here and change the set; the others go through the
  // original method.
  ServiceWorker.prototype.postMessage = function (this: ServiceWorker, message) {
    if (message.type === 'show') window.tray.add(message.notification.id);
    else if (message.type === 'cancel') window.tray.delete(message.id);
    else postMessage.call(this, message);
  };
}
