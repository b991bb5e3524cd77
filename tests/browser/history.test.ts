/*
 * Seeds diaries with known times and checks the sums, filters and forecasts that the app makes of
 * them. One test follows two days closely, through the day view, a note and the week. The other
 * gives fifteen regular days and reads the trends in five layouts. Seeded times carry a fixed
 * offset, so the expected figures can be worked out by hand from the entries.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { centreAtRest } from './support/at-rest.ts';
import { firstStart } from './support/first-start.ts';
import { openPhone } from './support/open-phone.ts';
import { type SeedEntry, seedPreferences } from './support/seed.ts';
import { button, sees, shown } from './support/thumb.ts';

/** In September 2026 in Madrid, where the phone's clock begins on Wednesday the 16th at eleven. */
const at = (day: number, time: string) => `2026-09-${String(day).padStart(2, '0')}T${time}+02:00`;
/**
 * An end of null makes a sleep that is still running.
 */
const sleep = (startedAt: string, endedAt: string | null): SeedEntry => ({
  kind: 'sleep',
  data: {},
  startedAt,
  endedAt,
});
const bottle = (startedAt: string): SeedEntry => ({
  kind: 'feed',
  data: { method: 'bottle', breastMilkMl: 0, formulaMl: 120 },
  startedAt,
});
const diaper = (startedAt: string, dirty = false): SeedEntry => ({
  kind: 'diaper',
  data: { wet: true, dirty },
  startedAt,
});

const choose = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).click();

/** Waits for something that shows these texts, one after the other, and nothing else. */
function shows(page: Page, ...texts: string[]): Promise<void> {
  // A space in a text also matches a no-break space. The texts go into the pattern unescaped,
  // which is what lets a caller write \d for a digit that moves with the clock. “Bottle” and “300
  // mL” become Bottle\s*300\smL, anchored at both ends.
  const pattern = texts.map((text) => text.replaceAll(' ', '\\s')).join('\\s*');
  return page
    .locator('div:visible', { hasText: new RegExp(`^${pattern}\\s*$`) })
    .first()
    .waitFor();
}

test('days are summed up across midnight, filtered and noted, and the week leads back to them', async () => {
  const phone = await openPhone({ slowToasts: true });
  const { page } = phone;
  await firstStart(phone, {
    birthDate: '2023-09-01T12:00+02:00',
    entries: [
      sleep(at(15, '13:00'), at(15, '14:30')),
      sleep(at(15, '20:00'), at(16, '06:00')),
      sleep(at(16, '09:00'), null),
      ...[at(15, '12:00'), at(15, '19:00'), at(16, '07:00')].map(bottle),
      diaper(at(15, '23:59'), true),
      diaper(at(16, '00:00')),
    ],
  });
  // Today has six hours of the night after midnight and two of the nap begun at 09:00, so 8 h. The
  // one stretch awake runs from 06:00 to 09:00. The diaper of 00:00 belongs to today, that of
  // 23:59 to yesterday.
  await choose(page, 'History');
  // The running sleep goes on counting.
  await shows(
    page,
    '8 h \\d min',
    'Sleep',
    '3 h 0 min',
    'Average awake time',
    '1 feed',
    'Bottle 120 mL',
    '1 diaper',
    'Wet 1 · Dirty 0',
  );
  // The page has other rows of tabs, so the strip of days is found by the tab it alone holds.
  const strip = page.getByRole('tablist').filter({ has: page.getByRole('tab', { name: 'Today' }) });
  await page.waitForFunction(
    (today) => {
      // Today has to lie wholly within the width of the screen, without anyone scrolling the
      // strip.
      const { left, right } = today!.getBoundingClientRect();
      return left > 0 && right <= innerWidth;
    },
    await strip.getByRole('tab', { name: 'Today' }).elementHandle(),
  );
  // From 1 September 2023 to 16 September 2026, both included, are 1,112 days.
  assert.ok((await strip.getByRole('tab').count()) < 100, 'Of 1,112 days only those near today are drawn');

  // Yesterday gets 1 h 30 min of nap and the four hours before midnight, 5 h 30 min in all. The
  // time awake from 14:30 to 20:00 happens to be just as long, and two bottles of 120 make 240 mL.
  await choose(page, 'Yesterday, 15 Tue');
  await shows(
    page,
    '5 h 30 min',
    'Sleep',
    '5 h 30 min',
    'Average awake time',
    '2 feeds',
    'Bottle 240 mL',
    '1 diaper',
    'Wet 1 · Dirty 1',
  );
  const awake = shown(page, /^Awake\s·\s5\sh\s30\smin$/);
  await awake.waitFor();
  await button(page, /12:00\sPM/).waitFor();
  await button(page, 'Photos').click();
  await sees(page, 'Nothing here');
  await button(page, 'Sleep').click();
  // The stretch awake comes back with the sleeps, and waiting for it shows that the filter has
  // taken effect before the bottle of noon is counted as gone.
  await awake.waitFor();
  assert.equal(await button(page, /12:00\sPM/).count(), 0);

  const note = button(page, /First tooth/);
  await button(page, 'Add a day note').click();
  await page.getByRole('textbox', { name: 'Day note' }).fill('First tooth');
  await button(page, 'Save').click();
  await note.click();
  await button(page, 'Delete').click();
  await sees(page, 'Note deleted');
  await button(page, 'Add a day note').waitFor();
  await button(page, 'Undo').click();
  await note.waitFor();

  // The preference is stored before the visit, so the page opens with that chart. Tuesday counts
  // two sleeps, the nap and the night that began then, and a tap on it must lead to the day with
  // its note.
  for (const chart of ['classic', 'new']) {
    await seedPreferences(phone, { 'history.chart': chart });
    await phone.visit('/history');
    await button(page, 'Add a day note').waitFor();
    await choose(page, 'Week');
    await button(page, /Tuesday.*: 2 sleeps, 2 feeds, 1 diaper$/).click();
    await button(page, 'Tuesday, September 15').waitFor();
    await note.waitFor();
  }
  await phone.close();
});

