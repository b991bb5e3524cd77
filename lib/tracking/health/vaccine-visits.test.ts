/*
 * Checks which visit a new vaccine entry opens with, and that saving such an entry leaves the
 * calendar right. Several tests set a birth date and a history, ask expectedVisit at a chosen
 * moment, and feed its answer through vaccineEntry into buildSchedule, so that guess and calendar
 * are checked together. Where shots are recent the newest goes first in the history, since
 * lastVaccination searches from the front.
 */
import type { Entry } from '@/data/entry/entry';
import { addDays, DAY, HOUR } from '@/data/time/dates';
import { addMonthsTo } from '@/health/calendar/add-months';
import { buildSchedule } from '@/health/calendar/schedule';
import { VACCINE_SCHEDULE, VACCINES, visitKey } from '@/health/calendar/vaccines';
import { planSystemReminders } from '@/reminders/reminder-times';
import { COUNTRIES, type Country } from '@/settings/countries';
import { vaccineEntry } from '@tests/health-entries';

import { expectedVisit, nearestVisit, visitsAround } from './vaccine-visits';

// The rows lie on both sides of the midpoints. nearestVisit counts 30.44 days to a month, so 91
// days make 2.99 months, closer to 2 than to 4, and 92 days make 3.02, closer to 4. In the same
// way 30 and 31 days fall around the middle between birth and 2 months.
test.each<[Country, number, number]>([
  ['ES', 91, 2],
  ['ES', 92, 4],
  ['ES', 213, 4],
  ['ES', 414, 15],
  ['ES', 5 * 365, 72],
  ['MX', 30, 0],
  ['MX', 31, 2],
])('in %s, a child of %d days is nearest to the visit of %d months', (country, days, months) => {
  const birthDate = new Date(2024, 0, 1);
  expect(nearestVisit(country, birthDate, birthDate.getTime() + days * DAY)?.months).toBe(months);
});

test.each([
  ['the first, three weeks late', 81, [], 2],
  ['the one after it, just as late', 111, [2], 3],
  ['the last that was due, where nothing was logged', 125, [], 4],
  ['the closest of all while none is open', 127, [2, 3, 4], 4],
])('a new entry in Britain is expected to be of %s', (_, days, logged, months) => {
  const birthDate = new Date(2024, 0, 1);
  // Given ten days early, so that on day 127 even the newest shot, of day 111, is 16 days old and
  // past the 14 that tie an entry to it. With nothing due the age decides: 4.17 months, nearest to
  // 4.
  const health = VACCINE_SCHEDULE.GB.filter((visit) => logged.includes(visit.months)).map((visit) =>
    vaccineEntry(addDays(addMonthsTo(birthDate, visit.months), -10), visit.vaccines),
  );
  expect(expectedVisit('GB', { birthDate }, health, addDays(birthDate, days))?.months).toBe(months);
});

test('a flu shot opens with nothing chosen that was due long ago: it was declined, or given before the app was there', () => {
  const birthDate = new Date(2024, 0, 1);
  const health = VACCINE_SCHEDULE.ES.filter(({ months }) => months < 15).map((visit) =>
    vaccineEntry(addMonthsTo(birthDate, visit.months), visit.vaccines),
  );
  // At 21 months the visit of 15 months is half a year overdue, beyond the 92 days of
  // LONG_OVERDUE, so it is named only as the nearest, without vaccines, whether or not the earlier
  // ones were logged.
  for (const logged of [health, []])
    expect(expectedVisit('ES', { birthDate }, logged, addMonthsTo(birthDate, 21))).toMatchObject({
      months: 15,
      vaccines: [],
    });
});

// In Britain the next visit is due after a month: the first jabs of who comes later could be of either.
const ARRIVALS = COUNTRIES.flatMap((country) =>
  [-8, 0, 20, country === 'GB' ? 28 : 50].map((late) => [country, late] as const),
);

