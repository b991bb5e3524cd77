/*
 * Changes profiles, or opens something about another one, while a screen is open, and checks whom
 * each screen is about afterwards. Two things are kept apart: the child chosen for the home,
 * stored as `activeBabyId`, and the child that a screen was opened for, which its address can name
 * as `baby`. `pressReminder` brings a screen about a given child over whatever is there; the tests
 * then close it, undo something or delete the profile, and look at what was below. The last block
 * does this for a whole table of routes, through `openAndLose`.
 */
import assert from 'node:assert/strict';
import { describe, test } from 'node:test';

import type { Page } from 'playwright-core';

import { DOUBLE_PRESS } from '../../lib/platform/screen/double-press.ts';
import { everyRoute, NAMED_ENTRIES, NAMED_PHOTO, pastPregnancy } from './support/every-route.ts';
import { firstStart } from './support/first-start.ts';
import { openPhone, type Phone } from './support/open-phone.ts';
import { pressReminder } from './support/press-reminder.ts';
import {
  ago,
  DAY,
  HOUR,
  seedBaby,
  type SeedBaby,
  seedEntries,
  seedPreferences,
  seedRows,
} from './support/seed.ts';
import { storedEntries, storedPreference } from './support/stored.ts';
import { button, press, sees, shown } from './support/thumb.ts';
import { openTwoPhones, shareDiary } from './support/two-phones.ts';
import { until } from './support/until.ts';

const VACCINES = 'checkups';

/**
 * A trial hover waits for all that a real one needs, that the button is visible, has stopped
 * moving and isn't covered, but leaves the pointer where it is. So it tells when a screen has
 * finished opening and is in front.
 */
const takesTouches = (page: Page, name: string) => button(page, name).hover({ trial: true });

/** Presses the reminder of his vaccines, and closes what it has opened. */
async function seeVaccinesOf(phone: Phone, babyId: string): Promise<void> {
  // The screen that is to be covered has a Close too. Once that can be touched, the screen has
  // settled, and the reminder comes over it and not into its opening.
  await takesTouches(phone.page, 'Close');
  await pressReminder(phone, babyId, VACCINES);
  // Without this wait the press could meet the Close of the screen below and take away the very
  // form that should outlast the look.
  await phone.page.getByRole('heading', { name: 'Check-ups and vaccines' }).waitFor();
  await press(phone.page, 'Close');
}

test('a double profile that both parents want to delete goes once, and the child stays', async () => {
  const [ana, pau] = await openTwoPhones();
  const double = await firstStart(ana);
  const child = await seedBaby(ana);
  await shareDiary(ana, pau, { babies: 2, entries: 0 });
  // Pau's phone is set to the double as well, so that `/baby` opens the same profile on both.
  await seedPreferences(pau, { activeBabyId: double });

  for (const phone of [ana, pau]) {
    await phone.visit('/baby');
    await button(phone.page, 'Delete profile').waitFor();
  }
  // Ana alone confirms. Pau presses nothing: the deletion has to reach his phone through the
  // server and take the form away from under him.
  await press(ana.page, 'Delete profile', 'Yes, delete for the whole family');
  await pau.page.waitForURL(({ pathname }) => pathname === '/');
  for (const { page, rows } of [ana, pau]) {
    await page.getByRole('heading', { name: 'Vera' }).first().waitFor();
    assert.deepEqual(await rows('SELECT id FROM babies WHERE deleted_at IS NULL'), [{ id: child }]);
  }
  await Promise.all([ana.close(), pau.close()]);
});

test('a name that is being typed outlasts a look at the twin’s vaccines and home', async () => {
  const phone = await openPhone();
  await firstStart(phone, { name: 'Mia' });
  const leo = await seedBaby(phone, { name: 'Leo' });
  await phone.visit('/baby');
  const name = phone.page.getByRole('textbox', { name: 'Name' });
  await name.fill('Mia Sol');
  await seeVaccinesOf(phone, leo);
  // The check is repeated after both ways back, a Close here and the browser's own back below,
  // since either could bring a fresh form that says Mia again.
  await until(() => name.inputValue(), 'Mia Sol');

  // Other reminders lead to his home, and back from there to the form.
  await pressReminder(phone, leo, '');
  await phone.page.getByRole('heading', { name: 'Leo' }).waitFor();
  await phone.page.goBack();
  await until(() => name.inputValue(), 'Mia Sol');
  // Nothing was saved before this, so the row shows what the form has held all along, and that it
  // went to Mia although Leo was looked at twice.
  await press(phone.page, 'Save');
  await sees(phone.page, 'Baby details saved');
  assert.deepEqual(await phone.rows('SELECT name FROM babies ORDER BY name'), [
    { name: 'Leo' },
    { name: 'Mia Sol' },
  ]);
  await phone.close();
});

