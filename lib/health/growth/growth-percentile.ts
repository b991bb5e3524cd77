import type { Sex } from '@/data/records/baby';

import { type GrowthMeasure, type Lms, WHO_LMS } from './who-lms';

export const MAX_MONTHS = 60;

const PERCENTILE_LINES = [
  { p: 3, z: -1.881 },
  { p: 15, z: -1.036 },
  { p: 50, z: 0 },
  { p: 85, z: 1.036 },
  { p: 97, z: 1.881 },
] as const;

/** In kilograms or centimetres. */
export interface CurvePoint {
  months: number;
  value: number;
}

export interface PercentileCurve {
  p: number;
  points: CurvePoint[];
}

/** Where a measure in grams or millimetres stands among a hundred children; none where the standards don't reach. */
export function percentileOf(
  sex: Sex | null,
  measure: GrowthMeasure,
  ageMonths: number,
  stored: number,
): number | null {
  const lms = sex && lmsAt(sex, measure, ageMonths);
  if (!lms || stored <= 0) return null;
  return 100 * normalDistribution(zScore(toWhoUnits(measure, stored), lms));
}

export function percentileLabel(percentile: number): string {
  if (percentile < 1) return '< P1';
  return percentile > 99 ? '> P99' : `P${Math.round(percentile)}`;
}

/** The lines of a chart, with a point for every half month from birth. */
export function percentileCurves(sex: Sex, measure: GrowthMeasure, lastMonths: number): PercentileCurve[] {
  const halves = Math.ceil(Math.min(lastMonths, MAX_MONTHS) * 2);
  const ages = Array.from({ length: halves + 1 }, (_, half) => half / 2);
  return PERCENTILE_LINES.map(({ p, z }) => ({
    p,
    points: ages.flatMap((months) => {
      const lms = lmsAt(sex, measure, months);
      return lms ? { months, value: valueAt(z, lms) } : [];
    }),
  }));
}

/** Grams as kilograms, millimetres as centimetres. */
export function toWhoUnits(measure: GrowthMeasure, stored: number): number {
  return stored / (measure === 'weight' ? 1000 : 10);
}

/** Between two months the curves are straight. */
export function lmsAt(sex: Sex, measure: GrowthMeasure, ageMonths: number): Lms | null {
  if (ageMonths < 0 || ageMonths > MAX_MONTHS) return null;
  const table = WHO_LMS[sex][measure];
  const month = Math.floor(ageMonths);
  const row = table[month];
  const next = table[month + 1] ?? row;
  if (!row || !next) return null;
  const between = (from: number, to: number) => from + (to - from) * (ageMonths - month);
  return [between(row[0], next[0]), between(row[1], next[1]), between(row[2], next[2])];
}

/** How many standard deviations a value is away from the median. */
function zScore(value: number, [l, m, s]: Lms): number {
  return l === 0 ? Math.log(value / m) / s : ((value / m) ** l - 1) / (l * s);
}

function valueAt(z: number, [l, m, s]: Lms): number {
  return l === 0 ? m * Math.exp(s * z) : m * (1 + l * s * z) ** (1 / l);
}

/** The share of values below `z`, by formula 26.2.17 of Abramowitz and Stegun. */
function normalDistribution(z: number): number {
  const t = 1 / (1 + 0.2316419 * Math.abs(z));
  const density = 0.3989423 * Math.exp((-z * z) / 2);
  const above =
    density * t * (0.3193815 + t * (-0.3565638 + t * (1.781478 + t * (-1.821256 + t * 1.330274))));
  return z > 0 ? 1 - above : above;
}
