/*
 * Follows made-up diaries from their entries through periods, coverage and averages to the words
 * and bars on the screen. Most tests hand entries straight to trendsOf or bucketsOf with a fixed
 * current time, so that periods can be worked out by hand; the tests of wording and insights skip
 * that step and start from made metrics. Zone and language are fixed for the whole run, because
 * times are local and the expected texts are English.
 */
import { countDays } from '@/data/entry/covered-days';
import type { Entry } from '@/data/entry/entry';
import { createEntry } from '@/data/records/entries';
import { DAY, MINUTE } from '@/data/time/dates';
import { setLanguage, t } from '@/i18n/i18n';
import { DEFAULT_NIGHT_HOURS } from '@/ui/theme/night';
import { at, bottleOf, diaperOf, eachDay, plain, sleepOf } from '@tests/made-entries';
import { openDiary } from '@tests/open-diary';
import { setTimeZone } from '@tests/time-zone';

import { barSeries } from './bar-series';
import { sleepHabits } from './sleep-habits';
import { sleepInsights } from './sleep-insights';
import { computeTrendMetrics, type TrendMetrics } from './trend-metrics';
import { type Metric, SECTION_ROWS } from './trend-rows';
import {
  cardTitle,
  comparisonLine,
  emptyLine,
  headlineFigure,
  hintLine,
  rowFigure,
  sectionTitle,
  storyComparison,
} from './trend-texts';
import { bucketsOf, readTrendDiary, TREND_RANGES, trendsOf } from './trends';

/**
 * Kept for afterAll to put back. The zone used meanwhile has the October change of clocks that the
 * test of the bars needs.
 */
const zone = process.env.TZ;
beforeAll(() => setTimeZone('Europe/Madrid'));
afterAll(() => setTimeZone(zone));
beforeAll(() => setLanguage('en'));

const WORDING = { t, language: 'en', formatVolume: (ml: number) => `${ml} mL` };
const diary = (entries: Entry[], days: number, now: string) => ({ entries, days, now: at(now).getTime() });
/**
 * Starts from the figures of no entries, then marks them as having data, without which nothing
 * would be compared. The given values are spread last and win, even over hasData.
 */
const metrics = (values: Partial<TrendMetrics>): TrendMetrics => ({
  ...computeTrendMetrics([], new Date(0), new Date(0), DEFAULT_NIGHT_HOURS),
  hasData: true,
  sleepSeconds: 40_000,
  ...values,
});

// Seen from 09-16 08:00. Birth counts from the start of its day, so 09-13 00:00 gives 3 whole
// days. A first entry counts from its own time, so 09-13 15:00 gives 2. In the third row that
// entry is later than the start of the day of birth, which makes it the one that limits the
// averages.
test.each([
  ['the birth', '09-13 12:00', '09-12', 'birth', 3],
  ['the first entry', '01-01 12:00', '09-13', 'firstEntry', 2],
  ['the first entry, when that is the day of the birth', '09-13 12:00', '09-13', 'firstEntry', 2],
  ['the period', '01-01 12:00', '09-07', null, 7],
])('averages begin with %s, and compare with no period that the diary covers in part', (...row) => {
  const [, birth, first, since, days] = row;
  // From noon to noon, so that the division gives whole days: from 09-13 it is 3, with diapers on
  // the 13th, 14th and 15th.
  const count = Number(at('09-16 12:00')) - Number(at(`${first} 12:00`));
  const entries = eachDay(first, count / DAY, (day) => [diaperOf(`${day} 15:00`)]);
  const trends = trendsOf(diary(entries, 7, '09-16 08:00'), at(birth), DEFAULT_NIGHT_HOURS);
  // A kind that was never logged is null, not 0. The period before has fewer covered days than the
  // current one in each row, so it is left without data.
  expect(trends).toMatchObject({
    since,
    current: { diapers: 1, sleepSeconds: null },
    previous: { hasData: false },
  });
  expect(countDays(trends.covered.diaper)).toBe(days);
});