test('growth that is open stays one twin’s after a look at the other’s vaccines, and so does a new weight', async () => {
  const phone = await openPhone();
  const { page } = phone;
  const mia = await firstStart(phone, {
    name: 'Mia',
    entries: [{ kind: 'growth', data: { weightG: 3100 }, startedAt: ago(phone, DAY) }],
  });
  const leo = await seedBaby(phone, { name: 'Leo' });
  await phone.visit('/growth');
  await sees(page, '3.1 kg');
  await seeVaccinesOf(phone, leo);
  // Leo has no growth at all, so 3.1 kg can only be Mia's.
  await sees(page, '3.1 kg');

  await press(page, 'Add measurement');
  await page.getByRole('textbox', { name: 'Weight' }).fill('3.2');
  await press(page, 'Save');
  await sees(page, '3.2 kg');
  // The 3.2 is typed in kilograms and stored in grams, as 3200. The id beside it shows whose entry
  // it became.
  assert.deepEqual(
    (await storedEntries(phone, 'growth')).map(({ babyId, data }) => [babyId, data.weightG]),
    [
      [mia, 3100],
      [mia, 3200],
    ],
  );
  await press(page, 'Close');
  await page.getByRole('heading', { name: 'Mia' }).waitFor();
  await phone.close();
});

test('what the twin’s reminder opens is logged for him, also after a reload, and the toast over her home says so', async () => {
  const phone = await openPhone();
  const { page } = phone;
  await firstStart(phone, { name: 'Mia' });
  const leo = await seedBaby(phone, { name: 'Leo' });
  await phone.visit('/');
  await takesTouches(page, 'Switch baby');
  await pressReminder(phone, leo, 'growth');
  await press(page, 'Add measurement');
  const weight = page.getByRole('textbox', { name: 'Weight' });
  await weight.waitFor();
  // A reload drops what the page has in memory, so whose form this is must stand in the address by
  // then.
  await page.waitForURL((url) => url.pathname === '/entry/growth' && url.searchParams.get('baby') === leo);
  await page.reload();
  await weight.fill('3.2');
  await press(page, 'Save');
  await sees(page, 'Growth saved for Leo');
  // Logging something for Leo hasn't chosen him: the home below is still Mia's.
  await page.getByRole('heading', { name: 'Mia' }).waitFor();
  assert.deepEqual(
    (await storedEntries(phone, 'growth')).map(({ babyId }) => babyId),
    [leo],
  );
  await phone.close();
});

test('a press on a running sleep goes on with its form, and leaves that of another nap under it', async () => {
  const phone = await openPhone();
  const { page } = phone;
  const mia = await firstStart(phone, { name: 'Mia' });
  // The ids come back in the order of the entries. Without an end the first is a sleep that still
  // runs; the nap was over four hours ago.
  const [running, nap] = await seedEntries(phone, mia, [
    { kind: 'sleep', data: {}, startedAt: ago(phone, HOUR), endedAt: null },
    { kind: 'sleep', data: {}, startedAt: ago(phone, 5 * HOUR), endedAt: ago(phone, 4 * HOUR) },
  ]);
  const timer = `entry/sleep?id=${running}`;
  const note = page.getByRole('textbox', { name: 'Note' });
  // Its own form stays the one that it is, from the first press on.
  await phone.visit(`/${timer}`);
  await note.fill('With her bear');
  await pressReminder(phone, mia, timer);
  // The address gains its `baby` from the press. If the note were read before that, it would be
  // right simply because nothing had happened yet.
  await page.waitForURL((url) => url.searchParams.get('baby') === mia);
  await until(() => note.inputValue(), 'With her bear');

  // A new sleep and the finished nap use the same kind of form as the timer, and so could be taken
  // for it and replaced.
  for (const form of ['/entry/sleep', `/entry/sleep?id=${nap}`]) {
    await phone.visit(form);
    await note.fill('In the pram');
    await pressReminder(phone, mia, timer);
    await takesTouches(page, 'Woke up');
    // Once more is still one form.
    await pressReminder(phone, mia, timer);
    await takesTouches(page, 'Woke up');
    // One Close has to be enough after two presses. A second form of the timer would still be in
    // front, and the note in the pram out of reach.
    await press(page, 'Close');
    await until(() => note.inputValue(), 'In the pram');
  }
  await phone.close();
});

