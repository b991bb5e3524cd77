/*
 * Checks which measurements become points, with which age, and where those points land on a chart.
 * The first test goes through a real diary, from `createEntry` over `listSinceBirth` to
 * `growthPoints`; the second feeds hand-made points straight to `chartLayout`.
 */
import type { GrowthData } from '@/data/entry/entry';
import { createEntry } from '@/data/records/entries';
import { addDays } from '@/data/time/dates';
import { openDiary } from '@tests/open-diary';

import { listSinceBirth } from '../since-birth';
import { chartLayout } from './chart-layout';
import { type GrowthPoint, growthPoints } from './growth-points';

test('a preterm baby’s weights begin on the morning of the birth, keep their order, and are corrected for two years', async () => {
  const { db, baby: stored } = await openDiary();
  // Born at noon, eight weeks before term, so the due date is day 56.
  const baby = { ...stored, birthDate: new Date(2023, 0, 10, 12), gestationWeeks: 32 };
  // Day -1 is before the birth and day 30 has no weight, so both drop out. Day 0 stays although
  // 7:00 is before noon, because the day of birth counts from its start.
  const measured: [day: number, data: GrowthData][] = [
    [-1, { weightG: 999 }],
    [0, { weightG: 1700 }],
    [20, { weightG: 2100 }],
    [30, { lengthMm: 450, weightG: 0 }],
    [40, { weightG: 2700 }],
    [92, { weightG: 4300 }],
    [762, { weightG: 11_500 }],
  ];
  for (const [day, data] of measured) {
    const at = addDays(new Date(2023, 0, 10, 7), day);
    await createEntry(db, { babyId: baby.id, kind: 'growth', startedAt: at, endedAt: at, data });
  }

  const points = growthPoints(baby, await listSinceBirth(db, baby, 'growth'), 'weight');
  // Days 0, 20 and 40 come before the due date and have no age. Day 92 is 36 days after it, so 1.2
  // months; day 762 counts from the birth again, so 25.0.
  expect(points.map(({ stored: grams, months }) => [grams, months?.toFixed(1)])).toEqual([
    [1700, undefined],
    [2100, undefined],
    [2700, undefined],
    [4300, '1.2'],
    [11_500, '25.0'],
  ]);
});

const point = (months: number | null, stored: number): GrowthPoint => ({
  entryId: '',
  date: new Date(),
  months,
  stored,
  percentile: null,
});

// 900 g lies below the curves and 25 kg above them, and both must still fit. The point without an
// age and the one at 62 months get no dot.
test.each([
  { ageMonths: 0.2, points: [point(0, 900)], labels: [0, 2, 4, 6], dots: 1 },
  { ageMonths: 0, points: [point(null, 1950), point(0.1, 3400)], labels: [0, 2, 4, 6], dots: 1 },
  { ageMonths: 31, points: [point(12, 9000), point(30.2, 25_000)], labels: [0, 12, 24], dots: 2 },
  { ageMonths: 66, points: [point(59, 18_000), point(62, 19_000)], labels: [0, 12, 24, 36, 48, 60], dots: 1 },
])(
  'the chart at $ageMonths months holds every point that the standards reach',
  ({ labels, dots, ...content }) => {
    const chart = chartLayout({ sex: 'boy', measure: 'weight', ...content }, 300);
    expect(chart.months.map(({ months }) => months)).toEqual(labels);
    // The plot's edges at a width of 300, after the margins: 36 to 266 across and 12 to 232 down.
    expect(chart.dots.filter(({ x, y }) => x >= 36 && x <= 266 && y >= 12 && y <= 232)).toHaveLength(dots);
    expect(chart.dots).toHaveLength(dots);
    expect(chart.line !== null).toBe(dots > 1);
  },
);