test.each(ARRIVALS)(
  'in %s, %d days late, what follows a visit changes no other, and no reminder',
  (country, late) => {
    const birthDate = new Date(2025, 4, 15, 12);
    // Boils the calendar down to what a repeated entry must leave alone: the reminders, and for
    // each item whether it is done and what it misses. The value of `done` isn't compared, only
    // whether it is null.
    const calendar = (health: Entry[], now: Date) => {
      const schedule = buildSchedule(birthDate, health, now.getTime(), country);
      const reminders = planSystemReminders(schedule, [], now.getTime()).map(({ id }) => id);
      return [reminders, schedule.map(({ key, done, missing }) => [key, done !== null, missing])];
    };

    // Once with entries that name their visit, and once without, when only vaccines and dates can
    // tell which one was meant.
    for (const key of [visitKey, () => undefined]) {
      const health: Entry[] = [];
      for (const visit of VACCINE_SCHEDULE[country].filter(({ months }) => months <= 18)) {
        // The birth visit is given on day 1 in each case, since 8 days early would lie before the
        // birth.
        const given = addDays(addMonthsTo(birthDate, visit.months), visit.months === 0 ? 1 : late);
        health.unshift(vaccineEntry(given, visit.vaccines, { visit: key(visit) }));

        for (const after of [8 * HOUR, DAY, 3 * DAY, 7 * DAY]) {
          const now = new Date(given.getTime() + after);
          const opened = expectedVisit(country, { birthDate }, health, now);
          expect(opened).toMatchObject(visit);
          const logged = [
            vaccineEntry(now, opened?.vaccines ?? [], { visit: opened?.key }),
            // By the other parent, whose phone hadn't heard of it.
            vaccineEntry(now, visit.vaccines),
            vaccineEntry(addDays(given, 1), visit.vaccines, { visit: visitKey(visit) }),
          ];
          for (const entry of logged)
            expect(calendar([entry, ...health], now)).toEqual(calendar(health, now));
        }
      }
    }
  },
);

test('a visit counts also when the one before it was ticked off late, as if it had been then', () => {
  const birthDate = new Date(2025, 4, 15, 12);
  const [first, second] = VACCINE_SCHEDULE.GB;
  const ticked = vaccineEntry(addDays(birthDate, 80), first!.vaccines, { visit: visitKey(first!) });
  // Day 80 is 19 days after the first visit was due, and day 95 is 3 days after the second was.
  // The 15 days between them are just past the 14 in which an entry stays with the last shot, so
  // the second visit opens.
  const now = addDays(birthDate, 95);
  const opened = expectedVisit('GB', { birthDate }, [ticked], now);
  const health = [vaccineEntry(now, opened?.vaccines ?? [], { visit: opened?.key }), ticked];
  const done = buildSchedule(birthDate, health, now.getTime(), 'GB').filter(
    ({ status }) => status === 'done',
  );
  expect(done.map(({ key }) => key)).toEqual([first, second].map((visit) => visitKey(visit!)));
});

test('a vaccine that was out of stock, given alone before the next visit, counts for the visit that missed it', () => {
  const birthDate = new Date(2025, 4, 15, 12);
  const visit = vaccineEntry(addMonthsTo(birthDate, 2), ['hexavalent', 'menB']);
  const now = addDays(visit.startedAt, 25);
  // This opens with the visit of 3 months, but without a key: the earlier visit still misses its
  // rotavirus and comes first among those due. An entry that named the later visit would claim the
  // dose for that one.
  const opened = expectedVisit('GB', { birthDate }, [visit], now);
  const alone = vaccineEntry(now, ['rotavirus'], { visit: opened?.key });
  const begun = buildSchedule(birthDate, [alone, visit], now.getTime(), 'GB').flatMap(
    ({ key, vaccines = [], missing = [] }) => (missing.length < vaccines.length ? [[key, missing]] : []),
  );
  expect(begun).toEqual([['vaccines-2', []]]);
});

test.each(COUNTRIES)(
  'in %s, what follows a visit that was ticked off late, with the day that was proposed, ticks no other',
  (country) => {
    const birthDate = new Date(2025, 4, 15, 12);
    for (const visit of VACCINE_SCHEDULE[country].filter(({ months }) => months <= 18)) {
      const due = addMonthsTo(birthDate, visit.months);
      for (const late of [31, 45, 60]) {
        const pressedAt = addDays(due, late);
        const logged = vaccineEntry(due, visit.vaccines, { visit: visitKey(visit) });
        // Given on the due day but created weeks later: by that pair justTicked knows such an
        // entry, and one day on it is still within its 3 days.
        const ticked = { ...logged, createdAt: pressedAt.toISOString() };
        const now = addDays(pressedAt, 1);
        const opened = expectedVisit(country, { birthDate }, [ticked], now);
        expect(opened).toMatchObject(visit);
        const reaction = vaccineEntry(now, opened?.vaccines ?? [], { visit: opened?.key });
        const done = buildSchedule(birthDate, [reaction, ticked], now.getTime(), country).filter(
          ({ missing, vaccines }) => missing?.length !== vaccines?.length,
        );
        expect(done.map(({ key }) => key)).toEqual([visitKey(visit)]);
      }
    }
  },
);

