/*
 * Sums up the logged entries for the report: symptoms with mood, exercise, contractions and notes.
 * Each builder takes the shared facts, narrows the entries to its type and, except for notes, to
 * its last days, and gives no rows when nothing is left. The entries must come newest first, as
 * the cut-off of the notes and the order of equal totals follow from it.
 */
import { toDay } from '@/data/time/calendar-day';
import { DAY, twoDigits } from '@/data/time/dates';
import { clamp, mean, sum } from '@/data/values/statistics';
import { textOfCode, type Translate } from '@/i18n/i18n';
import type { ReportRow } from '@/insights/report/report-doc';

import { oneAfterAnother } from '../contractions/contraction-stats';
import { finishedSpans } from '../contractions/contractions';
import { ofType, type PregnancyEntry } from '../entries/pregnancy-entries';
import type { ReportFacts } from './report-facts';

/**
 * Both the length of the window and the divisor of the weekly average, so the two can't drift
 * apart.
 */
const WEEKS = 4;
/**
 * Inclusive: a mood of 2 is already low.
 */
const LOW_MOOD = 2;
const SYMPTOMS = 8;
const NOTES = 10;

/**
 * Counts whole days back from the report's moment and not from midnight: for 30 June at 12:00 and
 * 28 days, an entry of 2 June at 12:00 is the oldest that stays.
 */
function ofLastDays({ entries, at }: ReportFacts, days: number): PregnancyEntry[] {
  return entries.filter(({ startedAt }) => startedAt.getTime() >= at.getTime() - days * DAY);
}

/** The largest first; equal ones in the order in which they were met. */
function totals(amounts: [key: string, amount: number][]): [key: string, total: number][] {
  // A Map keeps the order in which keys were first added and the sort is stable, which is what
  // leaves equal totals in that order.
  const sums = new Map<string, number>();
  for (const [key, amount] of amounts) sums.set(key, (sums.get(key) ?? 0) + amount);
  return [...sums].sort(([, a], [, b]) => b - a);
}

export function symptomRows(facts: ReportFacts): ReportRow[] {
  const { t } = facts;
  const logs = ofType(ofLastDays(facts, WEEKS * 7), 'symptoms');
  // Every mention weighs 1, so the totals are counts. The list is cut only after sorting, so the
  // rarest are what falls away.
  const commonest = totals(logs.flatMap(({ data }) => data.symptoms).map((symptom) => [symptom, 1]));
  return [
    ...moodRows(logs, t),
    ...commonest.slice(0, SYMPTOMS).map(([symptom, count]) => ({
      label: textOfCode(t, 'pregnancy.symptoms.items', symptom),
      value: t('pregnancy.report.times', { count }),
    })),
  ];
}

function moodRows(logs: PregnancyEntry<'symptoms'>[], t: Translate): ReportRow[] {
  // Logs without a mood are skipped here, though their symptoms still count.
  const moods = logs.flatMap(({ startedAt, data: { mood } }) =>
    typeof mood === 'number' ? { mood, day: toDay(startedAt) } : [],
  );
  if (moods.length === 0) return [];
  // The result becomes part of a text key, so it has to be a whole number from 1 to 5: the moods
  // 5, 2, 1 and 2 give 2.5 and so `m3`.
  const average = clamp(Math.round(mean(moods.map(({ mood }) => mood))), 1, 5);
  // A set of days, so several low logs on one day count once.
  const lowDays = new Set(moods.filter(({ mood }) => mood <= LOW_MOOD).map(({ day }) => day));
  return [
    {
      label: t('pregnancy.report.mood'),
      value: textOfCode(t, 'pregnancy.symptoms.moods', `m${average}`),
      detail: t('pregnancy.report.lowMoodDays', { count: lowDays.size }),
    },
  ];
}

export function exerciseRows(facts: ReportFacts): ReportRow[] {
  const { t } = facts;
  const logs = ofType(ofLastDays(facts, WEEKS * 7), 'exercise').map(({ data }) => data);
  if (logs.length === 0) return [];
  // Divides by all four weeks even if only one had exercise: a single session of 60 minutes makes
  // 15 a week.
  const weekly = Math.round(sum(logs.map(({ minutes }) => minutes)) / WEEKS);
  return [
    { label: t('pregnancy.report.weeklyMinutes'), value: t('pregnancy.report.minutes', { count: weekly }) },
    ...totals(logs.map(({ activity, minutes }) => [activity, minutes])).map(([activity, count]) => ({
      label: textOfCode(t, 'pregnancy.exercise.activities', activity),
      value: t('pregnancy.report.minutes', { count }),
    })),
  ];
}

export function contractionRows(facts: ReportFacts): ReportRow[] {
  const { t } = facts;
  const spans = oneAfterAnother(finishedSpans(ofType(ofLastDays(facts, 1), 'contraction')));
  const [first, last] = [spans[0], spans.at(-1)];
  // No contraction ended within the last day. Past this line the mean has at least one span to
  // work on.
  if (!first || !last) return [];

  const length = mean(spans.map(({ start, end }) => end - start));
  const rows = [
    { label: t('pregnancy.report.last24h'), value: String(spans.length) },
    { label: t('pregnancy.contractions.avgDuration'), value: durationText(length, t) },
  ];
  // One contraction has no interval, and the division below would be by zero.
  if (first === last) return rows;
  // The gaps from start to start add up to the distance between the first and the last start, and
  // there is one gap fewer than spans. This needs the oldest span first.
  const interval = (last.start - first.start) / (spans.length - 1);
  return [...rows, { label: t('pregnancy.contractions.avgInterval'), value: durationText(interval, t) }];
}

function durationText(milliseconds: number, t: Translate): string {
  // Rounded before it is split, so 59.8 seconds become 1 min 00 s and not 0 min 60 s.
  const seconds = Math.round(milliseconds / 1000);
  return t('pregnancy.report.duration', {
    m: Math.floor(seconds / 60),
    s: twoDigits(seconds % 60),
  });
}

/**
 * Blank notes go before the cut, so they take none of the ten places. The week is that of the
 * entry, not of the report.
 */
export function noteRows({ entries, dateText, weekText }: ReportFacts): ReportRow[] {
  return entries
    .map(({ startedAt, note }) => ({ startedAt, value: note?.trim() ?? '' }))
    .filter(({ value }) => value !== '')
    .slice(0, NOTES)
    .map(({ startedAt, value }) => ({ label: dateText(startedAt), value, detail: weekText(startedAt) }));
}
