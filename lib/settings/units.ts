import type { Formatters } from '@/data/entry/describe-entry';

export const VOLUME_UNITS = ['ml', 'oz'] as const;
export const WEIGHT_UNITS = ['kg', 'lb'] as const;
export const LENGTH_UNITS = ['cm', 'in'] as const;

export type VolumeUnit = (typeof VOLUME_UNITS)[number];
export type WeightUnit = (typeof WEIGHT_UNITS)[number];
export type LengthUnit = (typeof LENGTH_UNITS)[number];

export interface Units {
  volumeUnit: VolumeUnit;
  weightUnit: WeightUnit;
  lengthUnit: LengthUnit;
}

/** Between what is stored, whole grams or millimetres, and what is shown. */
export interface UnitConverter<Unit extends string = string> {
  unit: Unit;
  /** What one press of an amount field adds. */
  step: number;
  toDisplay(stored: number): number;
  fromDisplay(shown: number): number;
  format(stored: number): string;
}

export interface UnitConverters {
  weight: UnitConverter<WeightUnit>;
  length: UnitConverter<LengthUnit>;
  /** Volumes are stored in whole millilitres. */
  toDisplayVolume(ml: number): number;
  /** Not rounded: what is stored is whole, what was typed isn't. */
  fromDisplayVolume(shown: number): number;
  formatVolume(ml: number): string;
  formatters: Formatters;
}

interface Measure<Unit extends string> {
  unit: Unit;
  /** Stored units in one of these. */
  size: number;
  decimals: number;
  step: number;
}

export const POUND_G = 453.592;
export const INCH_MM = 25.4;
export const OUNCE_ML = 29.5735;

const KILOGRAMS: Measure<WeightUnit> = { unit: 'kg', size: 1000, decimals: 3, step: 0.05 };
const POUNDS: Measure<WeightUnit> = { unit: 'lb', size: POUND_G, decimals: 2, step: 0.1 };
const CENTIMETRES: Measure<LengthUnit> = { unit: 'cm', size: 10, decimals: 1, step: 0.5 };
const INCHES: Measure<LengthUnit> = { unit: 'in', size: INCH_MM, decimals: 2, step: 0.25 };

/** A number and its unit stay on one line. */
const NO_BREAK_SPACE = '\u00A0';

/** For the chosen units, with numbers as the language writes them. */
export function unitConverters({ volumeUnit, weightUnit, lengthUnit }: Units, language: string) {
  // Slow to make on a phone, and the converters are made anew for every setting that the start reads.
  let numbers: Intl.NumberFormat | undefined;
  function write(shown: number, unit: string): string {
    numbers ??= new Intl.NumberFormat(language);
    return numbers.format(shown) + NO_BREAK_SPACE + unit;
  }

  function converter<Unit extends string>(measure: Measure<Unit>): UnitConverter<Unit> {
    const { unit, size, decimals, step } = measure;
    const toDisplay = (stored: number) => round(stored / size, decimals);
    return {
      unit,
      step,
      toDisplay,
      fromDisplay: (shown) => Math.round(shown * size),
      format: (stored) => write(toDisplay(stored), unit),
    };
  }

  const ounces = volumeUnit === 'oz';
  const weight = converter(weightUnit === 'lb' ? POUNDS : KILOGRAMS);
  const length = converter(lengthUnit === 'in' ? INCHES : CENTIMETRES);
  const toDisplayVolume = (ml: number) => (ounces ? round(ml / OUNCE_ML, 1) : Math.round(ml));
  const formatVolume = (ml: number) => write(toDisplayVolume(ml), ounces ? 'oz' : 'mL');
  return {
    weight,
    length,
    toDisplayVolume,
    fromDisplayVolume: (shown) => (ounces ? shown * OUNCE_ML : shown),
    formatVolume,
    formatters: { formatVolume, formatWeight: weight.format, formatLength: length.format },
  } satisfies UnitConverters;
}

/** As scales for babies show it: what stands after the point of a number of pounds isn't ounces. */
export function poundsAndOunces(grams: number): string {
  const ounces = Math.round((grams / POUND_G) * 16);
  return `${Math.floor(ounces / 16)}${NO_BREAK_SPACE}lb ${ounces % 16}${NO_BREAK_SPACE}oz`;
}

function round(value: number, decimals: number): number {
  const scale = 10 ** decimals;
  return Math.round(value * scale) / scale;
}
