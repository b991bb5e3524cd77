import { roundToTenth } from './statistics';

/** Kept for the whole run: a format is slow to make and quick to use. */
const formats = new Map<string, Intl.NumberFormat>();

/** With one decimal at most. */
export function decimalText(value: number, language: string): string {
  const format = formats.get(language) ?? new Intl.NumberFormat(language, { maximumFractionDigits: 1 });
  formats.set(language, format);
  return format.format(roundToTenth(value));
}

/** For a text that shows an average as `n`: its plural goes by the number as it is written. A dash where there is none. */
export function averageValues(value: number | null, language: string): { count: number; n: string } {
  return value === null
    ? { count: 0, n: '—' }
    : { count: roundToTenth(value), n: decimalText(value, language) };
}
