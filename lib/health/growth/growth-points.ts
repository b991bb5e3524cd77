import type { Entry, GrowthData } from '@/data/entry/entry';
import type { Baby } from '@/data/records/baby';
import { startOfDay } from '@/data/time/dates';
import { babyAgeMonths } from '@/food/baby-age';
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
  /** The age then, corrected for a preterm baby. */
  months: number;
  /** In grams or millimetres. */
  stored: number;
  percentile: number | null;
}

/** Oldest first. What lies before the day of the birth is no measurement of the child. */
export function growthPoints(
  { sex, birthDate, gestationWeeks }: Pick<Baby, 'sex' | 'birthDate' | 'gestationWeeks'>,
  entries: readonly Entry<'growth'>[],
  measure: GrowthMeasure,
): GrowthPoint[] {
  const points = entries.flatMap(({ id, startedAt, data }) => {
    const stored = data[FIELDS[measure]];
    if (!stored || startedAt < startOfDay(birthDate)) return [];
    const months = babyAgeMonths(birthDate, gestationWeeks, startedAt);
    return {
      entryId: id,
      date: startedAt,
      months,
      stored,
      percentile: percentileOf(sex, measure, months, stored),
    };
  });
  // By date, not by age: until a preterm baby's due date all have 0 months.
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
