/*
 * Turns a baby's diary entries into a plain document of titled sections, each holding rows of
 * label and value. `buildReport` fixes the period, works out the averages and packs both with its
 * input into one `Facts` object, from which the function of each section writes its rows. A
 * section with neither rows nor an empty text drops out, and the excluded ones go last, so that
 * `available` still names them. The entries must come newest first, because several sections take
 * the first match or the first few.
 */
import { countDays, coveredDays, isFirstDay, loggedStretches } from '@/data/entry/covered-days';
import { describeEntry, type Formatters } from '@/data/entry/describe-entry';
import type { Entry } from '@/data/entry/entry';
import type { Baby } from '@/data/records/baby';
import type { FamilyFood } from '@/data/records/family-foods';
import { calendarText } from '@/data/time/calendar-text';
import { addDays, later, startOfDay } from '@/data/time/dates';
import { formatAge, formatDuration } from '@/data/time/format-time';
import { decimalText } from '@/data/values/decimal-text';
import { correctedAgeSince } from '@/food/baby-age';
import { buildFoodItems, resolveFoods } from '@/food/food-items';
import { foodName } from '@/food/food-labels';
import { allergenStates, computeStats, reactionTo } from '@/food/food-stats';
import { typedFoods } from '@/food/typed-foods';
import { percentileLabel } from '@/health/growth/growth-percentile';
import { percentileAt } from '@/health/growth/growth-points';
import { textOfCode, type Translate } from '@/i18n/i18n';
import type { NightHours } from '@/ui/theme/night';

import { clockText } from '../clock-minutes';
import { type Averages, averagesOver, ofEachKind } from '../trends/averages';
import { type Metric, METRIC_FORMATS, type Section } from '../trends/trend-rows';
import type { ReportDoc, ReportRow } from './report-doc';
import { type ReportDays, type ReportPeriod, reportPeriod } from './report-period';

/**
 * The order here is the order of the sections in the report. The key type is derived from this
 * list, so a new key doesn't compile until `ROWS` has a function for it.
 */
const REPORT_SECTIONS = [
  'baby',
  'growth',
  'sleep',
  'feeding',
  'diapers',
  'allergens',
  'health',
  'vaccines',
  'milestones',
  'notes',
] as const;

export type ReportSectionKey = (typeof REPORT_SECTIONS)[number];

export interface ReportInput extends ReportDays {
  baby: Baby;
  /** Newest first. More than the period's: see `readReportEntries` for what is needed. */
  entries: readonly Entry[];
  /** The family's own, for their allergens. */
  foods: readonly FamilyFood[];
  exclude?: readonly string[];
  night: NightHours;
  t: Translate;
  f: Formatters;
  locale: string;
  now?: number;
}

/** What every section is written from. */
interface Facts extends ReportInput {
  period: ReportPeriod;
  /**
   * Filtering keeps the order of `entries`, newest first, on which `growthRows` and the two capped
   * sections depend.
   */
  inPeriod: readonly Entry[];
  metrics: Averages;
  date(date: Date): string;
}

const MOST_MILESTONES = 15;
const MOST_NOTES = 10;

/**
 * `field` is the key in a growth entry's data, `measure` goes to the percentile and the label's
 * text, and `format` names the formatter's method. Both lengths are stored in millimetres and
 * share one.
 */
const MEASURES = [
  { measure: 'weight', field: 'weightG', format: 'formatWeight' },
  { measure: 'length', field: 'lengthMm', format: 'formatLength' },
  { measure: 'head', field: 'headMm', format: 'formatLength' },
] as const;

/** The sections that are averages, with the kind that each is of. */
const AVERAGED: Partial<Record<ReportSectionKey, Section>> = {
  sleep: 'sleep',
  feeding: 'feed',
  diapers: 'diaper',
};

const ROWS: Record<ReportSectionKey, (facts: Facts) => ReportRow[]> = {
  baby: babyRows,
  growth: growthRows,
  sleep: sleepRows,
  feeding: feedingRows,
  // An average of 0 or null diapers gives no rows. Otherwise a 0 for one of the two parts is still
  // written, since `metricRows` leaves out only null.
  diapers: (facts) => (facts.metrics.diapers ? metricRows(['diapers', 'wet', 'dirty'], facts) : []),
  allergens: allergenRows,
  // The note of a doctor entry has to come with it here, since `noteRows` passes over all health
  // entries.
  health: (facts) => healthEntries('doctor', facts).map((entry) => notedRow(entry, facts)),
  vaccines: (facts) => healthEntries('vaccine', facts).map((entry) => entryRow(entry, facts)),
  milestones: milestoneRows,
  notes: noteRows,
};

