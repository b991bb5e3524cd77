import { roundToTenth } from '@/data/values/statistics';
import { INCH_MM, OUNCE_ML, POUND_G } from '@/settings/units';

/** 0 for what is no amount: a negative number, one too large to reckon with, or no number at all. */
export function amount(value: unknown): number {
  return typeof value === 'number' && value > 0 && value <= Number.MAX_SAFE_INTEGER ? value : 0;
}

/** The amount that a text begins with; a comma is a decimal point. */
export function numberIn(text = ''): number {
  return amount(Number.parseFloat(text.replace(',', '.')));
}

export interface Figure {
  value: number;
  /** In small letters. */
  unit: string;
  /** Number and unit as they are written, and where they begin. */
  text: string;
  index: number;
}

/**
 * Makes a search for the first number that is followed by one of `units`, a pattern. It tries each run of digits once,
 * from its beginning: tried from every digit, a long one would take minutes. A negative number is passed over.
 */
export function figureBefore(units: string): (text: string) => Figure | undefined {
  const pattern = new RegExp(`(?<![\\d.,])(?<!(?:^|\\s)-),*([\\d.][\\d.,]*)\\s*(?:°\\s*)?(${units})`, 'i');
  return (text) => {
    const match = pattern.exec(text);
    if (!match) return undefined;
    const [whole, number, unit = ''] = match;
    return {
      value: numberIn(number),
      unit: unit.toLowerCase(),
      text: whole.replace(/^,+/, ''),
      index: match.index,
    };
  };
}

export function millilitres(value: number, ounces: boolean): number {
  return ounces ? value * OUNCE_ML : value;
}

/** Of inches, or else of centimetres. */
export function millimetres(value: number, inches: boolean): number {
  return value * (inches ? INCH_MM : 10);
}

const GRAMS = { g: 1, kg: 1000, oz: POUND_G / 16, lb: POUND_G };

export function grams(value: number, unit: keyof typeof GRAMS): number {
  return value * GRAMS[unit];
}

export function celsius(value: number, fahrenheit: boolean): number {
  return fahrenheit ? roundToTenth(((value - 32) * 5) / 9) : value;
}
