/*
 * Covers what happens between opening the app and having a usable screen: the welcome, a later
 * start, late texts, layout that moves, tabs prepared ahead, addresses closed to a pregnancy and
 * damaged preferences. Most tests seed a profile with `firstStart`, while the first one walks
 * through the welcome by hand. Scripts that watch or alter the page are added before the load they
 * are meant for, since they take effect only on the next one.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Route } from 'playwright-core';

import { firstStart } from './support/first-start.ts';
import { openPhone } from './support/open-phone.ts';
import { ago, DAY, HOUR } from './support/seed.ts';
import { begin, goOn } from './support/walk-welcome.ts';

declare global {
  interface Window {
    /** The texts of what was moved on the screen. */
    moved?: string[];
  }
}

/**
 * Describes the part of the browser's layout shift entry that is read here, for the cast in the
 * observer.
 */
interface LayoutShift extends PerformanceEntry {
  sources: { node: Node | null }[];
}

test('a first start asks for the baby, and the next one opens its diary', async () => {
  const phone = await openPhone();
  // Also by a link to a form.
  await phone.visit('/entry/sleep');
  await begin(phone, 'My baby is here');
  await goOn(phone, 'What’s their name?');
  // A name of spaces alone must count as empty and keep Continue disabled.
  await phone.page.getByRole('textbox', { name: 'Name' }).fill('  ');
  await phone.page.getByRole('button', { name: 'Continue', disabled: true }).waitFor();
  await phone.page.getByRole('textbox', { name: 'Name' }).fill('Vera');
  await goOn(phone, 'When were they born?');
  // The day's pattern asks for a space before the 3 and a comma after it, so the 13th and the 23rd
  // don't match. One month back from the phone's September gives 3 August, the date looked up
  // below.
  for (const name of [/^Date of birth, /, 'Previous month', / 3, /, 'Done']) {
    await phone.page.getByRole('button', { name }).click();
  }
  await goOn(phone, 'Boy or girl?', 'How do they feed now?', 'Who looks after the baby?', 'All set for Vera');
  await phone.page.getByRole('button', { name: 'Go to the diary' }).click();
  await phone.page.getByRole('button', { name: 'Start sleep' }).waitFor();
  assert.deepEqual(await phone.rows('SELECT name, date(birth_date) AS born FROM babies'), [
    { name: 'Vera', born: '2026-08-03' },
  ]);

  for (const [name, path] of Object.entries({ History: '/history', Baby: '/child', Home: '/' })) {
    const tab = phone.page.getByRole('tab', { name, exact: true });
    await tab.click();
    await phone.page.waitForURL(phone.address + path);
    assert.equal(await tab.getAttribute('aria-selected'), 'true');
  }

  await phone.reopen();
  await phone.page.getByRole('tab', { name: 'Home', selected: true }).waitFor();
  assert.equal(new URL(phone.page.url()).pathname, '/');
  // Looks among the resources loaded by the current page for the welcome's own script.
  const fetchedWelcome = () =>
    phone.page.evaluate(() =>
      performance.getEntriesByType('resource').some(({ name }) => name.includes('/welcome-')),
    );
  // A start with a profile must not load the welcome. The same check has to give true after the
  // visit to it below, which shows that it can find the script at all.
  assert.equal(await fetchedWelcome(), false);

  // A bookmark of the first page.
  await phone.visit('/welcome');
  await phone.page.getByRole('heading', { name: 'Vera' }).click();
  await phone.page.waitForURL(`${phone.address}/`);
  assert.equal(await fetchedWelcome(), true);
  await phone.close();
});

test('texts that keep the app waiting don’t keep it closed, and are shown when they come', async () => {
  // Requests that a service worker answers can bypass the page's routes, so it is blocked for the
  // hold below to work.
  const phone = await openPhone({ serviceWorkers: 'block' });
  await firstStart(phone);
  const held: Route[] = [];
  // A request that is only stored stays unanswered until it is continued, so the texts hang
  // without failing.
  await phone.page.route('**/table-*.js', (request) => void held.push(request));

  // Waits only until the navigation has begun to be received, because the held texts could delay
  // the later load events.
  await phone.page.goto(phone.address, { waitUntil: 'commit' });
  // While the texts are missing, their keys stand in as names, and the tabs must react to presses
  // already.
  await phone.page.getByRole('tab', { name: 'tabs.settings' }).click();
  await phone.page.getByRole('heading', { name: 'tabs.settings' }).waitFor();

  for (const request of held) await request.continue();
  // Not "tabs.home": the screens start afresh with the texts, and a press that is under way then is lost.
  await phone.page.getByRole('tab', { name: 'Home', exact: true }).click();
  await phone.page.getByRole('button', { name: 'Start sleep' }).waitFor();
  await phone.close();
});