/** The summary for the doctor. */
export function buildReport(input: ReportInput): ReportDoc<ReportSectionKey> {
  // The clock is read once, so that the period, the averages and the footer agree on the same
  // moment.
  const { baby, entries, to, exclude = [], night, t, locale, now = Date.now() } = input;
  const period = reportPeriod(input, now);
  // With a period from 2 to 16 March and now at 10:00 on the 16th, `end` is that 10:00 and `days`
  // is 15. The averages then run from 10:00 on 1 March, but never from before the day of birth.
  const { end } = period;
  // Today has only begun: its hours are made up to a day by those of the day before the period.
  const averaged = { from: later(addDays(end, -period.days), startOfDay(baby.birthDate)), to: end };
  const logged = ofEachKind((kind) => loggedStretches(entries, kind, averaged, now));
  const covered = ofEachKind((kind) => coveredDays(logged[kind], averaged));
  const date = (day: Date) => calendarText(day, 'dayMonthYear', locale);
  const facts: Facts = {
    ...input,
    period,
    // The logs of the pregnancy are the mother's, and have a report of their own.
    inPeriod: entries.filter(({ kind, startedAt }) => kind !== 'pregnancy' && period.includes(startedAt)),
    metrics: averagesOver(covered, entries, night, end.getTime()),
    date,
  };

  const sections = REPORT_SECTIONS.map((key) => {
    // Undefined for a section that isn't averaged. Its `count` is then undefined too, which is not
    // 0, so it keeps the ordinary title and never waits.
    const kind = AVERAGED[key];
    const count = kind && countDays(covered[kind]);
    const title = t(count === 0 ? `report.sectionNames.${key}` : `report.sections.${key}`, { count });
    // The first-day text needs a section without a covered day and a period that reaches now. For
    // a past period `end` is a midnight, so such a section has no text and drops out if it has no
    // rows.
    const waits = kind && count === 0 && end.getTime() === now && isFirstDay(logged[kind], now);
    return { key, title, rows: ROWS[key](facts), empty: waits ? t('empty.trendsFirstDay') : undefined };
  }).filter(({ rows, empty }) => rows.length > 0 || empty);
  // A last day that lies ahead is written as today.
  const lastDay = new Date(Math.min(to.getTime(), now));
  return {
    title: t('report.docTitle', { name: baby.name }),
    subtitle: t('report.period', { from: date(period.start), to: date(lastDay), count: period.days }),
    sections: sections.filter(({ key }) => !exclude.includes(key)),
    footer: t('report.footer', { date: date(new Date(now)) }),
    available: sections.map(({ key }) => key),
  };
}

/**
 * Ages are taken at the end of the period, so a report of a past month gives the age at that time.
 */
function babyRows({ baby, period, t, date }: Facts): ReportRow[] {
  const { birthDate, gestationWeeks, sex } = baby;
  const rows = [
    { label: t('report.birthDate'), value: date(birthDate) },
    { label: t('report.age'), value: formatAge(birthDate, period.end) },
  ];
  const corrected = correctedAgeSince(birthDate, gestationWeeks, period.end);
  if (corrected && gestationWeeks) {
    const weeks = t('report.weeks', { count: gestationWeeks });
    rows.push({ label: t('report.correctedAge'), value: `${formatAge(corrected, period.end)} (${weeks})` });
  }
  if (sex)
    rows.push({ label: t('report.sex'), value: t(sex === 'boy' ? 'onboarding.boy' : 'onboarding.girl') });
  return rows;
}

/** The newest of each measure. */
function growthRows({ baby, inPeriod, t, f, date }: Facts): ReportRow[] {
  const measurements = inPeriod.filter((entry) => entry.kind === 'growth');
  // Each measure is searched for by itself, so the rows can come from different entries: the
  // weight of 10 March may stand beside a head size of 3 March. That is why each row carries its
  // own date.
  return MEASURES.flatMap(({ measure, field, format }) => {
    // A stored 0 counts as not measured, and the search goes on to an older entry.
    const newest = measurements.find(({ data }) => data[field]);
    const stored = newest?.data[field];
    if (!newest || !stored) return [];

    const at = newest.startedAt;
    // Null when there is no percentile to give; the amount then stands alone.
    const percentile = percentileAt(baby, at, measure, stored);
    const amount = f[format](stored);
    const value = percentile === null ? amount : `${amount} · ${percentileLabel(percentile)}`;
    return { label: t(`growth.${measure}`), value, detail: date(at) };
  });
}

