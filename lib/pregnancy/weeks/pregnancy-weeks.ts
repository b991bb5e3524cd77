/*
 * Holds a size for each week from 4 to 42, and finds and words the right one. `weekInfo` brings
 * any number to a row of the table. `openingWeek` passes the week asked for, or the one reached,
 * through it, and `formatSize` writes out a row in the user's language. A row is found by its
 * position, so the rows must stay in order, without gaps, from `FIRST_WEEK` to `LAST_WEEK`.
 */
import { dueDateOf, gestationalAge, pregnancyNow } from '@/data/pregnancy/pregnancy-calendar';
import type { PregnancyRecord } from '@/data/records/baby';
import { decimalText } from '@/data/values/decimal-text';
import type { Translate } from '@/i18n/i18n';

/**
 * Has to equal the week of the first row, since `weekInfo` subtracts it to get the index.
 */
export const FIRST_WEEK = 4;
/**
 * Has to equal the week of the last row. If it were higher, a week past the end would find no row
 * and fall back to the first one.
 */
export const LAST_WEEK = 42;

/**
 * By the week in progress. The two jumps are meant: from week 14 the weight is the WHO's median, and from week 20 the
 * length goes to the heel, no longer to the bottom.
 */
export const PREGNANCY_WEEKS = [
  { week: 4, size: 'poppySeed', icon: 'sprout', lengthCm: 0.1, weightG: null },
  { week: 5, size: 'sesameSeed', icon: 'sprout', lengthCm: 0.2, weightG: null },
  { week: 6, size: 'lentil', icon: 'bean', lengthCm: 0.5, weightG: null },
  { week: 7, size: 'blueberry', icon: 'grape', lengthCm: 1, weightG: null },
  { week: 8, size: 'raspberry', icon: 'cherry', lengthCm: 1.6, weightG: 1 },
  { week: 9, size: 'cherry', icon: 'cherry', lengthCm: 2.3, weightG: 2 },
  { week: 10, size: 'strawberry', icon: 'cherry', lengthCm: 3.1, weightG: 4 },
  { week: 11, size: 'fig', icon: 'apple', lengthCm: 4.1, weightG: 7 },
  { week: 12, size: 'lime', icon: 'citrus', lengthCm: 5.4, weightG: 14 },
  { week: 13, size: 'lemon', icon: 'citrus', lengthCm: 7.4, weightG: 23 },
  { week: 14, size: 'peach', icon: 'apple', lengthCm: 8.7, weightG: 90 },
  { week: 15, size: 'apple', icon: 'apple', lengthCm: 10.1, weightG: 114 },
  { week: 16, size: 'avocado', icon: 'apple', lengthCm: 11.6, weightG: 144 },
  { week: 17, size: 'pear', icon: 'apple', lengthCm: 13, weightG: 179 },
  { week: 18, size: 'sweetPotato', icon: 'carrot', lengthCm: 14.2, weightG: 222 },
  { week: 19, size: 'mango', icon: 'apple', lengthCm: 15.3, weightG: 272 },
  { week: 20, size: 'banana', icon: 'banana', lengthCm: 25.6, weightG: 330 },
  { week: 21, size: 'carrot', icon: 'carrot', lengthCm: 26.7, weightG: 398 },
  { week: 22, size: 'papaya', icon: 'apple', lengthCm: 27.8, weightG: 476 },
  { week: 23, size: 'grapefruit', icon: 'citrus', lengthCm: 28.9, weightG: 565 },
  { week: 24, size: 'corn', icon: 'wheat', lengthCm: 30, weightG: 665 },
  { week: 25, size: 'cauliflower', icon: 'salad', lengthCm: 34.6, weightG: 778 },
  { week: 26, size: 'lettuce', icon: 'leafyGreen', lengthCm: 35.6, weightG: 902 },
  { week: 27, size: 'broccoli', icon: 'salad', lengthCm: 36.6, weightG: 1039 },
  { week: 28, size: 'eggplant', icon: 'leafyGreen', lengthCm: 37.6, weightG: 1189 },
  { week: 29, size: 'butternut', icon: 'carrot', lengthCm: 38.6, weightG: 1350 },
  { week: 30, size: 'cabbage', icon: 'salad', lengthCm: 39.9, weightG: 1523 },
  { week: 31, size: 'coconut', icon: 'nut', lengthCm: 41.1, weightG: 1707 },
  { week: 32, size: 'squash', icon: 'carrot', lengthCm: 42.4, weightG: 1901 },
  { week: 33, size: 'pineapple', icon: 'citrus', lengthCm: 43.7, weightG: 2103 },
  { week: 34, size: 'cantaloupe', icon: 'citrus', lengthCm: 45, weightG: 2312 },
  { week: 35, size: 'honeydew', icon: 'citrus', lengthCm: 46.2, weightG: 2527 },
  { week: 36, size: 'romaine', icon: 'leafyGreen', lengthCm: 47.4, weightG: 2745 },
  { week: 37, size: 'chard', icon: 'leafyGreen', lengthCm: 48.6, weightG: 2966 },
  { week: 38, size: 'leek', icon: 'leafyGreen', lengthCm: 49.8, weightG: 3186 },
  { week: 39, size: 'watermelon', icon: 'citrus', lengthCm: 50.7, weightG: 3403 },
  { week: 40, size: 'pumpkin', icon: 'citrus', lengthCm: 51.2, weightG: 3617 },
  { week: 41, size: 'pumpkin', icon: 'citrus', lengthCm: 51.5, weightG: 3700 },
  { week: 42, size: 'pumpkin', icon: 'citrus', lengthCm: 51.7, weightG: 3800 },
] as const;