test('a press on a running breast feed takes no half-filled meal or bottle away', async () => {
  const phone = await openPhone();
  const { page } = phone;
  const mia = await firstStart(phone, { name: 'Mia', birthDate: ago(phone, 300 * DAY) });
  // `HOUR / 6` is ten minutes: the left side has been running since the feed began.
  const running = { side: 'left', since: ago(phone, HOUR / 6).toISOString() } as const;
  const data = { method: 'breast', leftSeconds: 0, rightSeconds: 0, lastSide: 'left', running } as const;
  const [feed] = await seedEntries(phone, mia, [
    { kind: 'feed', data, startedAt: ago(phone, HOUR / 6), endedAt: null },
  ]);
  await phone.visit('/entry/feed?section=food');
  const note = page.getByRole('textbox', { name: 'Note' });
  await note.fill('From the market');
  await pressReminder(phone, mia, `entry/feed?id=${feed}`);
  await takesTouches(page, 'Finish feed');
  await press(page, 'Close');
  await until(() => note.inputValue(), 'From the market');

  await phone.visit('/entry/feed');
  await press(page, 'Bottle');
  await note.fill('From the freezer');
  await pressReminder(phone, mia, `entry/feed?id=${feed}`);
  // No Close follows here. The meal above lay under the form of the feed, but the bottle's own
  // Save is still within reach after the press.
  await takesTouches(page, 'Save');
  await until(() => note.inputValue(), 'From the freezer');
  await phone.close();
});

test('Undo of a twin’s deletion leaves the home with the other', async () => {
  const phone = await openPhone({ slowToasts: true });
  const { page } = phone;
  const mia = await firstStart(phone, { name: 'Mia' });
  const leo = await seedBaby(phone, { name: 'Leo' });
  await phone.visit('/');
  await takesTouches(page, 'Switch baby');
  await pressReminder(phone, leo, 'baby');
  await press(page, 'Delete profile', 'Tap again to delete', 'Undo');
  // The button is there only while there are two profiles, so it tells that Leo is back. Not until
  // then does the stored choice say anything about Undo.
  await takesTouches(page, 'Switch baby');
  assert.equal(await storedPreference(phone, 'activeBabyId'), mia);
  await phone.close();
});

test('the last profile deleted over the tabs leads to the welcome, and Undo back to them', async () => {
  const phone = await openPhone({ slowToasts: true });
  const { page } = phone;
  await firstStart(phone, { name: 'Mia' });
  // Each tab is opened once before the profile goes and once after it is back. Baby comes last,
  // because Mia's profile is opened from there.
  const tabs = ['History', 'Food', 'Settings', 'Home', 'Baby'];
  for (const tab of tabs) await page.getByRole('tab', { name: tab }).click();
  await press(page, /^Mia/, 'Delete profile', 'Tap again to delete');
  await page.waitForURL(({ pathname }) => pathname === '/welcome');
  await press(page, 'Undo');
  await page.waitForURL(({ pathname }) => pathname === '/');
  await page.getByRole('heading', { name: 'Mia' }).first().waitFor();
  for (const tab of tabs) await page.getByRole('tab', { name: tab }).click();
  await phone.close();
});

