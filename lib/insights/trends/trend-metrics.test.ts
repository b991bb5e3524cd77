/*
 * Checks the trend figures against small, hand-made sets of entries, one rule per case. Each row
 * of the table gives entries, a range and the figures expected; the shared body at the end
 * computes the metrics and compares just the fields that are named. Wall clock times matter
 * throughout, so the whole file runs in a fixed time zone.
 */
import type { Entry } from '@/data/entry/entry';
import { DEFAULT_NIGHT_HOURS } from '@/ui/theme/night';
import { at, bottleOf, diaperOf, eachDay, entryOf, sleepOf } from '@tests/made-entries';
import { setTimeZone } from '@tests/time-zone';

import { computeTrendMetrics, type TrendMetrics } from './trend-metrics';

/**
 * Read while the file loads, before the zone is changed, so that it can be put back afterwards.
 */
const zone = process.env.TZ;
// The two cases on clock changes depend on this zone, where the nights to 29 March and 25 October
// are 1 hour shorter and longer.
beforeAll(() => setTimeZone('Europe/Madrid'));
afterAll(() => setTimeZone(zone));

const H = 3600;
/**
 * Minutes after midnight, the unit of `bedtime` and `wakeUp`: 7:30 is 450.
 */
const clock = (hours: number, minutes = 0) => hours * 60 + minutes;
const week = () => eachDay('09-01', 6, (day, next) => [sleepOf(`${day} 19:00`, `${next} 07:00`)]);

interface Case {
  /**
   * A function, because the table is built before `beforeAll` has set the time zone; entries made
   * right there would get other times.
   */
  entries(): Entry[];
  range: [from: string, to: string];
  /** The end of the range, unless given. */
  now?: string;
  expected: Partial<TrendMetrics>;
}