/**
 * A union of the literal rows, so `size` and `icon` are exact strings and not just text. A
 * translation key built from `size` can be checked by the compiler for that reason.
 */
export type PregnancyWeek = (typeof PREGNANCY_WEEKS)[number];

/** The nearest row for a week that the table doesn't have. */
export function weekInfo(week: number): PregnancyWeek {
  // 12.9 is floored to 12 and gives index 8, the row of week 12. 50 and Infinity are capped at 42,
  // index 38. Week 2 gives −2 and NaN stays NaN: neither is an index, so the first row steps in.
  // The cap alone wouldn't cover those.
  return PREGNANCY_WEEKS[Math.min(Math.floor(week), LAST_WEEK) - FIRST_WEEK] ?? PREGNANCY_WEEKS[0];
}

/** The week that a link asks for, or else the one that the pregnancy has reached. */
export function openingWeek(
  asked: string | undefined,
  record: PregnancyRecord | null | undefined,
  now: Date,
): number {
  // The week in progress, one more than the full weeks: 30 full weeks give 31. `pregnancyNow`
  // stands in for the time, so the week stops at the birth. With no record there is nothing to
  // count, and the table's first week is used.
  const reached = record
    ? gestationalAge(dueDateOf(record), pregnancyNow(record, now)).currentWeek
    : FIRST_WEEK;
  // `||` and not `??`, because a link without a usable week gives NaN or 0: "soon", "0" and a
  // missing value all open the week reached. "50" is a number and is kept, then brought to 42 by
  // `weekInfo`.
  return weekInfo(Number(asked) || reached).week;
}

export function formatSize({ lengthCm, weightG }: PregnancyWeek, t: Translate, language: string): string {
  const number = (value: number) => decimalText(value, language);
  const cm = number(lengthCm);
  // Weeks 4 to 7 have no weight, so only the length is told.
  if (weightG === null) return t('pregnancy.home.sizeLength', { cm });
  // Grams are whole in the table and are shown as they are. From 1000 on it is kilos through
  // `decimalText`: 1189 g gives 1.189 and reads as 1.2 kg, or 1,2 kg in Catalan.
  const weight = weightG < 1000 ? `${weightG} g` : `${number(weightG / 1000)} kg`;
  return t('pregnancy.home.sizeValue', { cm, weight });
}