function sleepRows(facts: Facts): ReportRow[] {
  const { sleepSeconds, bedtime } = facts.metrics;
  // Null and 0 alike leave the section without rows.
  if (!sleepSeconds) return [];
  const always = [
    'sleepSeconds',
    'daySleepSeconds',
    'nightSleepSeconds',
    'longestSleepSeconds',
    'naps',
  ] as const;
  // The last three go together: without a bedtime, neither the waking time nor the night wakings
  // are shown.
  return metricRows(bedtime === null ? always : [...always, 'bedtime', 'wakeUp', 'nightWakings'], facts);
}

function feedingRows(facts: Facts): ReportRow[] {
  // Drops zeros as well as nulls, so a baby who had no bottle gets no row of 0 ml.
  const given = (['feeds', 'breastSeconds', 'bottleMl', 'solids'] as const).filter(
    (metric) => facts.metrics[metric],
  );
  return metricRows(given, facts);
}

/** What isn't known gives no row. */
function metricRows(shown: readonly Metric[], { metrics, t, f, locale }: Facts): ReportRow[] {
  const write = {
    // Less than half a second rounds to 0 and is written as a dash.
    duration: (seconds: number) => (Math.round(seconds) > 0 ? formatDuration(seconds) : '—'),
    count: (count: number) => decimalText(count, locale),
    // Averages have fractions: 400 ml over 3 days is 133.33, written as 133.
    volume: (ml: number) => f.formatVolume(Math.round(ml)),
    clock: clockText,
  };
  return shown.flatMap((metric) => {
    const value = metrics[metric];
    // Only null is left out here; a 0 is a known value and gets its row.
    return value === null
      ? []
      : { label: t(`trends.metrics.${metric}`), value: write[METRIC_FORMATS[metric]](value) };
  });
}

/** The allergens first given in the period, with all reactions to them; then its reactions, each with what is suspected. */
function allergenRows({ entries, inPeriod, foods, period, t, date }: Facts): ReportRow[] {
  const items = buildFoodItems(foods);
  // The statistics are given all entries, not just the period's, and oldest first. An allergen
  // first eaten in January and again in March is therefore not new in a report of March.
  // `toReversed` makes a copy, so the shared list keeps its order.
  const introduced = allergenStates(items, computeStats(entries.toReversed())).flatMap(
    ({ allergen, firstAt, reactions }) => {
      if (!firstAt || !period.includes(firstAt)) return [];
      const reacted = reactions > 0 ? ` · ${t('food.allergenReactions', { count: reactions })}` : '';
      return { label: t(`food.allergens.${allergen}`), value: date(firstAt) + reacted };
    },
  );
  // Of two foods with the same id the later one wins, so `items` go before the typed foods.
  const byId = new Map([...typedFoods(inPeriod), ...items].map((item) => [item.id, item]));
  const reactions = inPeriod.flatMap(({ kind, data, startedAt }) => {
    // False for any entry that isn't a solid meal, and falsy for a meal without a reaction.
    const reaction = kind === 'feed' && data.method === 'solids' && reactionTo(data);
    if (!reaction) return [];
    const suspects = resolveFoods(reaction.foods, byId).map((item) => foodName(item, t));
    const signs = reaction.symptoms.map((symptom) => textOfCode(t, 'food.reaction.symptoms', symptom));
    // A reaction without symptoms joins to an empty string, and the counted text for one reaction
    // takes its place.
    const reacted = signs.join(', ') || t('food.allergenReactions', { count: 1 });
    return { label: date(startedAt), value: `${suspects.join(', ')} · ${reacted}` };
  });
  return [...introduced, ...reactions];
}

function healthEntries(type: 'doctor' | 'vaccine', { inPeriod }: Facts): Entry[] {
  return inPeriod.filter((entry) => entry.kind === 'health' && entry.data.type === type);
}

function milestoneRows(facts: Facts): ReportRow[] {
  // The cap keeps the newest 15, as the list starts with them.
  return facts.inPeriod
    .filter((entry) => entry.kind === 'firsts' && entry.data.milestone)
    .slice(0, MOST_MILESTONES)
    .map((entry) => entryRow(entry, facts));
}

function noteRows(facts: Facts): ReportRow[] {
  return facts.inPeriod
    .filter(({ kind, note }) => kind !== 'health' && note?.trim())
    .slice(0, MOST_NOTES)
    .map((entry) => notedRow(entry, facts));
}

function entryRow(entry: Entry, { period, t, f, date }: Facts): ReportRow {
  return { label: date(entry.startedAt), value: describeEntry(entry, t, f, period.end.getTime()) };
}

function notedRow(entry: Entry, facts: Facts): ReportRow {
  const { label, value } = entryRow(entry, facts);
  // The check trims, but the note itself is written as it was typed, line breaks included.
  return { label, value: entry.note?.trim() ? `${value} — ${entry.note}` : value };
}
