import type { Entry, GrowthData } from '@/data/entry/entry';
import type { Baby } from '@/data/records/baby';
import { startOfDay } from '@/data/time/dates';
import { correctedAgeSince, correctedBirthDate, exactAgeMonths } from '@/food/baby-age';
import type { UnitConverters } from '@/settings/units';

import { percentileOf } from './growth-percentile';
import type { GrowthMeasure } from './who-lms';

const FIELDS = { weight: 'weightG', length: 'lengthMm', head: 'headMm' } as const satisfies Record<
  GrowthMeasure,
  keyof GrowthData
>;

/** One measurement. */
export interface GrowthPoint {
  entryId: string;
  date: Date;
  /** The age then, as the standards count it; none before they begin. */
  months: number | null;
  /** In grams or millimetres. */
  stored: number;
  percentile: number | null;
}

type Measured = Pick<Baby, 'sex' | 'birthDate' | 'gestationWeeks'>;

/** Corrected for a preterm baby. None until the due date: the standards begin with babies born at term. */
function standardAge({ birthDate, gestationWeeks }: Measured, at: Date): number | null {
  const isPreterm = correctedBirthDate(birthDate, gestationWeeks, at) !== null;
  if (isPreterm && !correctedAgeSince(birthDate, gestationWeeks, at)) return null;
  return exactAgeMonths(birthDate, gestationWeeks, at);
}

/** Where a measure in grams or millimetres stood on that day among children of the same age. */
export function percentileAt(
  baby: Measured,
  at: Date,
  measure: GrowthMeasure,
  stored: number,
): number | null {
  const months = standardAge(baby, at);
  return months === null ? null : percentileOf(baby.sex, measure, months, stored);
}

/** Oldest first. What lies before the day of the birth is no measurement of the child. */
export function growthPoints(
  baby: Measured,
  entries: readonly Entry<'growth'>[],
  measure: GrowthMeasure,
): GrowthPoint[] {
  const points = entries.flatMap(({ id, startedAt, data }) => {
    const stored = data[FIELDS[measure]];
    if (!stored || startedAt < startOfDay(baby.birthDate)) return [];
    return {
      entryId: id,
      date: startedAt,
      months: standardAge(baby, startedAt),
      stored,
      percentile: percentileAt(baby, startedAt, measure, stored),
    };
  });
  // By date: not all have an age.
  return points.sort((a, b) => a.date.getTime() - b.date.getTime());
}

/** In the units that the user has chosen. */
export function formatMeasure(
  measure: GrowthMeasure,
  stored: number,
  units: Pick<UnitConverters, 'weight' | 'length'>,
): string {
  return units[measure === 'weight' ? 'weight' : 'length'].format(stored);
}