test.each<[string, Case]>([
  [
    'a sleep is divided where the night begins, and is a nap by its start',
    {
      // Night begins at 19:00: 30 minutes fall before it and 90 after. Two hours are too short for
      // a night, hence no bedtime.
      entries: () => [sleepOf('09-01 18:30', '09-01 20:30')],
      range: ['09-01 00:00', '09-02 00:00'],
      expected: {
        daySleepSeconds: 1800,
        nightSleepSeconds: 5400,
        naps: 1,
        avgNapSeconds: 2 * H,
        bedtime: null,
      },
    },
  ],
  [
    'totals take what lies inside, lengths the sleeps that end inside',
    {
      // Inside lie 7 hours of the first sleep and 4 of the second. Only the first ends in the
      // range, so the longest is its full 12 hours. The 13 hours between them are too long to
      // count as time awake.
      entries: () => [sleepOf('08-31 19:00', '09-01 07:00'), sleepOf('09-01 20:00', '09-02 06:00')],
      range: ['09-01 00:00', '09-02 00:00'],
      expected: {
        sleepSeconds: 11 * H,
        longestSleepSeconds: 12 * H,
        naps: 0,
        avgWakeSeconds: 0,
        wakeUp: clock(7),
      },
    },
  ],
  [
    'sleeps on both sides of midnight are one night, and a short one is no part of it',
    {
      // Given out of order on purpose of the rule that sleeps are sorted first. The second part
      // adds its 2 wakings and 1 for the break. The 19 minutes from 6:30 miss the least length of
      // 20, so the night still ends at 6:00, yet the gap before them counts as awake.
      entries: () => [
        sleepOf('09-02 01:30', '09-02 06:00', { wakings: ['a', 'b'] }),
        sleepOf('09-02 06:30', '09-02 06:49'),
        sleepOf('09-01 20:00', '09-02 01:00'),
      ],
      range: ['09-01 12:00', '09-02 12:00'],
      expected: { bedtime: clock(20), wakeUp: clock(6), nightWakings: 3, avgWakeSeconds: 1800 },
    },
  ],
  [
    'bedtimes around midnight have their mean there',
    {
      // As plain minutes 1410 and 30 would average to 720, which is noon.
      entries: () => [sleepOf('09-01 23:30', '09-02 07:00'), sleepOf('09-03 00:30', '09-03 08:00')],
      range: ['09-01 12:00', '09-03 12:00'],
      expected: { bedtime: 0, wakeUp: clock(7, 30), sleepSeconds: 7.5 * H },
    },
  ],
  [
    'a night counts when it is over, not while the baby still sleeps',
    {
      // By 23:30 the running sleep has lasted 4 hours 23 minutes, long enough for a night. It is
      // left out because a running sleep is never over; otherwise its start and its waking would
      // shift the means.
      entries: () => [...week(), sleepOf('09-07 19:07', null, { wakings: ['a'] })],
      range: ['08-31 23:30', '09-07 23:30'],
      expected: { wakeUp: clock(7), bedtime: clock(19), nightWakings: 0 },
    },
  ],
  [
    'nor while it goes on after a moment awake',
    {
      // This sleep has ended, but its night lasts until 7:00, after the end of the range. Counted,
      // its 1:20 would pull the wake-up time forward.
      entries: () => [...week(), sleepOf('09-07 19:00', '09-08 01:20')],
      range: ['09-01 01:30', '09-08 01:30'],
      expected: { wakeUp: clock(7) },
    },
  ],
  [
    'a running nap leaves the night before it finished',
    {
      // 12 hours and 1 hour of the running nap make 13, divided by the 2 days of the full range
      // even though `now` lies in the middle. The nap has no length yet, so the nap average stays
      // 0.
      entries: () => [sleepOf('09-01 19:00', '09-02 07:00'), sleepOf('09-02 09:00', null)],
      range: ['09-01 10:00', '09-03 10:00'],
      now: '09-02 10:00',
      expected: { wakeUp: clock(7), sleepSeconds: 6.5 * H, avgNapSeconds: 0, avgWakeSeconds: 2 * H },
    },
  ],
  [
    'the night in which the clocks go forward is an hour shorter',
    {
      // 13 hours on the clock last 12: 11 until 7:00 and 1 by day.
      entries: () => [sleepOf('03-28 19:00', '03-29 08:00')],
      range: ['03-28 12:00', '03-29 12:00'],
      expected: { nightSleepSeconds: 11 * H, daySleepSeconds: H, bedtime: clock(19), wakeUp: clock(8) },
    },
  ],
  [
    'the one in which they go back an hour longer',
    {
      entries: () => [sleepOf('10-24 19:00', '10-25 08:00')],
      range: ['10-24 12:00', '10-25 12:00'],
      expected: { nightSleepSeconds: 13 * H, daySleepSeconds: H, bedtime: clock(19), wakeUp: clock(8) },
    },
  ],
  [
    'feeds and diapers are per day, a day and a half being two, with the running side',
    {
      // The bottle of 999 lies exactly on the end and is left out, which leaves 3 feeds over 2
      // days. Bottles give 100 + 20 = 120 ml, so 60. The breast gets 60 + 40 + 100 seconds and 600
      // of the running side since 11:50, so 800 and 400 a day.
      entries: () => [
        bottleOf('09-01 00:00', 100),
        bottleOf('09-02 12:00', 999),
        entryOf(
          {
            kind: 'feed',
            data: { method: 'combined', leftSeconds: 60, rightSeconds: 40, breastMilkMl: 20, formulaMl: 0 },
          },
          '09-01 10:00',
        ),
        entryOf(
          {
            kind: 'feed',
            data: {
              method: 'breast',
              leftSeconds: 100,
              rightSeconds: 0,
              running: { side: 'right', since: at('09-02 11:50').toISOString() },
            },
          },
          '09-02 11:45',
          null,
        ),
        diaperOf('09-01 08:00', true),
        diaperOf('09-01 09:00'),
      ],
      range: ['09-01 00:00', '09-02 12:00'],
      expected: {
        feeds: 1.5,
        bottleMl: 60,
        breastSeconds: 400,
        diapers: 1,
        wet: 1,
        dirty: 0.5,
        hasData: true,
      },
    },
  ],
])('%s', (_, { entries, range: [from, to], now = to, expected }) => {
  // `now` is passed explicitly, so that the result doesn't depend on when the tests run.
  const metrics = computeTrendMetrics(entries(), at(from), at(to), DEFAULT_NIGHT_HOURS, at(now).getTime());
  expect(metrics).toMatchObject(expected);
});
