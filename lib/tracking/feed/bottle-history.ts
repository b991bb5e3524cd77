import type { BottleFeedData, Entry } from '@/data/entry/entry';
import { validateMilk } from '@/data/entry/validate-entry';
import { lastEntryOfKind, listEntriesBetween, listStoredMilk } from '@/data/records/entries';
import { DAY } from '@/data/time/dates';
import type { Database } from '@/platform/database/database-types';
import type { VolumeUnit } from '@/settings/units';

const RECENT = 30 * DAY;
const CHIPS = 4;

/** In millilitres: round amounts of either unit. */
const DEFAULT_AMOUNTS: Readonly<Record<VolumeUnit, readonly number[]>> = {
  ml: [60, 90, 120, 150],
  oz: [59, 89, 118, 148],
};

/** What earlier entries suggest for a bottle. */
export interface BottleHistory {
  /** The latest first. */
  recent: BottleFeedData[];
  /** Of the feed before, when that was a bottle. */
  lastBrand: string;
  storedMilk: Entry<'pump'>[];
}

export async function readBottleHistory(db: Database, babyId: string): Promise<BottleHistory> {
  const now = new Date();
  const feeds = await listEntriesBetween(db, babyId, new Date(now.getTime() - RECENT), now, ['feed']);
  const last = await lastEntryOfKind(db, babyId, 'feed');
  return {
    recent: feeds.flatMap(({ data }) => (data.method === 'bottle' ? [data] : [])),
    lastBrand: (last?.data.method === 'bottle' && last.data.formulaBrand) || '',
    storedMilk: await listStoredMilk(db, babyId),
  };
}

/** The amounts given most often, filled up with round ones; in ascending order. */
export function usualAmounts(
  given: readonly number[],
  unit: VolumeUnit,
  toDisplay: (ml: number) => number,
): number[] {
  // Ounces are coarser than millilitres: what reads the same is one amount.
  const amounts = new Map<number, { ml: number; count: number }>();
  const add = (ml: number, times: number) => {
    const known = amounts.get(toDisplay(ml)) ?? { ml, count: 0 };
    amounts.set(toDisplay(ml), { ...known, count: known.count + times });
  };
  for (const ml of given) if (ml > 0 && !validateMilk('feed', ml)) add(ml, 1);
  for (const ml of DEFAULT_AMOUNTS[unit]) add(ml, 0);
  const usual = [...amounts.values()].sort((a, b) => b.count - a.count).slice(0, CHIPS);
  return usual.map(({ ml }) => ml).sort((a, b) => a - b);
}
