/*
 * Opens the app's addresses on a narrow phone and looks for bare text keys and for content wider
 * than the screen. The addresses are dealt out to four phones that run side by side, each with its
 * own seeded profile. A second check visits some addresses on a phone without any baby and expects
 * the welcome.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { describe, test } from 'node:test';

import type { Page } from 'playwright-core';

import { everyRoute, NAMED_ENTRIES, NAMED_PHOTO, pastPregnancy } from './support/every-route.ts';
import { firstStart } from './support/first-start.ts';
import { openPhone } from './support/open-phone.ts';
import { ago, DAY, seedRows } from './support/seed.ts';
import { until } from './support/until.ts';

const TEXTS = join(import.meta.dirname, '../../lib/i18n/en');
/**
 * The top-level keys of the English tables. With a section `tabs`, the pattern below would find
 * `tabs.settings` left untranslated on a screen.
 */
const SECTIONS = readdirSync(TEXTS)
  .filter((file) => file.endsWith('.json'))
  .flatMap((file) => Object.keys(JSON.parse(readFileSync(join(TEXTS, file), 'utf8'))));
/** A text that the tables lack is shown as its key. */
const BARE_KEY = new RegExp(`(?<![\\w-])(${SECTIONS.join('|')})(\\.\\w+)+`, 'g');
/** Empty for whoever isn't a tester. */
const FOR_TESTERS = '/preview';
const VISITS = everyRoute().filter(({ address }) => address !== FOR_TESTERS);
const PHONES = 4;

async function faults(page: Page): Promise<string[]> {
  const text = await page.locator('body').innerText();
  // Measures the body and whatever scrolls vertically inside the root. One pixel is allowed for
  // rounding: 361 in a width of 360 passes, 362 is reported.
  const wide = await page.evaluate(() =>
    [document.body, ...document.querySelectorAll('#root *')]
      .filter((element) => element === document.body || getComputedStyle(element).overflowY === 'auto')
      .filter((element) => element.scrollWidth > element.clientWidth + 1)
      .map((element) => `wider than the screen: ${element.textContent?.slice(0, 40)}`),
  );
  // `match` gives null when no key is found, hence the empty list.
  return [...(text.match(BARE_KEY) ?? []), ...wide];
}

describe('every address opens a whole screen', { concurrency: PHONES }, () => {
  for (let turn = 0; turn < PHONES; turn++) {
    test(`${turn + 1} of ${PHONES}`, async () => {
      const phone = await openPhone({ viewport: { width: 360, height: 780 } });
      await firstStart(phone, {
        pregnancy: pastPregnancy(ago(phone, 20 * DAY)),
        entries: NAMED_ENTRIES.map((entry) => ({ ...entry, startedAt: phone.now() })),
      });
      // The row that the photo's address refers to; its entry is among those seeded above.
      await seedRows(phone, 'photos', [
        { id: 'photo', entry_id: NAMED_PHOTO.entryId, local_name: NAMED_PHOTO.localName },
      ]);
      // Deals the visits out by remainder: the second phone takes 1, 5, 9 and so on, so each
      // address is opened by exactly one phone.
      for (const { address, endsAt } of VISITS.filter((_, index) => index % PHONES === turn)) {
        await phone.visit(address);
        // A screen may have many of both, and waiting on more than one match would throw, so the
        // first is taken.
        await phone.page.getByRole('heading').or(phone.page.getByRole('button')).first().waitFor();
        // An address may lead elsewhere, so the path is compared with where the visit should end,
        // without the query.
        await phone.page.waitForURL(({ pathname }) => pathname === endsAt);
        // Texts and fonts that are late on a busy machine take their places when they come.
        await until(async () => ({ [address]: await faults(phone.page) }), { [address]: [] });
      }
      await phone.close();
    });
  }
});

/** Without `/entry`, whose flow is the welcome's. A reminder or a bookmark may outlive the last profile. */
const ABOUT_A_BABY = [
  ...['/album', '/baby', '/brushing', '/celebrate', '/checkups', '/food/plan', '/growth'],
  ...['/import', '/medical', '/milestones', '/report'],
];

test('whatever is about a baby leads to the welcome while there is none', async () => {
  // There is no `firstStart` here, and that is what leaves the phone without a profile.
  const phone = await openPhone();
  for (const address of ABOUT_A_BABY) {
    await phone.visit(address);
    await phone.page.waitForURL(`${phone.address}/welcome`);
  }
  await phone.close();
});
