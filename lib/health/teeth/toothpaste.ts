import { ageParts } from '@/data/time/dates';

/** How much toothpaste, and with how much fluoride: the first row whose age the child hasn't completed yet. */
export const TOOTHPASTE = [
  { untilMonths: 36, ppm: 1000, amount: 'rice' },
  { untilMonths: 72, ppm: 1000, amount: 'pea' },
  { untilMonths: Infinity, ppm: 1450, amount: 'strip' },
] as const;

/** By the real age, also of a preterm baby. */
export function toothpasteFor(birth: Date, now: Date = new Date()): (typeof TOOTHPASTE)[number] {
  const { months } = ageParts(birth, now);
  return TOOTHPASTE.find(({ untilMonths }) => months < untilMonths) ?? TOOTHPASTE[2];
}
