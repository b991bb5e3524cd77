/*
 * Checks that gaps in a diary don't bend its averages. It builds weeks of identical days, cuts
 * periods out, and asks trends, report and week chart for their figures at every hour of one day.
 * Since each logged day is the same, any figure shown must match `TRUTH`, whatever is cut. A last
 * test covers a day with no entry between logged ones.
 */
import { countDays } from '@/data/entry/covered-days';
import type { ActivityKind, Entry, EntryContent } from '@/data/entry/entry';
import { importEntries } from '@/data/records/entries';
import { listForAverages } from '@/data/records/list-for-averages';
import { addDays, DAY, HOUR, MINUTE } from '@/data/time/dates';
import { setLanguage, t } from '@/i18n/i18n';
import { DEFAULT_NIGHT_HOURS } from '@/ui/theme/night';
import { at, diaperOf, FRAME } from '@tests/made-entries';
import { openDiary } from '@tests/open-diary';
import { setTimeZone } from '@tests/time-zone';

import { buildReport } from './report/build-report';
import { readReportEntries } from './report/report-entries';
import { readTrendDiary, TREND_RANGES, trendsOf } from './trends/trends';
import { dailyMeans, weekChart } from './week/week-chart-days';

/**
 * Remembered so that the zone can be put back after the tests.
 */
const zone = process.env.TZ;
beforeAll(() => setTimeZone('Europe/Madrid'));
afterAll(() => setTimeZone(zone));
beforeAll(() => setLanguage('en'));

/** Every three hours the same: two hours of sleep, a bottle of 75 mL and a diaper. */
const TRUTH: Record<string, number> = {
  sleepSeconds: 16 * 3600,
  naps: 4,
  avgNapSeconds: 2 * 3600,
  avgWakeSeconds: 3600,
  longestSleepSeconds: 2 * 3600,
  bedtime: 18 * 60 + 10,
  wakeUp: 8 * 60 + 10,
  nightWakings: 4,
  feeds: 8,
  bottleMl: 600,
  diapers: 8,
  wet: 8,
};

/**
 * Counts back from midnight of 16 September in steps of 24 hours, which works because no clock
 * change falls in the summer before it. Fractions and negative numbers are fine: -1/4 is 06:00 on
 * the 16th itself.
 */
const daysAgo = (days: number) => new Date(at('09-16 00:00').getTime() - days * DAY);

/**
 * 66 days of eight blocks, from 65 days ago to the end of 16 September, so early in that day the
 * diary also holds entries later than `now`. Sleeps start at 00:10, 03:10 and so on. From the one
 * at 18:10 to the one ending at 08:10 there are five, hence four wakings.
 */
function alike(): Entry<ActivityKind>[] {
  const entryAt = (content: EntryContent, time: number, minutes = 0) => ({
    ...FRAME,
    ...content,
    id: `${content.kind} ${time}`,
    startedAt: new Date(time),
    endedAt: new Date(time + minutes * MINUTE),
  });
  return Array.from({ length: 66 * 8 }, (_, index) => {
    const time = daysAgo(65).getTime() + index * 3 * HOUR;
    return [
      entryAt({ kind: 'diaper', data: { wet: true, dirty: false } }, time + 5 * MINUTE),
      entryAt({ kind: 'sleep', data: {} }, time + 10 * MINUTE, 120),
      entryAt({ kind: 'feed', data: { method: 'bottle', breastMilkMl: 0, formulaMl: 75 } }, time + 2 * HOUR),
    ];
  }).flat();
}

/**
 * True for an entry that is to be left out.
 */
type Cut = (entry: Entry) => boolean;
/**
 * Takes out what starts from `from` days ago up to, but not including, `to` days ago: `without(3,
 * 2)` removes just 13 September. With no kind given, an entry's kind is compared with itself, so
 * all kinds go.
 */
const without =
  (from: number, to: number, kind?: ActivityKind): Cut =>
  (entry) =>
    entry.startedAt >= daysAgo(from) && entry.startedAt < daysAgo(to) && entry.kind === (kind ?? entry.kind);

