/*
 * Each situation seeds a pregnancy with its logs, opens one screen of it and checks which texts
 * stand in sight and which are absent. The table holds the cases that differ only in data, and the
 * subtests after it hold those that need presses or a moving clock. One phone serves them in turn,
 * so `expecting` has to run before each visit: it adds a baby of its own and makes it the active
 * one.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import type { PregnancyRecord } from '@/data/records/baby';

import { inSight } from './support/in-sight.ts';
import { openPhone, type Phone } from './support/open-phone.ts';
import { ago, DAY, MINUTE, seedBaby, seedEntries, type SeedEntry, seedPreferences } from './support/seed.ts';
import { button, press, shown } from './support/thumb.ts';

/**
 * The height matters as much as the width: a warning pushed below 640 pixels counts as out of
 * sight here.
 */
const SMALL = { viewport: { width: 360, height: 640 } };

/**
 * The apostrophes in these texts are the curly ones, so a straight one would match nothing. An
 * anchored pattern fixes how a text begins and leaves the rest of it open.
 */
const GO_NOW = 'Go to the hospital now';
const GO_IF = 'Go straight away if…';
const AT_ONCE = /^Contractions, fluid or bleeding/;
const TIME_TO_CALL = 'A good time to call';
const DONT_NOTE = /don’t just note it down: call/;
const LOW_MOOD = /^Your mood has been low/;
const OWN_PACE = /^Every body has its own pace/;

type Log = Extract<SeedEntry, { kind: 'pregnancy' }>['data'];
/** How long ago, and for how long. */
type Logged = [data: Log, ago: number, length?: number | null];

/**
 * A length of 0.75 is 45 seconds. Null passes through the `&&` unchanged and stands for a
 * contraction that is still running, so `contraction(7, null)` began seven minutes ago and has no
 * end.
 */
const contraction = (minutesAgo: number, minutes: number | null = 0.75): Logged => [
  { type: 'contraction' },
  minutesAgo * MINUTE,
  minutes && minutes * MINUTE,
];
/**
 * The starts lie 4, 5, 4, 7 and 4 minutes apart, 4.8 on average. The arrow is needed:
 * `map(contraction)` would hand over the index as the length.
 */
const REGULAR = [27, 23, 18, 14, 7, 3].map((minutes) => contraction(minutes));
/**
 * Without a length, `expecting` takes 0, so the entry starts and ends at the same moment.
 */
const weight = (kg: number, daysAgo: number): Logged => [{ type: 'weight', kg }, daysAgo * DAY];
const mood = (value: number, daysAgo: number): Logged => [
  { type: 'symptoms', symptoms: [], mood: value },
  daysAgo * DAY,
];
/**
 * The weights in the table are read against these 62 kg: 55 is seven less, 65 is three more.
 */
const BODY = { prePregnancyKg: 62, heightCm: 165 };

interface Situation {
  screen: 'contractions' | 'symptoms' | 'weight';
  /**
   * Weeks completed at the phone's present time, from which the due date is worked out.
   */
  weeks: number;
  record?: Partial<PregnancyRecord>;
  /**
   * The order is free: the table lists contractions oldest first, but moods and weights newest
   * first.
   */
  logs?: Logged[];
  /** In sight without scrolling, from above. */
  sees: (string | RegExp)[];
  /** Nowhere on the screen. */
  never?: (string | RegExp)[];
}

/**
 * Each key is the subtest's name. Several cases share the same logs and differ in one fact:
 * `REGULAR` at 39 weeks expects the calm advice to call, but at 32 weeks, after a cesarean or with
 * twins it expects the urgent one and forbids the calm one. In the forgotten contraction, five
 * minutes from 16 minutes ago end 11 minutes ago, 30 seconds before the next began, and that
 * length must not raise the hospital warning.
 */
