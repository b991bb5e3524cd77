/*
 * Puts kilograms into the user's unit, with one rounding in shownWeight that fields and texts
 * share.
 */
import { roundToTenth } from '@/data/values/statistics';
import type { UnitConverter } from '@/settings/units';

/** In the user's unit. An adult's scales show one decimal. */
export function shownWeight(kg: number, weight: UnitConverter): number {
  // The converter counts in grams.
  return roundToTenth(weight.toDisplay(kg * 1000));
}

export function weightText(kg: number, weight: UnitConverter): string {
  // Rounded first and turned back into grams, so the text agrees with the field.
  return weight.format(weight.fromDisplay(shownWeight(kg, weight)));
}

export function gainText(kg: number, weight: UnitConverter): string {
  // No change at all gets a plus.
  return `${kg < 0 ? '−' : '+'}${weightText(Math.abs(kg), weight)}`;
}
