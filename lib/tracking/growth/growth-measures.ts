import type { GrowthData } from '@/data/entry/entry';
import type { Baby } from '@/data/records/baby';
import { percentileAt } from '@/health/growth/growth-points';
import type { GrowthMeasure } from '@/health/growth/who-lms';
import type { UnitConverter, UnitConverters } from '@/settings/units';

/** Beyond these percentiles a slip of the finger is likelier than the value, also with a small twin. */
const USUAL = [0.001, 99.999] as const;

interface Measure {
  /** Its name in the entry. */
  field: keyof GrowthData;
  name: GrowthMeasure;
  unit: 'weight' | 'length';
}

export const GROWTH_MEASURES: readonly Measure[] = [
  { field: 'weightG', name: 'weight', unit: 'weight' },
  { field: 'lengthMm', name: 'length', unit: 'length' },
  { field: 'headMm', name: 'head', unit: 'length' },
];

/** As the fields show them, 0 for what wasn't measured. */
export type ShownGrowth = Record<keyof GrowthData, number>;

type Units = Pick<UnitConverters, 'weight' | 'length'>;

export function shownGrowth(
  { weightG = 0, lengthMm = 0, headMm = 0 }: GrowthData,
  units: Units,
): ShownGrowth {
  return {
    weightG: units.weight.toDisplay(weightG),
    lengthMm: units.length.toDisplay(lengthMm),
    headMm: units.length.toDisplay(headMm),
  };
}

/** What is stored: only what was measured, and to the gram as it was while the shown value stays the same. */
export function growthRecord(shown: ShownGrowth, before: GrowthData, units: Units): GrowthData {
  const stored = (field: keyof GrowthData, unit: UnitConverter) => {
    const known = before[field] ?? 0;
    const value = shown[field] === unit.toDisplay(known) ? known : unit.fromDisplay(shown[field]);
    return value > 0 ? value : undefined;
  };
  return {
    weightG: stored('weightG', units.weight),
    lengthMm: stored('lengthMm', units.length),
    headMm: stored('headMm', units.length),
  };
}

/** Whether hardly any child of this age measures that much, or that little. */
export function isUnusual(
  baby: Pick<Baby, 'sex' | 'birthDate' | 'gestationWeeks'>,
  at: Date,
  measure: GrowthMeasure,
  stored: number,
): boolean {
  const percentile = percentileAt(baby, at, measure, stored);
  return percentile !== null && (percentile < USUAL[0] || percentile > USUAL[1]);
}