// One row for each branch of emptyLine, with a period that begins on 09-09 at 08:00. The March
// entry lies before it, so nothing counts as logged. The entry of 09-16 07:00 is one hour old,
// which makes this a first day again. Those of 09-11 and 09-14 lie within the period but form no
// covered day.
test.each([
  ['that was left weeks ago is told what to log', ['03-01 09:00'], /^Log sleep/],
  [
    'that is taken up again has to wait for a whole day, as at first',
    ['03-01 09:00', '09-16 07:00'],
    /24 hours after/,
  ],
  ['of lone days is told that they have to come in a row', ['09-11 09:00', '09-14 09:00'], /in a row/],
])('a diary %s', async (_, times, line) => {
  const { db, baby, babyId } = await openDiary();
  for (const time of times) await createEntry(db, { ...diaperOf(time), babyId });
  // Goes through the database, where the other tests build the diary by hand, so this also covers
  // which entries are read for a period.
  const read = await readTrendDiary(db, babyId, 7, at('09-16 08:00').getTime());
  const trends = trendsOf(read, baby.birthDate, DEFAULT_NIGHT_HOURS);
  expect(trends.current).toMatchObject({ hasData: false, diapers: null });
  expect(emptyLine(trends, t)).toMatch(line);
});

// Sleep covers all 7 days in each row, so the hint stays the same. Diapers since 09-13 15:00 cover
// 2 days, which differs from 7 and has to be told. Since 09-15 15:00 they cover none, and a title
// without days is used.
test.each([
  ['logged all week', '09-01', 'Daily average over the last 7 days.', 'Diapers per day'],
  ['begun lately', '09-13', 'Daily average over the last 7 days.', 'Diapers (daily average, 2 days)'],
  ['begun yesterday', '09-15', 'Daily average over the last 7 days.', 'Diapers per day'],
])('with diapers %s the screen tells over how many days their average is', (_, first, hint, title) => {
  const entries = eachDay('09-01', 15, (day, next) => [
    sleepOf(`${day} 20:00`, `${next} 06:00`),
    ...(day >= first ? [diaperOf(`${day} 15:00`)] : []),
  ]);
  const trends = trendsOf(diary(entries, 7, '09-16 08:00'), undefined, DEFAULT_NIGHT_HOURS);
  expect([hintLine(trends, t), cardTitle(trends, 'diaper', t)]).toEqual([hint, title]);
});

test('after a pause within the week each kind tells of its days, and no kind is compared with fewer', () => {
  const days = eachDay('08-25', 22, (day) => [bottleOf(`${day} 09:00`, 90), bottleOf(`${day} 21:00`, 90)]);
  // Leaves out the days from `from` up to, but not including, `to`: two days in both calls.
  const read = (from: string, to: string) =>
    trendsOf(
      diary(
        days.filter(({ startedAt }) => startedAt < at(`${from} 00:00`) || startedAt >= at(`${to} 00:00`)),
        7,
        '09-15 22:00',
      ),
      undefined,
      DEFAULT_NIGHT_HOURS,
    );
  // The current period runs from 09-08 22:00, so the pause splits it. With two stretches no kind
  // has an unbroken run up to now: the hint names no days and the title has to. The week before
  // covers at least as many days as these 3, so the comparison stands.
  const now = read('09-11', '09-13');
  expect([hintLine(now, t), sectionTitle(now, 'feed', t), comparisonLine(now, t)]).toEqual([
    'Daily average.',
    'Feeding (daily average, 3 days)',
    'Arrows: change vs. the previous 7 days.',
  ]);
  // Here the pause falls into the period before, which then covers fewer days than the full
  // current week and is dropped as a whole.
  const before = read('09-03', '09-05');
  expect(before).toMatchObject({ current: { feeds: 2 }, previous: { hasData: false } });
  expect(comparisonLine(before, t)).toBeNull();
});

