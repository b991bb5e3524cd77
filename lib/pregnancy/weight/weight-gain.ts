import { TERM_WEEKS } from '@/data/pregnancy/pregnancy-calendar';
import type { PregnancyRecord } from '@/data/records/baby';
import { calendarDaysBetween, isSameDay } from '@/data/time/dates';
import { clamp } from '@/data/values/statistics';

export type BmiGroup = 'under' | 'normal' | 'over' | 'obese';
export type GainStatus = 'below' | 'within' | 'above';
/** In kilograms. */
export type GainRange = readonly [low: number, high: number];

/** The IOM's of 2009. It gives none for twins of an underweight mother, and none of their own for triplets. */
const TOTAL_GAIN: Record<BmiGroup, { one: GainRange; more: GainRange | null }> = {
  under: { one: [12.5, 18], more: null },
  normal: { one: [11.5, 16], more: [17, 25] },
  over: { one: [7, 11.5], more: [14, 23] },
  obese: { one: [5, 9], more: [11, 19] },
};

const FIRST_TRIMESTER = { lastWeek: 13, low: 0.5, high: 2 };

/** Of the weight before. Vomiting that goes so far needs treatment. */
const GREAT_LOSS = 0.05;
/** From the oldest weighing of these days: clothes, meals and another scale make up to three kilograms. */
const CHANGE_DAYS = 14;
const GREAT_CHANGE = { gained: 4.5, lost: 3.5 };
/** Then it is no news any more. */
const TOLD_DAYS = 7;

/** To two decimals, or 64 kg at 160 cm would fall just short of 25. */
export function bmi(kg: number, heightCm: number): number {
  return Math.round((kg / (heightCm / 100) ** 2) * 100) / 100;
}

export function bmiGroup(index: number): BmiGroup {
  if (index < 18.5) return 'under';
  if (index < 25) return 'normal';
  return index < 30 ? 'over' : 'obese';
}

/** None until both the weight before and the height are known. */
export function bmiGroupOf({ prePregnancyKg, heightCm }: PregnancyRecord): BmiGroup | null {
  return prePregnancyKg && heightCm ? bmiGroup(bmi(prePregnancyKg, heightCm)) : null;
}

export function totalGainRange(group: BmiGroup, babies = 1): GainRange | null {
  return TOTAL_GAIN[group][babies > 1 ? 'more' : 'one'];
}

/** A straight line through the first trimester, and a steeper one from there to the total. */
export function gainRangeAt(group: BmiGroup, week: number, babies = 1): GainRange | null {
  const total = totalGainRange(group, babies);
  if (!total) return null;
  const { lastWeek, low, high } = FIRST_TRIMESTER;
  const within = clamp(week, 0, TERM_WEEKS);
  if (within <= lastWeek) return [(low * within) / lastWeek, (high * within) / lastWeek];
  const share = (within - lastWeek) / (TERM_WEEKS - lastWeek);
  return [low + (total[0] - low) * share, high + (total[1] - high) * share];
}

/** To the gram, or from 62.4 to 64.4 would be a little more than 2. */
export function gainBetween(earlierKg: number, laterKg: number): number {
  return grams(laterKg - earlierKg) / 1000;
}

export function gainStatus(gain: number, [low, high]: GainRange): GainStatus {
  if (grams(gain) < grams(low)) return 'below';
  return grams(gain) > grams(high) ? 'above' : 'within';
}

export interface Weighed {
  kg: number;
  at: Date;
}

/** Nothing to leave for the next check-up: much less than before the pregnancy, or a great change in a few days. */
export function weightAlarm(
  weighings: readonly Weighed[],
  beforeKg: number | undefined,
  now: Date,
): 'lost' | 'gained' | null {
  // Newest first. Who logs another on the same day has mistyped the first, or has eaten.
  const [latest, ...earlier] = weighings.filter(({ at }, index) => {
    const later = weighings[index - 1];
    return !later || !isSameDay(at, later.at);
  });
  if (!latest) return null;
  const oldest = earlier.findLast(({ at }) => calendarDaysBetween(at, latest.at) <= CHANGE_DAYS);
  const isNews = calendarDaysBetween(latest.at, now) <= TOLD_DAYS;
  const change = oldest && isNews ? gainBetween(oldest.kg, latest.kg) : 0;
  if (change >= GREAT_CHANGE.gained) return 'gained';
  const lost = beforeKg !== undefined && latest.kg < beforeKg * (1 - GREAT_LOSS);
  return lost || change <= -GREAT_CHANGE.lost ? 'lost' : null;
}

function grams(kg: number): number {
  return Math.round(kg * 1000);
}