const SITUATIONS: Record<string, Situation> = {
  'regular at term': { screen: 'contractions', weeks: 39, logs: REGULAR, sees: [TIME_TO_CALL] },
  'regular, while another runs': {
    screen: 'contractions',
    weeks: 39,
    logs: [...[36, 31, 26, 22, 15, 10.5].map((minutes) => contraction(minutes)), contraction(1, null)],
    sees: [TIME_TO_CALL],
  },
  'regular at 32 weeks': {
    screen: 'contractions',
    weeks: 32,
    logs: REGULAR,
    sees: [AT_ONCE],
    never: [TIME_TO_CALL],
  },
  'the first at 32 weeks': { screen: 'contractions', weeks: 32, sees: [AT_ONCE] },
  'regular after a cesarean': {
    screen: 'contractions',
    weeks: 39,
    record: { risks: ['previousCesarean'] },
    logs: REGULAR,
    sees: [AT_ONCE],
    never: [TIME_TO_CALL],
  },
  'regular with a low-lying placenta': {
    screen: 'contractions',
    weeks: 39,
    record: { risks: ['placentaPrevia'] },
    logs: REGULAR,
    sees: [AT_ONCE],
    never: [TIME_TO_CALL],
  },
  'regular with twins': {
    screen: 'contractions',
    weeks: 37,
    record: { babies: 2 },
    logs: REGULAR,
    sees: [AT_ONCE],
    never: [TIME_TO_CALL],
  },
  'three minutes long, a while ago': {
    screen: 'contractions',
    weeks: 39,
    logs: [contraction(25, 3)],
    sees: [GO_NOW],
  },
  'forgotten until the next began': {
    screen: 'contractions',
    weeks: 39,
    logs: [contraction(16, 5), contraction(10.5)],
    sees: ['in the last hour'],
    never: [GO_NOW],
  },
  'seven minutes, and no end': {
    screen: 'contractions',
    weeks: 39,
    logs: [contraction(7, null)],
    sees: [GO_NOW],
  },
  'over an hour, and no end': {
    screen: 'contractions',
    weeks: 39,
    logs: [contraction(70, null)],
    sees: [GO_NOW],
  },
  'born early, half an hour after the last': {
    screen: 'contractions',
    weeks: 35,
    record: { bornAt: '2026-09-16T08:30:00.000Z' },
    logs: [contraction(40, 3)],
    sees: ['in the last hour'],
    never: [GO_NOW, AT_ONCE],
  },
  'both at 32 weeks': {
    screen: 'contractions',
    weeks: 32,
    logs: [contraction(7, null)],
    sees: [GO_NOW],
    never: [AT_ONCE],
  },
  'a symptom to note': { screen: 'symptoms', weeks: 34, sees: [DONT_NOTE] },
  'a low mood': {
    screen: 'symptoms',
    weeks: 34,
    logs: [mood(2, 1), mood(1, 2), mood(2, 3)],
    sees: [DONT_NOTE, LOW_MOOD],
  },
  'a low mood of last week': {
    screen: 'symptoms',
    weeks: 34,
    logs: [mood(2, 8), mood(1, 9), mood(2, 10)],
    sees: [DONT_NOTE],
    never: [LOW_MOOD],
  },
  'seven kilos less at ten weeks': {
    screen: 'weight',
    weeks: 10,
    record: BODY,
    logs: [weight(55, 0)],
    sees: [/^You’ve lost a lot of weight/],
    never: [OWN_PACE],
  },
  'five kilos more in four days': {
    screen: 'weight',
    weeks: 30,
    record: BODY,
    logs: [weight(75, 0), weight(70, 4)],
    sees: [/^You’ve gained a lot in a few days/],
    never: [OWN_PACE],
  },
  'a little less than usual': {
    screen: 'weight',
    weeks: 30,
    record: BODY,
    logs: [weight(65, 0)],
    sees: [OWN_PACE],
  },
};