// Nights last 9 hours, except that of 09-04 with 11, which lies in the period before. Full weeks
// give 2 hours less. Without the three nights from 09-09 to 09-11 the earlier week covers more
// days, so its longest sleep becomes null and the change with it.
test('the longest sleep of a few days is not held against that of a whole week', () => {
  const nights = eachDay('08-25', 22, (day, next) => [
    sleepOf(`${day} 20:00`, `${next} ${day === '09-04' ? '07:00' : '05:00'}`),
  ]);
  const paused = nights.filter(
    ({ startedAt }) => startedAt < at('09-09 12:00') || startedAt > at('09-12 12:00'),
  );
  const figureOf = (entries: Entry[]) => {
    const trends = trendsOf(diary(entries, 7, '09-15 12:00'), undefined, DEFAULT_NIGHT_HOURS);
    return rowFigure(trends, 'longestSleepSeconds', WORDING).change?.text;
  };
  expect([figureOf(nights), figureOf(paused)].map((text) => text && plain(text))).toEqual([
    '↓ 2 h 0 min',
    undefined,
  ]);
});

test('the story compares nothing that isn’t logged', () => {
  const storyOf = (make: Parameters<typeof eachDay>[2]) => {
    const trends = trendsOf(
      diary(eachDay('08-25', 22, make), 7, '09-15 22:00'),
      undefined,
      DEFAULT_NIGHT_HOURS,
    );
    return storyComparison(trends, WORDING);
  };
  const diapers = (day: string) => [diaperOf(`${day} 09:00`), diaperOf(`${day} 21:00`)];
  expect(storyOf(diapers)).toBeNull();
  // With all three kinds logged alike every day the differences are 0, which is written as the
  // same; a null for one kind would have dropped the whole sentence.
  expect(
    storyOf((day) => [
      ...diapers(day),
      bottleOf(`${day} 12:00`, 90),
      sleepOf(`${day} 01:00`, `${day} 07:00`),
    ]),
  ).toMatch(/slept the same, the same feeds and the same changes/);
});

test('a diary in which every day is alike has the same figures at every minute of its first three weeks', () => {
  const days = eachDay('08-31', 23, (day, next) => [
    sleepOf(`${day} 09:00`, `${day} 10:30`),
    sleepOf(`${day} 14:00`, `${day} 16:00`),
    sleepOf(`${day} 19:40`, `${next} 02:00`, { wakings: [at(`${day} 22:00`).toISOString()] }),
    sleepOf(`${next} 02:20`, `${next} 07:10`),
    ...['01:05', '07:30', '11:45', '17:00'].map((time) => bottleOf(`${day} ${time}`, 120)),
    diaperOf(`${day} 07:40`),
    diaperOf(`${day} 21:15`, true),
  ]);
  // Nothing tells how long the baby was awake before the first sleep, so that no period may begin with it.
  const begins = at('09-01 09:00').getTime();
  const seen = new Map<string, Set<string>>();
  // Steps of 8 minutes divide a day evenly, so each day is looked at at the same 180 times.
  for (let now = begins + MINUTE; now < begins + 21 * DAY; now += 8 * MINUTE) {
    // Shows the diary as it stood at that moment: at 10:00 the nap from 09:00 to 10:30 has no end
    // yet. Number(null) is 0, so an entry without an end passes unchanged.
    const entries = days
      .filter(({ startedAt }) => startedAt.getTime() >= begins && startedAt.getTime() <= now)
      .map((entry) => (Number(entry.endedAt) > now ? { ...entry, endedAt: null } : entry));
    const { current, previous } = trendsOf({ entries, days: 7, now }, at('09-01 08:00'), DEFAULT_NIGHT_HOURS);
    // Current averages need one whole day. Those before need 14, because from the 7th day on the
    // current period covers 7 days and the earlier one has to match that.
    expect([current.hasData, previous.hasData]).toEqual([now >= begins + DAY, now >= begins + 14 * DAY]);
    for (const figures of [current, previous].filter(({ hasData }) => hasData)) {
      // The first diaper comes half a day after the first sleep, and its average as much later.
      for (const [name, value] of Object.entries(figures)) {
        // Values are gathered in a set, rounded to six decimals against floating-point noise. A
        // figure that ever differs adds a second value, and the joined text then no longer
        // matches.
        if (value !== null) seen.set(name, (seen.get(name) ?? new Set()).add(Number(value).toFixed(6)));
      }
    }
  }
  // Naps of 1.5 and 2 hours average 6300 seconds. The night gives 6 h 20 min and 4 h 50 min, which
  // is 11 h 10 min. The two wakings are the one noted at 22:00 and the gap from 02:00 to 02:20.
  expect(Object.fromEntries([...seen].map(([name, values]) => [name, [...values].join()]))).toMatchObject({
    sleepSeconds: `${(3.5 + 11 + 10 / 60) * 3600}.000000`,
    naps: '2.000000',
    avgNapSeconds: '6300.000000',
    feeds: '4.000000',
    bottleMl: '480.000000',
    diapers: '2.000000',
    bedtime: `${19 * 60 + 40}.000000`,
    wakeUp: `${7 * 60 + 10}.000000`,
    nightWakings: '2.000000',
  });
});