// The three numbers are the covered days expected in the seven-day range at 23:30. Cuts leave
// small islands on purpose: between 30 and 29.9 days ago lie 2.4 hours, enough for one diaper, one
// sleep and the bottle at 02:00. `without(70, 9 / 8)` with `without(1, -1 / 4)` keeps 21:00 to
// midnight on the 14th, and then all from 06:00 on the 16th.
test.each<[string, Cut[], covered: [sleep: number, feed: number, diaper: number]]>([
  ['nothing', [], [7, 7, 7]],
  ['three weeks of holidays', [without(23, 2)], [2, 2, 2]],
  ['all but a first bottle and the last days', [without(70, 30), without(29.9, 3)], [3, 3, 3]],
  ['all but a first bottle and those of a day later', [without(70, 9 / 8), without(1, -1 / 4)], [0, 0, 0]],
  ['all since an import', [without(40, 0)], [0, 0, 0]],
  ['four days', [without(6, 2)], [2, 2, 2]],
  ['two single days', [without(3, 2), without(5, 4)], [2, 2, 2]],
  ['sleep until three days ago', [without(70, 3, 'sleep')], [3, 7, 7]],
  ['diapers since three days ago', [without(3, -1, 'diaper')], [7, 7, 2]],
  ['a single night and its morning', [without(3.25, 2.6)], [5, 5, 5]],
  ['four days of the week before', [without(12, 8)], [7, 7, 7]],
])('a diary in which every day is alike, without %s, has no other averages at any hour', async (...row) => {
  const [, cuts, covered] = row;
  const { db, babyId, ...diary } = await openDiary();
  // Born before the first entry, which lies 65 days back.
  const baby = { ...diary.baby, birthDate: daysAgo(100) };
  const kept = alike().filter((entry) => !cuts.some((cut) => cut(entry)));
  await importEntries(
    db,
    babyId,
    kept.map((entry) => ({ ...entry, endedAt: entry.endedAt ?? entry.startedAt })),
  );
  const wrong: string[] = [];
  const check = (where: string, figures: Record<string, number | boolean | null | undefined>) => {
    for (const [name, truth] of Object.entries(TRUTH)) {
      // A figure that is missing or null takes the true value and passes: having no average is
      // allowed, a wrong one isn't.
      const value = Number(figures[name] ?? truth);
      // Within five percent: 8 feeds may come out as 7.6 to 8.4, but not as 7. Written with a
      // negation so that NaN counts as wrong too.
      if (!(Math.abs(value / truth - 1) <= 0.05)) wrong.push(`${where}: ${name} ${value}`);
    }
  };

  for (let hour = 0; hour < 24; hour += 1) {
    // Half past each hour, from 00:30 to 23:30, to catch figures that depend on how much of today
    // has passed.
    const now = daysAgo(0).getTime() + hour * HOUR + 30 * MINUTE;
    for (const days of TREND_RANGES) {
      const trends = trendsOf(
        await readTrendDiary(db, babyId, days, now),
        baby.birthDate,
        DEFAULT_NIGHT_HOURS,
      );
      check(`${days} days at ${hour}`, trends.current);
      check(`the ${days} days before at ${hour}`, trends.previous);
      if (days === 7 && hour === 23) expect(Object.values(trends.covered).map(countDays)).toEqual(covered);
    }

    const period = { from: daysAgo(14), to: new Date(now) };
    const doc = buildReport({
      ...period,
      baby,
      entries: await readReportEntries(db, babyId, period, now),
      foods: [],
      night: DEFAULT_NIGHT_HOURS,
      t,
      f: { formatVolume: String, formatWeight: String, formatLength: String },
      locale: 'en',
      now,
    });
    // The report's values are text, of which `parseInt` takes the leading number. If a label
    // occurs in several sections, the last one counts.
    const rows = new Map(
      doc.sections.flatMap((section) => section.rows).map((r) => [r.label, parseInt(r.value)]),
    );
    check(`report at ${hour}`, {
      naps: rows.get('Naps'),
      feeds: rows.get('Feeds'),
      bottleMl: rows.get('Bottle'),
      diapers: rows.get('Diapers'),
      wet: rows.get('Wet'),
    });

    // The running week, 10 to 16 September, and the full one before it.
    for (const start of [daysAgo(6), daysAgo(13)]) {
      const entries = await listForAverages(db, babyId, start, addDays(start, 7));
      const means = dailyMeans(weekChart(entries, start, now));
      // The chart gives hours where `TRUTH` has seconds: 16 hours become 57,600.
      check(`week at ${hour}`, { ...means, sleepSeconds: means?.hours && means.hours * 3600 });
    }
  }
  // Gathered up to here, so that one failure names every hour and figure that is off.
  expect(wrong).toEqual([]);
});

// Nothing is logged on the 13th. In the chart that starts there, the only day with an entry is the
// 14th, still running at noon. For the trends, the 24 hours before 08:00 on the 15th are empty, as
// the last entry is from 07:00 the day before.
test('a day without an entry has no average, though it lies between two that were logged', () => {
  const entries = ['09-11 10:00', '09-12 20:00', '09-14 07:00'].map((time) => diaperOf(time));
  const [atNoon, nextDay] = [at('09-14 12:00').getTime(), at('09-15 08:00').getTime()];
  const trends = trendsOf({ entries, days: 1, now: nextDay }, undefined, DEFAULT_NIGHT_HOURS);
  expect(trends.current).toMatchObject({ hasData: false, diapers: null });
  expect(dailyMeans(weekChart(entries, at('09-13 00:00'), atNoon))).toBeNull();
});
