/*
 * Checks that a baby who is born early gets no weight percentile before the due date, and is
 * placed from that date on as if born then. For each sex and week of birth one weighing goes four
 * ways: to the growth points, the child's tile, the report and the warning for unusual values. All
 * four answers come from the same entry, so a rule that is changed in one of them only breaks the
 * comparison.
 */
import type { Baby, Sex } from '@/data/records/baby';
import { addDays } from '@/data/time/dates';
import { growthPoints } from '@/health/growth/growth-points';
import { growthParts } from '@/home/child/child-summary';
import { t } from '@/i18n/i18n';
import { buildReport } from '@/insights/report/build-report';
import { unitConverters } from '@/settings/units';
import { isUnusual } from '@/tracking/growth/growth-measures';
import { DEFAULT_NIGHT_HOURS } from '@/ui/theme/night';
import { FRAME } from '@tests/made-entries';

const UNITS = unitConverters({ volumeUnit: 'ml', weightUnit: 'kg', lengthUnit: 'cm' }, 'en');
const f = { formatVolume: String, formatWeight: UNITS.weight.format, formatLength: UNITS.length.format };

/** On the due date, and one, two and three months later. */
const MEDIANS: Record<Sex, number[]> = { boy: [3346, 4471, 5568, 6376], girl: [3232, 4187, 5128, 5846] };

/** With what is usual at birth in that week. */
const BORN: [Sex, weeks: number, grams: number][] = [
  ['boy', 28, 1100],
  ['girl', 28, 1000],
  ['boy', 33, 1950],
  ['girl', 33, 1850],
  ['boy', 36, 2700],
  ['girl', 36, 2600],
];

test.each(BORN)('a %s of %d weeks is compared with others from the due date on', (sex, weeks, grams) => {
  const birthDate = new Date(2026, 0, 10, 15);
  const profile = { id: 'noa', name: 'Noa', familyId: null, medical: {}, pregnancy: null };
  const baby: Baby = { ...profile, sex, birthDate, createdAt: birthDate, gestationWeeks: weeks };
  // Days from birth to the 40-week date: 28 weeks gives 7 * 12 = 84, 33 gives 49 and 36 gives 28.
  const due = 7 * (40 - weeks);

  const placesAt = (days: number, weightG: number) => {
    const at = addDays(birthDate, days);
    // By the hour the due date would only begin in the afternoon.
    if (days > 0) at.setHours(9);
    const times = { startedAt: at, endedAt: at };
    const entry = { ...FRAME, ...times, id: 'e', kind: 'growth', data: { weightG } } as const;
    // The weighing lies exactly on the end of the period, and now is one millisecond past it.
    const report = buildReport({
      ...{ baby, entries: [entry], foods: [], night: DEFAULT_NIGHT_HOURS, t, f, locale: 'en' },
      ...{ from: birthDate, to: at, now: at.getTime() + 1 },
    });
    const [point] = growthPoints(baby, [entry], 'weight');
    return {
      screen: point?.percentile?.toFixed(),
      tile: growthParts(baby, [entry], UNITS)[0]?.split(' · ')[1],
      report: report.sections.find(({ key }) => key === 'growth')?.rows[0]?.value.split(' · ')[1],
      warned: isUnusual(baby, at, 'weight', weightG),
    };
  };
  // A place that shows no percentile gives undefined, which toEqual takes for a missing key. So
  // this also says that screen, tile and report show none on the day of birth and on the last day
  // before the due date.
  for (const days of [0, due - 1]) expect(placesAt(days, grams)).toEqual({ warned: false });
  // The months fall 0, 30, 61 and 91 days after the due date, and the pattern leaves room for
  // medians that are rounded.
  for (const [month, weight] of MEDIANS[sex].entries())
    expect(placesAt(due + Math.round(month * 30.44), weight)).toEqual({
      screen: expect.stringMatching(/^5[0-2]$/),
      tile: expect.stringMatching(/^P5[0-2]$/),
      report: expect.stringMatching(/^P5[0-2]$/),
      warned: false,
    });
});
