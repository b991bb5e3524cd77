export type Separator = '.' | ',';

/** What can be typed as an amount, whichever separator the language writes. */
const AMOUNT = /^\d*[.,]?\d*$/;

export function decimalSeparator(language: string): Separator {
  return (1.5).toLocaleString(language).charAt(1) === ',' ? ',' : '.';
}

/** None for a text that isn't an amount. Without any digit it is 0, as an empty field is. */
export function readAmount(text: string): number | null {
  if (!AMOUNT.test(text)) return null;
  const amount = /\d/.test(text) ? Number(text.replace(',', '.')) : 0;
  // Beyond it digits get lost, and a sum or another unit may be infinite.
  return amount <= Number.MAX_SAFE_INTEGER ? amount : null;
}

export function writeAmount(amount: number, separator: Separator): string {
  return String(amount).replace('.', separator);
}

/** One step up or down, never below 0, with as many decimals as the step has and at least one. */
export function stepAmount(amount: number, step: number, direction: 1 | -1): number {
  const decimals = String(step).split('.')[1]?.length ?? 1;
  const scale = 10 ** decimals;
  return Math.max(0, Math.round((amount + direction * step) * scale) / scale);
}
