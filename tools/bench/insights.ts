/**
 * Trends and the report must not slow down as the diary grows: three years beside its last 70 days alone. The CSV
 * stands beside the descriptions of its entries, which it can't do without.
 */
import { describeEntry } from '@/data/entry/describe-entry';
import { importEntries } from '@/data/records/entries';
import { addDays, HOUR } from '@/data/time/dates';
import { t } from '@/i18n/i18n';
import { entriesCsv } from '@/insights/export/entries-csv';
import { listExportedEntries } from '@/insights/export/exported-entries';
import { buildReport } from '@/insights/report/build-report';
import { readReportEntries } from '@/insights/report/report-entries';
import { bucketsOf, readTrendDiary, trendsOf } from '@/insights/trends/trends';
import { unitConverters } from '@/settings/units';
import { DEFAULT_NIGHT_HOURS } from '@/ui/theme/night';

import { sampleDiary } from '../sample-diary';
import { BIRTH, type Diary, fullDiary, newDiary, THREE_YEARS } from './support/diaries';
import { compare, printHeads } from './support/measure';

const ROUNDS = 50;
const EXPORTS = 5;
/**
 * 21:00 on the diary's last day, fixed so that every run asks for the same days.
 */
const NOW = addDays(BIRTH, THREE_YEARS - 1).getTime() + 21 * HOUR;
const { formatters } = unitConverters({ volumeUnit: 'ml', weightUnit: 'kg', lengthUnit: 'cm' }, 'en');

/** Without the solid meals: those are read from the first on, for the allergens. */
async function lastDays(days: number): Promise<Diary> {
  const diary = await newDiary(`${days}-days.db`);
  // For 70 days this is the start of day THREE_YEARS - 70. For THREE_YEARS it is the birth itself,
  // so nothing is cut off at the front.
  const since = addDays(BIRTH, THREE_YEARS - days);
  // The sample is always made for the full three years and cut afterwards, so the short diary
  // holds the same last days as the long one.
  const entries = sampleDiary(BIRTH, THREE_YEARS).entries.filter(
    (entry) => entry.startedAt >= since && !(entry.kind === 'feed' && entry.data.method === 'solids'),
  );
  await importEntries(diary.db, diary.babyId, entries);
  return diary;
}

/**
 * A single read serves both the trends and the bars, and both are part of the time.
 */
async function trends({ db, babyId }: Diary) {
  const diary = await readTrendDiary(db, babyId, 30, NOW);
  return [trendsOf(diary, BIRTH, DEFAULT_NIGHT_HOURS), bucketsOf(diary, DEFAULT_NIGHT_HOURS)];
}

async function report({ db, babyId, baby }: Diary) {
  // Fourteen days back from the last day, which makes 15 with that day itself.
  const days = { from: addDays(new Date(NOW), -14), to: new Date(NOW) };
  const entries = await readReportEntries(db, babyId, days, NOW);
  return buildReport({
    ...days,
    baby,
    entries,
    foods: [],
    night: DEFAULT_NIGHT_HOURS,
    t,
    f: formatters,
    locale: 'en',
    now: NOW,
  });
}

/**
 * Built by the same function as the short one, so that the two differ in length alone and neither
 * has solid meals.
 */
const long = await lastDays(THREE_YEARS);
const short = await lastDays(70);
printHeads('70 days');
await compare(
  'trends of 30 days with their bars',
  ROUNDS,
  () => trends(long),
  () => trends(short),
);
await compare(
  'report of 15 days',
  ROUNDS,
  () => report(long),
  () => report(short),
);

const whole = await fullDiary('three-years.db', THREE_YEARS);
/**
 * Read once outside the timing, so that only the making of the text is compared.
 */
const entries = await listExportedEntries(whole.db, whole.babyId, NOW);
printHeads('described');
// Both sides get the same entries, formatters and moment. The descriptions are the base, and the 2
// at the end is the goal for the ratio to them.
await compare(
  `CSV of ${entries.length} entries`,
  EXPORTS,
  () => entriesCsv(entries, t, formatters, NOW),
  () => entries.map((entry) => describeEntry(entry, t, formatters, NOW)),
  2,
);
