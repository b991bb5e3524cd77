/*
 * Builds the report rows that come from the record itself: dates and risks, weight and gain, and
 * check-ups. Optional data that is missing leaves out its row, or the judgement that would need
 * it, and never makes a placeholder. Weighings are the one part taken from the entries, which must
 * come newest first. Ages and gain ranges are worked out from the due date, each for the day it is
 * about.
 */
import { dueDateOf, gestationalAge } from '@/data/pregnancy/pregnancy-calendar';
import { parseDay } from '@/data/time/calendar-day';
import { decimalText } from '@/data/values/decimal-text';
import { roundToTenth } from '@/data/values/statistics';
import { textOfCode } from '@/i18n/i18n';
import type { TextKey } from '@/i18n/keys';
import type { ReportRow } from '@/insights/report/report-doc';

import { checkupTitle, doneText } from '../checkups/checkup-texts';
import { buildCheckups, type PregnancyCheckup } from '../checkups/prenatal-checkups';
import { ofType, type PregnancyEntry } from '../entries/pregnancy-entries';
import { ageLine } from '../weeks/age-texts';
import {
  bmi,
  bmiGroup,
  type BmiGroup,
  gainBetween,
  type GainRange,
  gainRangeAt,
  gainStatus,
  totalGainRange,
} from '../weight/weight-gain';
import type { ReportFacts } from './report-facts';

const WEIGHINGS = 8;

export function pregnancyRows({ pregnancy, at, t, dateText }: ReportFacts): ReportRow[] {
  const { datedBy, lmp, scanDate, transferDate, babies, risks = [] } = pregnancy;
  // Used only in the rows for the scan and the transfer: a scan stored with 12 weeks and no days
  // reads 12+0, and a transfer without an embryo age reads 5 days.
  const { scanWeeks: weeks = 0, scanDays: days = 0, embryoDays: count = 5 } = pregnancy;
  const due = dueDateOf(pregnancy);
  const day = (text: string) => dateText(parseDay(text));
  // The last argument is what shows for a code without a text, so a risk this version doesn't know
  // still appears, by its code.
  const riskTitle = (key: string) => textOfCode(t, 'pregnancy.risk.items', `${key}.title`, key);

  // In the order of the page. An undefined or empty value marks a row to leave out, which is why
  // the optional ones are chained with `&&`.
  const rows: [label: TextKey, value: string | undefined][] = [
    ['pregnancy.report.dueDate', dateText(due)],
    ['pregnancy.report.gestation', ageLine(gestationalAge(due, at), t)],
    ['pregnancy.report.datedBy', datedBy && t(`pregnancy.form.methods.${datedBy}`)],
    ['pregnancy.form.lmp', lmp && day(lmp)],
    [
      'pregnancy.form.scanDate',
      scanDate && `${day(scanDate)} · ${t('pregnancy.weekShort', { weeks, days })}`,
    ],
    [
      'pregnancy.form.transfer',
      transferDate && `${day(transferDate)} · ${t('pregnancy.form.embryoDays', { count })}`,
    ],
    ['pregnancy.form.babies', babies && t(babies === 2 ? 'pregnancy.form.twins' : 'pregnancy.form.triplets')],
    ['pregnancy.risk.title', risks.map(riskTitle).join(' · ')],
  ];
  // No risks join to an empty text, so that row goes the same way as a missing date.
  return rows.flatMap(([label, value]) => (value ? { label: t(label), value } : []));
}

export function weightRows(facts: ReportFacts): ReportRow[] {
  // The newest eight, so the first of them is also the one the gain is measured with.
  const weighings = ofType(facts.entries, 'weight').slice(0, WEIGHINGS);
  return [
    ...baseRows(facts, weighings[0]),
    ...weighings.map(({ startedAt, data }) => ({
      label: facts.dateText(startedAt),
      value: facts.weightText(data.kg),
      detail: facts.weekText(startedAt),
    })),
  ];
}

/** Gains and their ranges are in kilograms whatever the user's unit, as the midwife's tables are. */
function baseRows(facts: ReportFacts, latest: PregnancyEntry<'weight'> | undefined): ReportRow[] {
  const { pregnancy, t, locale } = facts;
  const { prePregnancyKg, heightCm, babies } = pregnancy;
  // Each step needs the one before: without a starting weight there is nothing to compare with,
  // and without a height there is no BMI, so no group and no range. The weighings are listed
  // either way.
  if (!prePregnancyKg) return [];
  const before = { label: t('pregnancy.weight.before'), value: facts.weightText(prePregnancyKg) };
  if (!heightCm) return [before];

  const index = bmi(prePregnancyKg, heightCm);
  const group = bmiGroup(index);
  // There may be no range for a group and number of babies, as for an underweight mother of twins.
  // The BMI then stands without a suggested gain.
  const total = totalGainRange(group, babies);
  const bmiRow = {
    label: t('pregnancy.report.bmi'),
    value: `${decimalText(index, locale)} · ${t(`pregnancy.report.bmiGroups.${group}`)}`,
    detail: total ? t('pregnancy.report.totalRange', boundsOf(total, locale)) : undefined,
  };
  // Without a weighing there is no gain yet, but the BMI and the suggested total still help.
  if (!latest) return [before, bmiRow];
  return [
    before,
    bmiRow,
    gainRow(facts, gainBetween(prePregnancyKg, latest.data.kg), latest.startedAt, group),
  ];
}

function gainRow({ pregnancy, t, locale }: ReportFacts, gain: number, on: Date, group: BmiGroup): ReportRow {
  const label = t('pregnancy.report.gain');
  // The sign is taken from the rounded gain, so −0.03 kg reads "+0 kg" and not "−0 kg", while
  // −0.46 kg reads "−0.5 kg".
  const shown = roundToTenth(gain);
  const amount = `${shown < 0 ? '−' : '+'}${decimalText(Math.abs(shown), locale)} kg`;
  // The range is that of the week of the weighing. With the week of the report, an old weighing
  // would be held against a gain expected only later.
  const range = gainRangeAt(group, gestationalAge(dueDateOf(pregnancy), on).weeks, pregnancy.babies);
  if (!range) return { label, value: amount };
  // The status is judged on `gain` itself and not on the rounded amount beside it.
  return {
    label,
    value: `${amount} · ${t(`pregnancy.report.gainStatus.${gainStatus(gain, range)}`)}`,
    detail: t('pregnancy.report.rangeAt', boundsOf(range, locale)),
  };
}

/**
 * Names the bounds as the texts' placeholders expect them.
 */
function boundsOf([low, high]: GainRange, locale: string) {
  return { min: decimalText(low, locale), max: decimalText(high, locale) };
}

export function checkupRows({ pregnancy, at, t, dateText }: ReportFacts): ReportRow[] {
  /** None for those to come, and for one that passed but isn't for everybody. */
  function state(checkup: PregnancyCheckup): string | null {
    // The order of the checks matters: a date of completion wins over the status, so a check-up
    // that is done but still in its weeks shows its date and not that it is due.
    const { status, doneOn, conditional } = checkup;
    if (doneOn) return t(doneText(checkup), { date: dateText(doneOn) });
    if (status === 'now') return t('pregnancy.report.checkupNow');
    // For everybody else's check-ups a missing mark is worth a row; a conditional one may simply
    // not have applied.
    return status === 'missed' && !conditional ? t('pregnancy.report.checkupUnmarked') : null;
  }

  // Filters while it maps and keeps the order in which the check-ups were built.
  return buildCheckups(pregnancy, at).flatMap((checkup) => {
    const value = state(checkup);
    return value ? { label: checkupTitle(checkup, t), value } : [];
  });
}