test('nothing on the home moves under the thumb while a slow phone starts', async () => {
  const phone = await openPhone();
  // Fourteen sleeps of ten hours, one a day: the first runs from 14 to 4 hours ago, the next one
  // 24 hours earlier.
  const entries = Array.from({ length: 14 }, (_, days) => ({
    kind: 'sleep' as const,
    startedAt: ago(phone, days * DAY + 14 * HOUR),
    endedAt: ago(phone, days * DAY + 4 * HOUR),
    data: {},
  }));
  await firstStart(phone, { entries });
  const chrome = await phone.page.context().newCDPSession(phone.page);
  // Makes the processor six times slower, so that parts which arrive one after another have time
  // to push each other.
  await chrome.send('Emulation.setCPUThrottlingRate', { rate: 6 });
  // Runs before the page's own scripts on the reload below, so shifts are recorded from the start.
  await phone.page.addInitScript(() => {
    window.moved = [];
    new PerformanceObserver((list) => {
      const sources = list.getEntries().flatMap((entry) => (entry as LayoutShift).sources);
      // A moved node that is gone or has no text adds an empty string, so even that shift makes
      // the list differ from an empty one.
      window.moved?.push(...sources.map(({ node }) => node?.textContent ?? ''));
    }).observe({ type: 'layout-shift' });
  });

  await phone.page.reload();
  await phone.page.getByRole('button', { name: /^Night sleep: between/ }).waitFor();
  // The tabs are drawn ahead by then.
  await phone.page.waitForTimeout(4000);
  assert.deepEqual(await phone.page.evaluate(() => window.moved), []);
  await phone.close();
});

test('the tabs under a form that a link has opened are drawn ahead once it is closed', async () => {
  const phone = await openPhone();
  await firstStart(phone);
  await phone.visit('/entry/sleep');
  await phone.page.getByRole('button', { name: 'Close' }).waitFor();
  // Time for the tabs to be prepared while the form still lies over them; the text is looked for
  // only after closing.
  await phone.page.waitForTimeout(4000);
  await phone.page.getByRole('button', { name: 'Close' }).click();
  // Attached, not visible: the food tab is never opened here, so its text can only be there
  // because it was drawn ahead.
  await phone.page.getByText('Food guide').waitFor({ state: 'attached' });
  await phone.close();
});

test('a pregnancy has no food tab, and no screens that need a born baby', async () => {
  const phone = await openPhone();
  await firstStart(phone, { pregnancy: { dueDate: '2027-01-20' } });

  // These addresses are visited directly, so hiding their links wouldn't be enough to pass.
  for (const path of ['/food', '/food/allergens', '/growth', '/activities']) {
    await phone.visit(path);
    await phone.page.waitForURL(`${phone.address}/`);
    await phone.page.getByRole('tab', { name: 'Home', selected: true }).waitFor();
  }
  const tabs = await phone.page.getByRole('tab').allInnerTexts();
  assert.deepEqual(tabs, ['Home', 'History', 'Pregnancy', 'Settings']);
  await phone.page.getByRole('tab', { name: 'Settings' }).click();
  // This row shows that the settings are drawn; without the wait, the count of zero could be taken
  // too early.
  await phone.page.getByRole('button', { name: 'Discover the app' }).waitFor();
  assert.equal(await phone.page.getByRole('button', { name: 'Activities' }).count(), 0);

  // The counterpart of the paths above: these two must stay open, even `/entry/growth`, although
  // `/growth` leads home.
  for (const path of ['/pregnancy/week', '/entry/growth']) {
    await phone.visit(path);
    await phone.page.getByRole('button', { name: 'Close' }).waitFor();
    assert.equal(phone.page.url(), phone.address + path);
  }
  await phone.close();
});

test('no stored value keeps the app from opening', async () => {
  const phone = await openPhone();
  await firstStart(phone);
  await phone.page.addInitScript(() => {
    // The original is kept and called directly, or the replacement would call itself without end.
    const { getItem } = Storage.prototype;
    Storage.prototype.getItem = function (name) {
      const odd = getItem.call(sessionStorage, 'odd');
      // Only names that begin with `pref:` get the odd value; others are read from the storage
      // that was asked.
      return odd !== null && name.startsWith('pref:') ? odd : getItem.call(this, name);
    };
  });
  // Most are valid JSON of an unexpected shape, and the last one can't be parsed at all.
  for (const odd of ['null', '0', 'true', '"x"', '[]', '{}', '[null]', '{"x":null}', '{']) {
    // Session storage outlives the load that follows in the same tab, so the replaced `getItem`
    // finds the value as the app starts.
    await phone.page.evaluate((text) => sessionStorage.setItem('odd', text), odd);
    await phone.visit('/');
    await phone.page.getByRole('button', { name: 'Start sleep' }).waitFor();
  }
  await phone.close();
});