test('a half-filled meal waits under the pregnancy’s check-ups', async () => {
  const phone = await openPhone();
  const { page } = phone;
  const mia = await firstStart(phone, { name: 'Mia', birthDate: ago(phone, 500 * DAY) });
  const bean = await seedBaby(phone, { name: 'Bean', pregnancy: { dueDate: '2027-01-20' } });
  await phone.visit('/food/menu');
  await page.getByRole('textbox', { name: 'Search foods' }).fill('Banana');
  await press(page, 'Banana');
  await pressReminder(phone, bean, 'pregnancy/checkups');
  await page.getByRole('heading', { name: 'Check-ups and tests' }).waitFor();
  // The banana was picked but not confirmed before the reminder came. It must still be picked now,
  // and be logged for Mia, not for the pregnancy that was just on show.
  await press(page, 'Close', 'Confirm and log');
  await sees(page, 'Meal logged');
  const [meal] = await storedEntries(phone, 'feed');
  // The comparison with 'solids' lets TypeScript read `foods`; with another method it gives false,
  // which fails the assertion.
  assert.deepEqual([meal?.babyId, meal?.data.method === 'solids' && meal.data.foods], [mia, ['banana']]);
  await phone.close();
});

test('a form whose profile was just deleted is gone, whatever came over it meanwhile', async () => {
  const phone = await openPhone();
  const { page } = phone;
  const mia = await firstStart(phone, { name: 'Mia' });
  const leo = await seedBaby(phone, { name: 'Leo' });
  await phone.visit('/');
  await takesTouches(page, 'Switch baby');
  await pressReminder(phone, mia, 'baby');
  await press(page, 'Delete profile');
  // The button is looked up beforehand, so that the click and the message can go off in one call
  // inside the page. Sent from here one by one, they would leave the app time to close the form in
  // between.
  const sure = await button(page, 'Tap again to delete').elementHandle();
  // The second tap doesn't go through `press`, so the span of a double press is waited out by
  // hand.
  await page.waitForTimeout(DOUBLE_PRESS);
  await page.evaluate(
    ([sure, route]) => {
      (sure as HTMLElement).click();
      navigator.serviceWorker.dispatchEvent(new MessageEvent('message', { data: { type: 'onOpen', route } }));
    },
    [sure, `/for/${leo}?to=${VACCINES}`] as const,
  );
  await sees(page, 'Mia deleted');
  await until(() => page.getByRole('heading', { name: 'Baby details' }).count(), 0);
  await phone.close();
});

test('Undo of a birth closes its announcement, and leaves the older child’s form alone', async () => {
  const phone = await openPhone({ slowToasts: true });
  const { page } = phone;
  const mia = await firstStart(phone, { name: 'Mia' });
  const bean = await seedBaby(phone, { name: 'Bean', pregnancy: { dueDate: '2026-09-20' } });
  await phone.visit('/');
  await takesTouches(page, 'Switch baby');
  await pressReminder(phone, bean, 'pregnancy/born');
  // In this half the announcement is left before Undo, and Mia's form is what lies open. In the
  // second half below, Undo comes while the announcement is still there.
  await press(page, 'Save the birth', 'Get started');
  await pressReminder(phone, mia, 'baby');
  const name = page.getByRole('textbox', { name: 'Name' });
  await name.fill('Mia Sol');
  await press(page, 'Undo');
  // Waits until the birth is taken back in the database. Save comes after that, so it finds Mia's
  // form only if Undo has left it open.
  await until(
    () => phone.rows(`SELECT pregnancy ->> 'bornAt' AS bornAt FROM babies WHERE id = '${bean}'`),
    [{ bornAt: null }],
  );
  await press(page, 'Save');
  await sees(page, 'Baby details saved');

  await pressReminder(phone, bean, 'pregnancy/born');
  await press(page, 'Save the birth');
  await button(page, 'Get started').waitFor();
  await press(page, 'Undo');
  await page.waitForURL(({ pathname }) => pathname === '/');
  await page.getByRole('heading', { name: 'Bean' }).waitFor();
  await phone.close();
});

/** The tabs, and what is over them without being about a child. */
const ABOUT_NO_CHILD = [
  ...['/', '/account', '/child', '/food', '/history'],
  ...['/welcome', '/auth', '/auth-callback', '/email-code', '/forgot-password', '/reset-password'],
  ...['/family', '/invitar/ABC', '/invite/ABC', '/babies', '/for/nobody'],
  ...['/reminders', '/sounds', '/privacy', '/terms', '/preview', '/+not-found'],
];
/** With `new` a screen is about nobody yet. */
const SCREENS = everyRoute()
  .map(({ address }) => address.replace('?new=1', ''))
  .filter((address) => !ABOUT_NO_CHILD.includes(address));