test('bars are calendar days across a change of the clocks, and hours for one day', () => {
  const nights = eachDay('10-19', 8, (day, next) => [sleepOf(`${day} 22:00`, `${next} 06:00`)]);
  const hours = (days: number) =>
    bucketsOf(diary(nights, days, '10-27 05:30'), DEFAULT_NIGHT_HOURS).map(
      (bucket) => bucket.metrics.sleepSeconds / 3600,
    );
  // A full day holds 6 hours of one night and 2 of the next. On 10-25 the repeated hour makes it
  // 9, and the last bar stops at the current time, 05:30.
  expect(hours(7)).toEqual([8, 8, 8, 8, 9, 8, 5.5]);
  // The 24 hours begin at 06:00 the day before: 16 awake until 22:00, 7 asleep until 05:00, then
  // the half hour that has passed.
  expect(hours(1)).toEqual([...Array(16).fill(0), ...Array(7).fill(1), 0.5]);
});

// The average of 8 sets the scale, so the bars of 2 and 4 fill a quarter and a half.
test('a chart makes room for an average above all its bars', () => {
  const buckets = [2, 4].map((feeds) => ({ from: new Date(0), metrics: metrics({ feeds }) }));
  expect(barSeries(buckets, 'feeds', 8)).toEqual({ shares: [0.25, 0.5], scale: 8 });
});

test.each<[string, () => Entry[], typeof DEFAULT_NIGHT_HOURS]>([
  ['an empty diary', () => [], DEFAULT_NIGHT_HOURS],
  ['one diaper', () => [diaperOf('09-16 07:59')], DEFAULT_NIGHT_HOURS],
  ['one sleep that has just begun', () => [sleepOf('09-16 08:00', null)], DEFAULT_NIGHT_HOURS],
  ['a night without hours', () => [sleepOf('09-15 20:00', '09-16 07:00')], { start: 7, end: 7 }],
])('%s gives finite figures and bars', (_, entries, nightHours) => {
  for (const days of TREND_RANGES) {
    const read = diary(entries(), days, '09-16 08:00');
    const { current, previous } = trendsOf(read, undefined, nightHours);
    const buckets = bucketsOf(read, nightHours);
    // A missing figure is null and passes as 0. What must not turn up is NaN or Infinity, as a
    // division by zero would give.
    const numbers = Object.values(SECTION_ROWS)
      .flat()
      .flatMap((metric) => [
        current[metric] ?? 0,
        previous[metric] ?? 0,
        ...barSeries(buckets, metric).shares,
      ]);
    expect(numbers.filter((number) => !Number.isFinite(number))).toEqual([]);
  }
});