/** Twelve hours of night and two naps every day; in the last week the second nap is half an hour longer. */
function twoWeeks(): SeedEntry[] {
  // Days 1 to 8 have 14 h of sleep and 240 mL; days 9 to 15 have 14 h 30 min and 360 mL.
  return Array.from({ length: 15 }, (_, index) => index + 1).flatMap((day) => [
    sleep(at(day, '09:00'), at(day, '10:00')),
    sleep(at(day, '13:00'), at(day, day >= 9 ? '14:30' : '14:00')),
    sleep(at(day, '19:00'), at(day + 1, '07:00')),
    ...(day >= 9 ? ['12:00', '15:00', '18:00'] : ['12:00', '18:00']).map((time) => bottle(at(day, time))),
    diaper(at(day, '12:30')),
  ]);
}

/**
 * Sends raw touch events, moving in four steps as a finger would: with by at -100 they land 25,
 * 50, 75 and 100 pixels to the left. Starting before the slider is at rest would miss it. A touch
 * end carries no points.
 */
async function swipe(page: Page, by: number): Promise<void> {
  const { x, y } = await centreAtRest(page.getByRole('slider'));
  const touch = await page.context().newCDPSession(page);
  const point = (share: number) => [{ x: x + by * share, y }];
  await touch.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: point(0) });
  for (const share of [0.25, 0.5, 0.75, 1]) {
    await touch.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: point(share) });
  }
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

test('two weeks of diary tell the next sleep, and the same trends in every layout', async () => {
  const phone = await openPhone({ now: at(16, '08:00') });
  const { page } = phone;
  await firstStart(phone, { entries: twoWeeks() });
  // The night ends at 07:00 and the first nap always starts at 09:00, so the forecast lies a
  // quarter of an hour to either side of nine.
  const line = button(page, /^May get sleepy between 8:45\sAM and 9:15\sAM$/);
  await line.click();
  await sees(page, 'Based on 27 naps from the last 14 days.');
  await button(page, 'Close').click();

  // The figures are those of days 9 to 15 against the seven before: half an hour more sleep and
  // 120 mL more milk. Layouts differ only in the way to the feeds, hence the conditions below.
  // “new” comes last and stays on for the swipes.
  for (const layout of ['classic', 'list', 'story', 'wide', 'new']) {
    await seedPreferences(phone, { 'trends.view': layout });
    await phone.visit('/history');
    await choose(page, 'Trends');
    await shows(page, 'Total sleep', '14 h 30 min', '↑ 30 min');
    await shows(page, 'Night sleep', '12 h 0 min', '→');
    await shows(page, 'Wakes up in the morning', '07:00', '→');
    if (layout !== 'classic') await page.getByRole('img', { name: 'Total sleep, day by day' }).waitFor();
    if (layout === 'story') await choose(page, 'Feeds');
    if (layout === 'wide' || layout === 'new') await button(page, /Feeds per day/).click();
    await shows(page, 'Bottle', '360 mL', '↑ 120 mL');
  }

  await swipe(page, -100);
  await sees(page, 'Daily average over the last 14 days.');
  // Seven days of 240 mL and seven of 360 average 300.
  await shows(page, 'Bottle', '300 mL');
  await swipe(page, 100);
  await sees(page, 'Daily average over the last 7 days.');
  await page.getByRole('slider').press('ArrowLeft');
  await page.getByRole('img', { name: 'Feeds, hour by hour' }).waitFor();
  await page.getByRole('slider').press('ArrowLeft');
  await sees(page, 'Daily average since the first entry.');

  // Half an hour later the forecast still stands. It goes only once a sleep is running.
  await phone.setNow(at(16, '08:30'));
  await choose(page, 'Home');
  await line.waitFor();
  await button(page, 'Start sleep').click();
  await button(page, 'Save').click();
  await button(page, 'Woke up').waitFor();
  await line.waitFor({ state: 'detached' });
  await phone.close();
});
