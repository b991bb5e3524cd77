import type { GrowthData } from '@/data/entry/entry';
import { type GrowthErrors, validateGrowth } from '@/data/entry/validate-entry';
import { weeksAtBirth } from '@/data/pregnancy/pregnancy-calendar';
import { latestNow } from '@/data/time/dates';

import type { PregnancyProfile } from '../record/pregnancy-profile';
import { givenName, type SexChoice } from '../setup/pregnancy-draft';

/** One baby in the form. A measure of 0 is not given. */
export interface Newborn {
  name: string;
  sex: SexChoice;
  weightKg: number;
  lengthCm: number;
}

export const MOST_WEIGHT_KG = 10;
export const MOST_LENGTH_CM = 80;
const EARLIEST_WEEK = 22;

/** The first is the profile of the pregnancy itself. */
export function openedNewborns(baby: PregnancyProfile, defaultName: string): Newborn[] {
  const { babies = 1, sexes = [] } = baby.pregnancy;
  const blank = { name: '', weightKg: 0, lengthCm: 0 };
  const siblings = Array.from({ length: babies - 1 }, (_, index): Newborn => ({
    ...blank,
    sex: sexes[index] ?? 'none',
  }));
  return [{ ...blank, name: givenName(baby, defaultName), sex: baby.sex ?? 'none' }, ...siblings];
}

export function birthTimeError(time: Date, due: Date, now: number) {
  if (time > latestNow(now)) return 'pregnancy.born.future';
  return weeksAtBirth(due, time) < EARLIEST_WEEK ? 'pregnancy.born.tooEarly' : null;
}

/** One who was stillborn may be left without a name: only who has one gets a profile. */
export function namedOf(newborns: readonly Newborn[]): Newborn[] {
  return newborns.filter(({ name }) => name.trim() !== '');
}

/** Measured, and without the diary that would keep it. */
export function isUnkept({ name, weightKg, lengthCm }: Newborn): boolean {
  return name.trim() === '' && weightKg + lengthCm > 0;
}

/** Too much is mostly grams or millimetres in the place of kilograms or centimetres. */
export function faultsOf({ weightKg, lengthCm }: Newborn) {
  return { weight: weightKg > MOST_WEIGHT_KG, length: lengthCm > MOST_LENGTH_CM };
}

/** What a growth entry can't hold, such as a length in metres. */
export function unusualOf(newborn: Newborn): GrowthErrors {
  const { weightG, lengthMm } = validateGrowth(measuresOf(newborn));
  return { weightG, lengthMm };
}

export function isSound(newborn: Newborn): boolean {
  return !Object.values({ ...faultsOf(newborn), ...unusualOf(newborn) }).some(Boolean);
}

/** Empty when nothing was measured. */
export function measuresOf({ weightKg, lengthCm }: Newborn): GrowthData {
  const weightG = Math.round(weightKg * 1000);
  const lengthMm = Math.round(lengthCm * 10);
  return { ...(weightG > 0 && { weightG }), ...(lengthMm > 0 && { lengthMm }) };
}
