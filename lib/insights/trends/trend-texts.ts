import { countDays } from '@/data/entry/covered-days';
import { formatDuration } from '@/data/time/format-time';
import { averageValues, decimalText } from '@/data/values/decimal-text';
import { roundToTenth } from '@/data/values/statistics';
import type { Translate } from '@/i18n/i18n';

import { clockShift, clockText } from '../clock-minutes';
import {
  HEADLINES,
  type Metric,
  METRIC_FORMATS,
  type MetricFormat,
  type Section,
  SECTIONS,
  type Topic,
} from './trend-rows';
import type { Trends } from './trends';

const NOTHING = '—';
/** Values that are closer count as the same. */
const THRESHOLDS: Record<MetricFormat, number> = { duration: 60, count: 0.1, volume: 5, clock: 10 };

export interface Change {
  text: string;
  same: boolean;
}

/** A figure of the current period, and how it has changed: no change without a previous one to compare with. */
export interface Figure {
  value: string;
  change: Change | null;
}

export interface Wording {
  t: Translate;
  language: string;
  formatVolume(ml: number): string;
}

const IN_REPORT = { sleep: 'sleep', feed: 'feeding', diaper: 'diapers' } as const;

type Compared = Pick<Trends, 'current' | 'previous'>;

/** As a row has it. Counts are whole, and what happened at all never reads 0. */
export function rowFigure(trends: Compared, metric: Metric, wording: Wording): Figure {
  const format = METRIC_FORMATS[metric];
  const write = (value: number | null) => valueText(value, format, wording);
  const writeChange = format === 'clock' ? (minutes: number) => formatDuration(minutes * 60) : write;
  return {
    value: write(trends.current[metric]),
    change: changeMark(differenceOf(trends, metric), writeChange, wording.t),
  };
}

/** As a card or a chart has it: counts keep a decimal. */
export function headlineFigure(trends: Compared, metric: Metric, wording: Wording): Figure {
  if (METRIC_FORMATS[metric] !== 'count') return rowFigure(trends, metric, wording);
  const write = (value: number) => decimalText(value, wording.language);
  return {
    value: averageValues(trends.current[metric], wording.language).n,
    change: changeMark(differenceOf(trends, metric), write, wording.t),
  };
}

/** `write` gets the size of the difference. */
export function changeMark(
  difference: number | null,
  write: (size: number) => string,
  t: Translate,
): Figure['change'] {
  if (difference === null) return null;
  if (difference === 0) return { text: t('trends.same'), same: true };
  return { text: `${difference > 0 ? '↑' : '↓'} ${write(Math.abs(difference))}`, same: false };
}

/** Stands there in place of the figures. */
export function emptyLine({ isFirstDay, entries, periods }: Trends, t: Translate): string {
  if (isFirstDay) return t('empty.trendsFirstDay');
  const logged = entries.some(({ startedAt }) => startedAt >= periods.current.from);
  return t(logged ? 'empty.trendsLoneDays' : 'empty.trends');
}

/** Tells of the last days without a pause. Averages over others tell of theirs in their title. */
export function hintLine(trends: Trends, t: Translate): string {
  const { days, since } = trends;
  if (days === 1) return t('trends.hintDay');
  if (since) return t(since === 'birth' ? 'trends.hintSinceBirth' : 'trends.hintSinceFirst');
  return t('trends.hintAverage', { count: Math.max(1, hintedDays(trends)) });
}

export function cardTitle(trends: Trends, topic: Topic, t: Translate): string {
  return (topic !== 'awake' && titleWithDays(trends, topic, t)) || t(`trends.cards.${topic}`);
}

export function sectionTitle(trends: Trends, section: Section, t: Translate): string {
  return titleWithDays(trends, section, t) ?? t(`trends.sections.${section}`);
}

/** As the report has it; none where the hint says it all. */
function titleWithDays(trends: Trends, section: Section, t: Translate): string | null {
  const count = countDays(trends.covered[section]);
  const hinted = hintedDays(trends);
  // "Daily average." alone would be taken for one of the whole period.
  const told = trends.since || trends.days === 1 || hinted > 1;
  if (count === 0 || (told && lastDays(trends, section) === hinted)) return null;
  return t(`report.sections.${IN_REPORT[section]}`, { count });
}

function hintedDays(trends: Trends): number {
  return Math.max(...SECTIONS.map((section) => lastDays(trends, section)));
}

/** Up to now; 0 for averages that are over others. */
function lastDays({ covered, periods }: Trends, section: Section): number {
  const [last, ...others] = covered[section];
  return last && others.length === 0 && last.to >= periods.current.to ? last.days : 0;
}

export function comparisonLine(trends: Trends, t: Translate): string | null {
  const compares = SECTIONS.some((section) => differenceOf(trends, HEADLINES[section].metric) !== null);
  return compares ? t('trends.vsPrevious', { count: trends.days }) : null;
}

export function storyHeadline({ days, current }: Trends, wording: Wording): string {
  const { t, language } = wording;
  return t(days === 1 ? 'trends.story.headlineDay' : 'trends.story.headline', {
    sleep: valueText(current.sleepSeconds, 'duration', wording),
    feeds: t('trends.story.feedsN', averageValues(current.feeds, language)),
    diapers: t('trends.story.diapersN', averageValues(current.diapers, language)),
  });
}

export function storyComparison(trends: Trends, { t, language }: Wording): string | null {
  // The sentence tells of all three kinds, and would call the same what nobody logs.
  if (SECTIONS.some((section) => differenceOf(trends, HEADLINES[section].metric) === null)) return null;

  function phrase(section: Section): string {
    const difference = differenceOf(trends, HEADLINES[section].metric);
    if (!difference) return t(`trends.story.${section}.same`);
    const size = Math.abs(difference);
    const amount =
      section === 'sleep'
        ? { amount: formatDuration(size) }
        : { amount: decimalText(size, language), count: roundToTenth(size) };
    return t(`trends.story.${section}.${difference > 0 ? 'more' : 'less'}`, amount);
  }

  const phrases = { sleep: phrase('sleep'), feed: phrase('feed'), diaper: phrase('diaper') };
  return t('trends.story.compare', { count: trends.days, ...phrases });
}

function valueText(value: number | null, format: MetricFormat, { formatVolume }: Wording): string {
  if (value === null) return NOTHING;
  switch (format) {
    case 'clock':
      return clockText(value);
    case 'duration':
      return Math.round(value) > 0 ? formatDuration(value) : NOTHING;
    case 'volume':
      return formatVolume(Math.round(value));
    case 'count':
      return value > 0 ? String(Math.max(1, Math.round(value))) : '0';
  }
}

/** 0 for what counts as the same. */
function differenceOf({ current, previous }: Compared, metric: Metric): number | null {
  const [value, before] = [current[metric], previous[metric]];
  if (!current.hasData || !previous.hasData || value === null || before === null) return null;
  const format = METRIC_FORMATS[metric];
  const difference = format === 'clock' ? clockShift(value, before) : value - before;
  return Math.abs(difference) < THRESHOLDS[format] ? 0 : difference;
}
