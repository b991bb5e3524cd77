import type { Baby } from '@/data/records/baby';
import { DAY } from '@/data/time/dates';
import { babyAgeMonths, COMPLEMENTARY_START_MONTHS } from '@/food/baby-age';
import type { TextKey } from '@/i18n/keys';
import type { IconName } from '@/ui/kit/icons';
import type { PaletteName } from '@/ui/theme/theme';

import { monthsOld } from '../months-old';

/** What has texts of its own. */
type TipKey<Key = TextKey> = Key extends `tips.items.${infer Name}.title` ? Name : never;
type TipArea = 'sleep' | 'feed' | 'safety' | 'care' | 'mom';

export interface Tip {
  key: TipKey;
  area: TipArea;
  /** About solids, in another area. */
  solids?: true;
}

export interface TipStage {
  /** In whole months; `to` belongs to the next stage. */
  from: number;
  to: number;
  tips: readonly Tip[];
}

export const TIP_AREA_ICON: Record<TipArea, IconName> = {
  sleep: 'sleep',
  feed: 'feed',
  safety: 'shield',
  care: 'heart',
  mom: 'heart',
};

export const TIP_AREA_PALETTE: Record<TipArea, PaletteName> = {
  sleep: 'sleep',
  feed: 'feed',
  safety: 'health',
  care: 'routine',
  mom: 'pregnancy',
};

export const TIP_STAGES: readonly TipStage[] = [
  {
    from: 0,
    to: 1,
    tips: [
      { key: 'backToSleep', area: 'sleep' },
      { key: 'onDemand', area: 'feed' },
      { key: 'cordCare', area: 'care' },
      { key: 'feverNewborn', area: 'safety' },
      { key: 'momWarning', area: 'mom' },
      { key: 'momPelvicFloor', area: 'mom' },
    ],
  },
  {
    from: 1,
    to: 3,
    tips: [
      { key: 'dayNight', area: 'sleep' },
      { key: 'cryingPeak', area: 'care' },
      { key: 'neverShake', area: 'safety' },
      { key: 'vitaminD', area: 'feed' },
      { key: 'momMood', area: 'mom' },
      { key: 'momActivity', area: 'mom' },
      { key: 'sunShade', area: 'care' },
    ],
  },
  {
    from: 3,
    to: 6,
    tips: [
      { key: 'sleepRoutine', area: 'sleep' },
      { key: 'milkOnly', area: 'feed' },
      { key: 'rolling', area: 'safety' },
      { key: 'mouthing', area: 'care' },
    ],
  },
  {
    from: 6,
    to: 9,
    tips: [
      { key: 'startSolids', area: 'feed' },
      { key: 'allergens', area: 'feed' },
      { key: 'chokingHazards', area: 'safety', solids: true },
      { key: 'separation', area: 'sleep' },
      { key: 'bathWatch', area: 'safety' },
    ],
  },
  {
    from: 9,
    to: 12,
    tips: [
      { key: 'familyFood', area: 'feed' },
      { key: 'childproof', area: 'safety' },
      { key: 'firstTeeth', area: 'care' },
      { key: 'twoNaps', area: 'sleep' },
      { key: 'noWalker', area: 'safety' },
    ],
  },
  {
    from: 12,
    to: 24,
    tips: [
      { key: 'cowMilk', area: 'feed' },
      { key: 'carSeat', area: 'safety' },
      { key: 'screens', area: 'care' },
      { key: 'oneNap', area: 'sleep' },
    ],
  },
];

/** An older child stays in the last stage. */
export function tipStageFor(months: number): number {
  const stage = TIP_STAGES.findIndex(({ from, to }) => from <= months && months < to);
  return stage === -1 ? TIP_STAGES.length - 1 : stage;
}

/** How old a child is for the tips: in whole months, and as the food guide counts. */
export interface TipAge {
  months: number;
  eating: number;
}

/** None for a baby who isn't born yet. */
export function tipAge(baby: Baby, now: Date): TipAge | null {
  const months = monthsOld(baby, now);
  return months === null ? null : { months, eating: babyAgeMonths(baby.birthDate, baby.gestationWeeks, now) };
}

/** The tips of a child's stage. What they say about food waits until the food guide has got as far. */
export function tipsFor({ months, eating }: TipAge): readonly Tip[] {
  const { from, tips } = TIP_STAGES[tipStageFor(months)]!;
  if (from < COMPLEMENTARY_START_MONTHS || eating >= from) return tips;
  const earlier = TIP_STAGES[tipStageFor(eating)]!.tips;
  return [...earlier.filter(isAboutFood), ...tips.filter((tip) => !isAboutFood(tip))];
}

function isAboutFood({ area, solids }: Tip): boolean {
  return area === 'feed' || solids === true;
}

/** The tips of a stage take turns, a day each. */
export function tipOfDay(age: TipAge, day: number): Tip {
  const tips = tipsFor(age);
  return tips.at(day % tips.length)!;
}

/** Counts local dates from 1 January 1970, so that a date has the same number in every time zone. */
export function dayNumber(date: Date): number {
  return Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / DAY;
}