// Covers the edges of the thresholds and of rounding. A shift of 7 minutes is under 10 and counts
// as the same; 5 mL is not under 5 and shows. An average of 0.3 is written as 1, since it did
// happen, and so is its difference.
test.each<[Metric, number | null, number | null, string, string | null]>([
  ['bedtime', 5, 1435, '00:05', '↑ 10 min'],
  ['bedtime', 5, 1438, '00:05', '→'],
  ['wakeUp', null, 420, '—', null],
  ['bottleMl', 104, 100, '104 mL', '→'],
  ['bottleMl', 95, 100, '95 mL', '↓ 5 mL'],
  ['breastSeconds', 0, 600, '—', '↓ 10 min'],
  ['dirty', 0.3, 0, '1', '↑ 1'],
  ['feeds', 2.5, 2.45, '3', '→'],
])('a row writes %s of %s after %s', (metric, value, before, text, change) => {
  const figure = rowFigure(
    { current: metrics({ [metric]: value }), previous: metrics({ [metric]: before }) },
    metric,
    WORDING,
  );
  expect([figure.value, figure.change && plain(figure.change.text)]).toEqual([text, change]);
});

// The difference is taken before rounding: 7.44 less 7.18 is 0.26, shown as 0.3, though the
// rounded 7.4 and 7.2 are 0.2 apart.
test('a card keeps a decimal, and compares with nothing when the period before is empty', () => {
  const current = metrics({ feeds: 7.44 });
  const figure = (previous: TrendMetrics) => headlineFigure({ current, previous }, 'feeds', WORDING);
  expect(figure(metrics({ feeds: 7.18 }))).toMatchObject({ value: '7.4', change: { text: '↑ 0.3' } });
  expect(figure(metrics({ hasData: false })).change).toBeNull();
});

// Sleep starts from 40,000 seconds on both sides, so 41,800 is 30 minutes more. Bedtimes are
// compared across midnight: from 1430 to 10 is 20 minutes later. 'steady' is an insight of its
// own, while undefined means that there are no insights at all.
test.each<[Partial<TrendMetrics>, Partial<TrendMetrics>, string | undefined]>([
  [{ sleepSeconds: 41_800, longestSleepSeconds: 1800 }, {}, 'moreSleep 30, longerStretch 30'],
  [{ bedtime: 10 }, { bedtime: 1430 }, 'laterBed 20'],
  [{ nightWakings: 1.75 }, { nightWakings: 1 }, 'moreWakings 0.8'],
  [{ nightWakings: 1 }, { nightWakings: 1.75 }, 'fewerWakings 0.7'],
  [
    { sleepSeconds: 38_800, bedtime: 1170, avgNapSeconds: 600, nightWakings: 1 },
    { bedtime: 1200, avgNapSeconds: 2400 },
    'shorterNaps 30, moreWakings 1, earlierBed 30',
  ],
  [{ avgNapSeconds: 3600, bedtime: 1200 }, { longestSleepSeconds: 9000 }, 'steady 0'],
  [{}, { sleepSeconds: 0 }, undefined],
])('from %j against %j the insights are %s', (current, previous, expected) => {
  const insights = sleepInsights(metrics(current), metrics(previous));
  expect(insights?.map(({ key, n }) => `${key} ${n}`).join(', ')).toBe(expected);
});

// The start of the period counts and its end does not: 'alone' at 10:00 on 09-01 is in, 'bottle'
// at 10:00 on 09-04 is out.
test('habits are counted within the period, the most frequent first', () => {
  const ways = ['alone', 'arms', 'arms', 'bottle'] as const;
  const sleeps = ways.map((fellAsleep, day) => sleepOf(`09-0${day + 1} 10:00`, null, { fellAsleep }));
  expect(sleepHabits(sleeps, at('09-01 10:00'), at('09-04 10:00'))).toEqual({
    fellAsleep: [
      { value: 'arms', count: 2 },
      { value: 'alone', count: 1 },
    ],
    place: [],
    wokeUp: [],
  });
  // A sleep within the period that notes no habit gives null, not three empty lists.
  expect(sleepHabits([sleepOf('09-02 10:00', null)], at('09-01 10:00'), at('09-04 10:00'))).toBeNull();
});