const isPregnancys = (address: string) => address.startsWith('/pregnancy/');

/**
 * Mia is a child in one walk and a pregnancy in the other. The two filters are opposites, so each
 * address of `SCREENS` is walked exactly once.
 */
const WALKS: Record<string, { mia: SeedBaby; screens: readonly string[] }> = {
  'a child': {
    mia: { pregnancy: pastPregnancy(new Date('2026-08-27')) },
    screens: SCREENS.filter((address) => !isPregnancys(address)),
  },
  'a pregnancy': {
    mia: { pregnancy: { dueDate: '2027-01-20' } },
    screens: SCREENS.filter(isPregnancys),
  },
};

// Both walks run at the same time, which works because each opens a phone of its own.
describe(
  'a screen stays with whom it was opened for, and closes with that profile',
  { concurrency: true },
  () => {
    for (const [whose, { mia, screens }] of Object.entries(WALKS)) {
      test(`every screen of ${whose}`, async () => {
        const phone = await openPhone({ celebrated: true, reducedMotion: 'reduce' });
        const entries = NAMED_ENTRIES.map((entry) => ({ ...entry, startedAt: phone.now() }));
        const id = await firstStart(phone, { name: 'Mia', ...mia, entries });
        // Not born on the same day: a card would celebrate both.
        const leo = await seedBaby(phone, { name: 'Leo', birthDate: ago(phone, 400 * DAY) });
        await seedRows(phone, 'photos', [
          { id: 'photo', entry_id: NAMED_PHOTO.entryId, local_name: NAMED_PHOTO.localName },
        ]);
        // The tabs show him all along.
        await seedPreferences(phone, { activeBabyId: leo });
        await phone.visit('/');
        await takesTouches(phone.page, 'Switch baby');
        // One after the other on the same phone: `openAndLose` ends at the home with both profiles
        // back, which is where the next address has to begin.
        for (const address of screens) await openAndLose(phone, { mia: id, leo }, address);
        await phone.close();
      });
    }
  },
);

/** From the home, and back to it: opens Mia's screen, looks at Leo's vaccines, and loses her profile for a moment. */
async function openAndLose(phone: Phone, { mia, leo }: Record<'mia' | 'leo', string>, address: string) {
  const { page } = phone;
  const pathname = () => new URL(page.url()).pathname;

  // What on the screen names Leo, which has to be nothing while it is Mia's. 'Also for Leo' is the
  // one text that may.
  async function aboutLeo() {
    const texts = await shown(page, /Leo/).allInnerTexts();
    return texts.filter((text) => text !== 'Also for Leo');
  }
  /** With the address, so that a failure names it. */
  const comesTo = (read: () => Promise<unknown>, expected: unknown) =>
    until(async () => ({ [address]: await read() }), { [address]: expected });
  /** The app reads its profiles again when its user comes back to it. */
  async function setDeletedAt(time: string) {
    // `time` is a piece of SQL, not a value: 'updated_at' copies that column of the row, and
    // 'NULL' takes the deletion back.
    await phone.exec(`UPDATE babies SET deleted_at = ${time} WHERE id = '${mia}'`);
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  }

  // Cuts the server's address and all from `baby` on: `/entry/sleep?id=a&baby=b` becomes
  // `/entry/sleep?id=a`, as in the table of routes. This relies on `baby` being the last
  // parameter.
  const inFront = async () =>
    page
      .url()
      .replace(phone.address, '')
      .replace(/[?&]baby=.*/, '');
  await pressReminder(phone, mia, address.slice(1));
  await comesTo(inFront, address);
  await pressReminder(phone, leo, VACCINES);
  // Leo's id in the address shows that his screen has come; a Close pressed sooner could close
  // Mia's.
  await comesTo(async () => page.url().includes(leo), true);
  await press(page, 'Close');
  await comesTo(inFront, address);
  await comesTo(aboutLeo, []);

  await setDeletedAt('updated_at');
  await comesTo(async () => pathname(), '/');
  // With Leo alone there is nobody to switch to, so the button goes when the app has noticed the
  // loss and returns when it has read Mia again. Without these waits the next address could start
  // with her still missing.
  const another = button(page, 'Switch baby');
  await another.waitFor({ state: 'detached' });
  await setDeletedAt('NULL');
  await another.waitFor();
}
