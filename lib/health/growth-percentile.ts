import type { Sex } from '@/data/baby';

import { type GrowthMeasure, type Lms, WHO_LMS } from './who-lms';

const LAST_MONTH = 60;

/** Where a measure in grams or millimetres stands among a hundred children; none where the standards don't reach. */
export function percentileOf(
  sex: Sex | null,
  measure: GrowthMeasure,
  ageMonths: number,
  stored: number,
): number | null {
  const lms = sex && lmsAt(sex, measure, ageMonths);
  if (!lms || stored <= 0) return null;
  return 100 * normalDistribution(zScore(stored / (measure === 'weight' ? 1000 : 10), lms));
}

/** Between two months the curves are straight. */
export function lmsAt(sex: Sex, measure: GrowthMeasure, ageMonths: number): Lms | null {
  if (ageMonths < 0 || ageMonths > LAST_MONTH) return null;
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

/** The share of values below `z`, by formula 26.2.17 of Abramowitz and Stegun. */
function normalDistribution(z: number): number {
  const t = 1 / (1 + 0.2316419 * Math.abs(z));
  const density = 0.3989423 * Math.exp((-z * z) / 2);
  const above =
    density * t * (0.3193815 + t * (-0.3565638 + t * (1.781478 + t * (-1.821256 + t * 1.330274))));
  return z > 0 ? 1 - above : above;
}
