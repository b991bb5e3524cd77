/*
 * Turns a baby's measurements and the WHO curves into pixel positions and SVG paths, without
 * drawing anything. The age sets how many months the chart spans, the span sets how far the curves
 * run, and curves and measurements together set the range of values. Two scales made from these
 * then place the grid, the curves, the dots and the line between them.
 */
import type { Sex } from '@/data/records/baby';
import { clamp } from '@/data/values/statistics';

import { type CurvePoint, MAX_MONTHS, percentileCurves, toWhoUnits } from './growth-percentile';
import type { GrowthPoint } from './growth-points';
import type { GrowthMeasure } from './who-lms';

export const CHART_HEIGHT = 260;
export const CHART_MARGIN = { left: 36, right: 34, top: 12, bottom: 28 } as const;

const SHORTEST_SPAN = 6;
const MONTHS_AHEAD = 2;

export interface ChartContent {
  sex: Sex;
  measure: GrowthMeasure;
  /** Oldest first. */
  points: readonly GrowthPoint[];
  ageMonths: number;
}

interface Place {
  x: number;
  y: number;
}

/** Where everything stands on a growth chart of this width. */
export function chartLayout({ sex, measure, points, ageMonths }: ChartContent, width: number) {
  // The newest point may be older than `ageMonths`; without a point, or without an age for it,
  // `ageMonths` decides.
  const oldest = Math.max(ageMonths, points.at(-1)?.months ?? 0);
  // At 31 months the chart runs to 33, at 1 month to 6, and at 66 months it stops at 60.
  const span = clamp(Math.ceil(oldest) + MONTHS_AHEAD, SHORTEST_SPAN, MAX_MONTHS);
  const curves = percentileCurves(sex, measure, span);
  const own = points
    .flatMap(({ months, stored }) => (months === null ? [] : { months, value: toWhoUnits(measure, stored) }))
    .filter(({ months }) => months <= span);

  // The baby's own values count too, so a weight of 0.9 kg pulls `low` down to 0 instead of
  // falling off the chart.
  const values = [...curves.flatMap((curve) => curve.points), ...own].map(({ value }) => value);
  const low = Math.floor(Math.min(...values));
  const high = Math.ceil(Math.max(...values));

  const { left, right, top, bottom } = CHART_MARGIN;
  const xOf = (months: number) => left + (months / span) * (width - left - right);
  // SVG counts y downwards, so `high` lands at 12 and `low` at 232.
  const yOf = (value: number) => top + (1 - (value - low) / (high - low)) * (CHART_HEIGHT - top - bottom);
  const place = ({ months, value }: CurvePoint): Place => ({ x: xOf(months), y: yOf(value) });

  // From 2 to 10 kg the step is 2. A step of 0 would make `steps` divide by zero.
  const valueStep = Math.max(1, Math.round((high - low) / 4));
  const monthStep = span <= 12 ? 2 : span <= 24 ? 6 : 12;
  return {
    grid: steps(low, high, valueStep).map((value) => ({ value, y: yOf(value) })),
    months: steps(0, span, monthStep).map((months) => ({ months, x: xOf(months) })),
    curves: curves.map(({ p, points: along }) => ({
      p,
      path: pathThrough(along.map(place)),
      endY: yOf(along.at(-1)?.value ?? low),
    })),
    dots: own.map(place),
    line: own.length > 1 ? pathThrough(own.map(place)) : null,
  };
}

/**
 * Includes `from`, but `to` only if a step lands on it: 0 to 33 by 12 gives 0, 12, 24.
 */
function steps(from: number, to: number, step: number): number[] {
  return Array.from({ length: Math.floor((to - from) / step) + 1 }, (_, index) => from + index * step);
}

function pathThrough(places: readonly Place[]): string {
  return `M${places.map(({ x, y }) => `${x.toFixed(1)} ${y.toFixed(1)}`).join('L')}`;
}
