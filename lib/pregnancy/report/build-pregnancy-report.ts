/*
 * Turns a pregnancy record and its log entries into the document that the preview and the export
 * buttons take. The input is first made into one set of facts: the moment the report tells of, the
 * entries up to the birth with the newest first, and ready text helpers. Each section's row
 * builder gets those same facts, and sections that come back empty are dropped before the excluded
 * ones are taken out.
 */
import type { Formatters } from '@/data/entry/describe-entry';
import { dueDateOf, gestationalAge, pregnancyNow } from '@/data/pregnancy/pregnancy-calendar';
import type { PregnancyRecord } from '@/data/records/baby';
import { calendarText } from '@/data/time/calendar-text';
import type { Translate } from '@/i18n/i18n';
import type { ReportDoc } from '@/insights/report/report-doc';

import { type PregnancyEntry, untilBirth } from '../entries/pregnancy-entries';
import { contractionRows, exerciseRows, noteRows, symptomRows } from './log-rows';
import { checkupRows, pregnancyRows, weightRows } from './record-rows';
import type { ReportFacts } from './report-facts';

/**
 * The order here is the order on the page. The section keys are typed from this list, so a new one
 * also needs its builder in ROWS and its title text.
 */
const PREGNANCY_REPORT_SECTIONS = [
  'pregnancy',
  'weight',
  'checkups',
  'symptoms',
  'exercise',
  'contractions',
  'notes',
] as const;

export type PregnancySectionKey = (typeof PREGNANCY_REPORT_SECTIONS)[number];

const ROWS = {
  pregnancy: pregnancyRows,
  weight: weightRows,
  checkups: checkupRows,
  symptoms: symptomRows,
  exercise: exerciseRows,
  contractions: contractionRows,
  notes: noteRows,
};

export interface PregnancyReportInput {
  name: string;
  pregnancy: PregnancyRecord;
  /** In any order. */
  entries: readonly PregnancyEntry[];
  exclude?: readonly string[];
  t: Translate;
  f: Pick<Formatters, 'formatWeight'>;
  locale: string;
  now: Date;
}

/** One page for the midwife. After the birth it tells how things stood then; only its footer is of today. */
export function buildPregnancyReport(input: PregnancyReportInput): ReportDoc<PregnancySectionKey> {
  const { name, exclude = [], t } = input;
  const facts = factsOf(input);
  const { currentWeek } = gestationalAge(dueDateOf(facts.pregnancy), facts.at);
  // Rows are built for excluded sections too, because `available` has to name every section that
  // has something to show.
  const kept = PREGNANCY_REPORT_SECTIONS.map((key) => ({
    key,
    title: t(`pregnancy.report.sections.${key}`),
    rows: ROWS[key](facts),
  })).filter(({ rows }) => rows.length > 0);

  return {
    title: t('pregnancy.report.docTitle', { name }),
    subtitle: t('pregnancy.report.subtitle', { week: currentWeek, date: facts.dateText(facts.at) }),
    sections: kept.filter(({ key }) => !exclude.includes(key)),
    available: kept.map(({ key }) => key),
    footer: t('pregnancy.report.footer', { date: facts.dateText(input.now) }),
  };
}

function factsOf({ pregnancy, entries, t, f, locale, now }: PregnancyReportInput): ReportFacts {
  const at = pregnancyNow(pregnancy, now);
  // The row builders rely on the newest entry coming first: they take the latest weighing from the
  // front and cut long lists at the end.
  return {
    pregnancy,
    at,
    entries: untilBirth(entries, pregnancy).sort((a, b) => b.startedAt.getTime() - a.startedAt.getTime()),
    t,
    locale,
    dateText: (date) => calendarText(date, 'dayMonthYear', locale),
    // The age on the given date, not on the report's: a weighing of 12 May reads 13+0 in a report
    // of 30 June at 20+0.
    weekText(date) {
      const { weeks, days } = gestationalAge(dueDateOf(pregnancy), date);
      return t('pregnancy.weekShort', { weeks, days });
    },
    // The formatter takes grams. Rounding clears the fraction that the multiplication can leave
    // behind.
    weightText: (kg) => f.formatWeight(Math.round(kg * 1000)),
  };
}
