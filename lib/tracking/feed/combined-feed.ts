import type { BreastFeedData, CombinedFeedData, Entry } from '@/data/entry/entry';
import { bottleTotalMl, minutesOf } from '@/data/entry/timer-measures';
import { validateMilk } from '@/data/entry/validate-entry';
import { type VolumeConverters, wholeMl } from '@/editor/whole-ml';
import type { TextKey } from '@/i18n/keys';

import { breastData } from './breast-data';
import { type BreastSpan, breastSpan } from './breast-span';
import { type CombinedDraft, EMPTY_DRAFT, withTimerStopped } from './combined-draft';

/** A feed at breast and bottle while its form is open. */
export interface CombinedFeed {
  breast: CombinedDraft;
  bottle: ShownMilk;
  /** None until one is chosen. */
  start: Date | null;
}

/** What is in the bottle, in the user's unit. */
export interface ShownMilk {
  breastMilk: number;
  formula: number;
}

type StoredMilk = Pick<CombinedFeedData, 'breastMilkMl' | 'formulaMl'>;

export const NO_MILK: ShownMilk = { breastMilk: 0, formula: 0 };

export function openedCombined(
  entry: Pick<Entry<'feed'>, 'startedAt' | 'data'> | null,
  { toDisplayVolume }: VolumeConverters,
): CombinedFeed {
  if (entry?.data.method !== 'combined') return { breast: EMPTY_DRAFT, bottle: NO_MILK, start: null };
  const { leftSeconds, rightSeconds, breastMilkMl, formulaMl } = entry.data;
  return {
    breast: { timer: null, leftMin: minutesOf(leftSeconds), rightMin: minutesOf(rightSeconds) },
    bottle: { breastMilk: toDisplayVolume(breastMilkMl), formula: toDisplayVolume(formulaMl) },
    start: entry.startedAt,
  };
}

/**
 * What is stored if it is saved now: who does so while a side is timed has fed until then. With its bottle turned off it
 * is a feed at the breast.
 */
export function combinedRecord(
  { breast, bottle, start }: Omit<CombinedFeed, 'bottle'> & { bottle: ShownMilk | null },
  before: StoredMilk | null,
  now: number,
  units: VolumeConverters,
): { times: BreastSpan; data: BreastFeedData | CombinedFeedData } {
  const { leftMin, rightMin } = withTimerStopped(breast, now);
  const times = breastSpan(start, leftMin + rightMin, now, breast.timedSince);
  if (!bottle) return { times, data: breastData(leftMin, rightMin, breast.lastSide) };
  return {
    times,
    data: {
      method: 'combined',
      leftSeconds: leftMin * 60,
      rightSeconds: rightMin * 60,
      ...storedMilk(bottle, before, units),
    },
  };
}

/** Which of its halves is missing, or can't be. */
export function combinedError(
  data: BreastFeedData | CombinedFeedData,
  before: StoredMilk | null,
): TextKey | null {
  const fed = data.leftSeconds + data.rightSeconds > 0;
  if (data.method === 'breast') return fed ? null : 'entry.minutesRequired';
  if (!fed) return 'feed.combinedBreastRequired';
  return bottleError(data, before);
}

export function bottleError(milk: StoredMilk, before: StoredMilk | null): TextKey | null {
  const ml = bottleTotalMl(milk);
  if (ml <= 0) return 'feed.combinedBottleRequired';
  return validateMilk('feed', ml, before ? bottleTotalMl(before) : 0);
}

export function storedMilk(
  { breastMilk, formula }: ShownMilk,
  before: StoredMilk | null,
  units: VolumeConverters,
): StoredMilk {
  return {
    breastMilkMl: wholeMl(breastMilk, before?.breastMilkMl ?? 0, units),
    formulaMl: wholeMl(formula, before?.formulaMl ?? 0, units),
  };
}