test('on a small phone, whom to call stands in sight and nothing calmer beside it', async (context) => {
  const phone = await openPhone(SMALL);
  // What is left over in `pregnancy` is the weeks, the record and the logs, just what `expecting`
  // takes.
  for (const [name, { screen, sees, never = [], ...pregnancy }] of Object.entries(SITUATIONS)) {
    await context.test(name, async () => {
      await expecting(phone, pregnancy);
      await phone.visit(`/pregnancy/${screen}`);
      // This wait comes before the counts below. `count()` doesn't wait, so on a screen that isn't
      // drawn yet every forbidden text would pass as absent.
      await inSight(phone.page, sees);
      for (const text of never) assert.equal(await shown(phone.page, text).count(), 0);
      // `includes` compares patterns by identity, so a situation must use the constant itself. An
      // equal pattern written anew would skip this check silently.
      if (sees.includes(AT_ONCE)) assert.ok(await isDialWhole(phone.page));
    });
  }

  // The screen is already open and scrolled down when the contraction becomes too long, so the
  // warning has to come into view by itself.
  await context.test('a contraction that grows too long, from the foot of the screen', async () => {
    await expecting(phone, { weeks: 39, logs: [...REGULAR, contraction(1, null)] });
    await phone.visit('/pregnancy/contractions');
    await shown(phone.page, GO_IF).scrollIntoViewIfNeeded();
    // A negative distance lies ahead: the contraction that began one minute ago is now three
    // minutes long.
    await phone.setNow(ago(phone, -2 * MINUTE));
    await inSight(phone.page, [GO_NOW]);
  });

  await context.test('a headache and swelling, once they are saved', async () => {
    await expecting(phone, { weeks: 34 });
    await phone.visit('/pregnancy/symptoms');
    const { page } = phone;
    for (const [group, symptom] of [
      ['Aches', 'Headache'],
      ['Body', 'Swelling'],
    ] as const) {
      await page.getByRole('button', { name: new RegExp(`^${group}`) }).click();
      const choice = page.getByRole('checkbox', { name: symptom });
      await choice.click();
      await press(page, 'Done');
      // The choices must be gone before the next group is pressed, or the press could land on what
      // is still closing.
      await choice.waitFor({ state: 'detached' });
    }
    await press(page, 'Save');
    // The saved entry has to be listed first, so that the advice is checked after saving and not
    // while the form is open.
    await shown(page, 'Headache · Swelling').waitFor();
    await inSight(page, [DONT_NOTE]);
  });

  await context.test('fewer movements', async () => {
    await expecting(phone, { weeks: 34 });
    await phone.visit('/pregnancy/movements');
    await press(phone.page, 'I feel fewer movements');
    await inSight(phone.page, [/^Call your maternity unit now/]);
  });
  await phone.close();
});

async function expecting(
  phone: Phone,
  { weeks, record, logs = [] }: Pick<Situation, 'weeks' | 'record' | 'logs'>,
): Promise<void> {
  // At 39 weeks this is 273 − 280 = −7 days ago, so the due date is a week ahead. At 32 weeks it
  // is 56 days ahead. The date is cut from the UTC time.
  const dueDate = ago(phone, (7 * weeks - 280) * DAY)
    .toISOString()
    .slice(0, 10);
  // The record is spread last, so a field given there wins over the due date worked out above.
  const id = await seedBaby(phone, { name: 'Bean', pregnancy: { dueDate, ...record } });
  // The default of 0 replaces only an undefined length, and null is kept to mean no end.
  // `contraction(25, 3)` starts 25 minutes ago and ends 22 minutes ago.
  const entries = logs.map(([data, since, length = 0]): SeedEntry => ({
    kind: 'pregnancy',
    data,
    startedAt: ago(phone, since),
    endedAt: length === null ? null : ago(phone, since - length),
  }));
  await seedEntries(phone, id, entries);
  // The babies of earlier situations may still be stored, so the screens have to be pointed at
  // this one.
  await seedPreferences(phone, { activeBabyId: id });
}

/** Nothing lies over its foot. */
function isDialWhole(page: Page): Promise<boolean> {
  // The point lies in the middle of the dial, 4 pixels above its lower edge. `elementFromPoint`
  // gives the topmost element there, which must be the dial or something inside it. Off the screen
  // it gives null, and `contains(null)` is false.
  return button(page, 'Starts').evaluate((dial) => {
    const { left, width, bottom } = dial.getBoundingClientRect();
    return dial.contains(document.elementFromPoint(left + width / 2, bottom - 4));
  });
}
