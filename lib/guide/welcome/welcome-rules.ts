/** What the answers of the welcome mean for the app. Ages are whole months, corrected for a preterm baby. */
import { BABY_ACTIVITY_KINDS, type BabyActivityKind, type FeedMethod } from '@/data/entry/entry';
import { clamp } from '@/data/values/statistics';
import { COMPLEMENTARY_START_MONTHS, PRETERM_WEEKS } from '@/food/baby-age';
import { CATALOG } from '@/food/catalog';
import { CHECKUP_MONTHS } from '@/health/calendar/visit-ages';
import { FEWEST_WEEKS } from '@/health/profile/use-baby-form';
import { DEFAULT_COUNTRY } from '@/settings/countries';

import type { FirstLogTip } from './first-sleep-tip';

/**
 * The types below and the check of a stored draft both follow from these lists, so a value added
 * here is accepted in both.
 */
export const WELCOME_GOALS = ['sleep', 'feed', 'diaper', 'food', 'growth', 'family'] as const;
export const FEED_ANSWERS = ['breast', 'bottle', 'mixed', 'solids'] as const;
/**
 * The order is also the priority: when more cards fit than may be shown, the later ones drop out.
 */
const READY_CARDS = ['newborn', 'food', 'sleep', 'checkup', 'family'] as const;

export type Goal = (typeof WELCOME_GOALS)[number];
export type FeedAnswer = (typeof FEED_ANSWERS)[number];
export type ReadyCard = (typeof READY_CARDS)[number];

export const DEFAULT_GOALS: readonly Goal[] = ['sleep', 'feed', 'diaper'];

const GROWTH_KINDS: readonly BabyActivityKind[] = ['growth', 'firsts'];
const IMPERIAL_REGIONS = ['US', 'LR', 'MM'];
const MOST_READY_CARDS = 4;

export function feedMethodFor(feed: FeedAnswer): FeedMethod {
  if (feed === 'mixed') return 'combined';
  return feed === 'bottle' ? 'bottle' : 'breast';
}

export function hiddenFor(goals: readonly Goal[]): readonly BabyActivityKind[] {
  return goals.includes('growth') ? [] : GROWTH_KINDS;
}

/**
 * With the growth goal its kinds move to the front and are filtered from the rest, so that none
 * appears twice; the other kinds keep their order.
 */
export function orderFor(goals: readonly Goal[]): readonly BabyActivityKind[] {
  if (!goals.includes('growth')) return BABY_ACTIVITY_KINDS;
  return [...GROWTH_KINDS, ...BABY_ACTIVITY_KINDS.filter((kind) => !GROWTH_KINDS.includes(kind))];
}

/**
 * Either sign is enough: the region 'us' with the system 'metric' gives true, since the region is
 * compared in capitals.
 */
export function imperialFor(region?: string | null, system?: string | null): boolean {
  return system === 'us' || IMPERIAL_REGIONS.includes(region?.toUpperCase() ?? '');
}

export function tipTargetFor(goals: readonly Goal[]): FirstLogTip {
  return goals.includes('feed') && !goals.includes('sleep') ? 'feed' : 'sleep';
}

/**
 * One month ahead of the start that defaultFeedAnswer waits for: at 5 months solids are offered,
 * while the default is still 'mixed'.
 */
export function solidsOffered(age: number): boolean {
  return age >= COMPLEMENTARY_START_MONTHS - 1;
}

export function defaultFeedAnswer(age: number): FeedAnswer {
  return age >= COMPLEMENTARY_START_MONTHS ? 'solids' : 'mixed';
}

export function foodsForAge(age: number): number {
  return age < COMPLEMENTARY_START_MONTHS ? 0 : CATALOG.filter((food) => food.minMonths <= age).length;
}

/** Never the visit of the first week, which has no month to be named by. */
export function nextCheckupMonths(age: number): number | null {
  // The first match is taken, so the ages must stand in ascending order. An age equal to a visit
  // counts as past it: 6 gives 9.
  return CHECKUP_MONTHS[DEFAULT_COUNTRY].find((months) => months >= 1 && months > age) ?? null;
}

export function readyCards(
  goals: readonly Goal[],
  feed: FeedAnswer | null,
  shared: boolean,
  age: number,
): ReadyCard[] {
  // The growth goal keeps the checkup card even at 72 months, when no visit is left, and food fits
  // from 5 months whatever the goals.
  const fits: Record<ReadyCard, boolean> = {
    newborn: age < 1,
    food: goals.includes('food') || feed === 'solids' || solidsOffered(age),
    sleep: goals.includes('sleep'),
    checkup: goals.includes('growth') || nextCheckupMonths(age) !== null,
    family: shared || goals.includes('family'),
  };
  return READY_CARDS.filter((card) => fits[card]).slice(0, MOST_READY_CARDS);
}

/** The nearest whole weeks at which a baby is born preterm. */
export function holdWeeks(weeks: number): number {
  // NaN would pass through the rounding, so it becomes 0 first, which the clamp then lifts to the
  // fewest weeks.
  return clamp(Math.round(weeks) || 0, FEWEST_WEEKS, PRETERM_WEEKS - 1);
}