// Each row breaks one condition of justTicked: the shot lies 20 days after the due day, a second
// entry qualifies beside it, or it was created 5 days ago where less than 3 count. That it was
// updated just now makes no difference.
test.each([
  ['another day was answered', 20, [2], 1, 4],
  ['several were ticked off', 0, [2, 4], 1, 11],
  ['it is some days ago', 0, [2], 5, 4],
])('the next visit is expected after one was ticked off late, when %s', (_, after, months, days, next) => {
  const birthDate = new Date(2025, 4, 15, 12);
  const now = addMonthsTo(birthDate, next);
  const createdAt = addDays(now, -days).toISOString();
  const health = months.map((month) => {
    const visit = VACCINE_SCHEDULE.ES.find((each) => each.months === month)!;
    const given = addDays(addMonthsTo(birthDate, month), after);
    return {
      ...vaccineEntry(given, visit.vaccines, { visit: visitKey(visit) }),
      createdAt,
      updatedAt: now.toISOString(),
    };
  });
  expect(expectedVisit('ES', { birthDate }, health.toReversed(), now)?.months).toBe(next);
});

test.each([
  ['flu', 6, 12],
  ['flu', -6, 12],
  ['rsv', 6, 12],
  ['flu', 10, null],
])(
  'soon after a shot against %s, %d days before a visit is due, a new entry is of %s months',
  (shot, days, months) => {
    const birthDate = new Date(2025, 4, 15, 12);
    const now = addDays(addMonthsTo(birthDate, 12), -days);
    const before = VACCINE_SCHEDULE.ES.filter((visit) => visit.months < 12).map((visit) =>
      vaccineEntry(addMonthsTo(birthDate, visit.months), visit.vaccines),
    );
    // Eight days is within the 14 after a shot but past the 3 for a reaction, so a visit at most 7
    // days away, before or after, wins. At 10 days the entry stays with the shot and has no
    // months.
    const health = [vaccineEntry(addDays(now, -8), [shot]), ...before.toReversed()];
    const visit = VACCINE_SCHEDULE.ES.find((each) => each.months === months);
    const expected = visit ? { ...visit, key: visitKey(visit) } : { months, vaccines: [shot] };
    expect(expectedVisit('ES', { birthDate }, health, now)).toMatchObject(expected);
  },
);

test('the day after a flu shot nothing is chosen of a visit that is near: the entry may be about a reaction to the shot', () => {
  const birthDate = new Date(2025, 4, 15, 12);
  const now = addDays(addMonthsTo(birthDate, 2), -5);
  const health = [vaccineEntry(addDays(now, -1), ['flu'])];
  expect(expectedVisit('ES', { birthDate }, health, now)).toEqual({ months: 2, vaccines: [] });
});

test('a reaction that is logged keeps the next entry no longer with the visit', () => {
  const birthDate = new Date(2025, 4, 15, 12);
  const health = [vaccineEntry(addMonthsTo(birthDate, 2), VACCINE_SCHEDULE.GB[0]?.vaccines ?? [])];
  const opened = [12, 24].map((days) => {
    const now = addDays(addMonthsTo(birthDate, 2), days);
    const visit = expectedVisit('GB', { birthDate }, health, now);
    // The second round comes 24 days after the visit but only 12 after this repeat.
    // lastVaccination skips the repeat, because its vaccines are all in an entry less than 14 days
    // older, so the next visit opens.
    health.unshift(vaccineEntry(now, visit?.vaccines ?? []));
    return visit?.months;
  });
  expect(opened).toEqual([2, 3]);
});

test('the steps end with the calendar, and begin with its first visit', () => {
  const steps = (months: number | null) => {
    const { previous, next } = visitsAround('GB', months);
    return [previous?.months, next?.months];
  };
  // None is found at index -1, which makes index 0 the next and leaves nothing before it.
  expect(steps(null)).toEqual([undefined, 2]);
  expect(steps(2)).toEqual([undefined, 3]);
  expect(steps(40)).toEqual([18, undefined]);
});

test('every country offers the vaccines of its calendar', () => {
  for (const [country, offered] of Object.entries(VACCINES)) {
    const planned = VACCINE_SCHEDULE[country as Country].flatMap((visit) => visit.vaccines);
    expect(offered).toEqual(expect.arrayContaining(planned));
  }
});
