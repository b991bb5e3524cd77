import type { Entry, FeedMethod } from '@/data/entry/entry';

interface FeedOpening {
  /** None for a new feed. */
  entry: Entry<'feed'> | null;
  /** What the new feed was opened for: `food`, or else milk. */
  section?: string;
  /** The stored milk that it was opened with. */
  stash?: string;
  preferred: FeedMethod;
  /** A breast feed runs. */
  feedRuns: boolean;
  /** A side is timed for a combined feed. */
  sideTimed: boolean;
}

/** The form that a feed opens with: whatever runs comes before what is usual. */
export function openingMethod(opening: FeedOpening): FeedMethod {
  if (opening.entry) return opening.entry.data.method;
  if (opening.section === 'food') return 'solids';
  if (opening.feedRuns) return 'breast';
  if (opening.sideTimed) return 'combined';
  return opening.stash ? 'bottle' : opening.preferred;
}

export type MilkMethod = 'breast' | 'bottle';

/** The first press on the other tile changes over to it; a later one adds it, and a press on one of two drops it. */
export function methodAfterPress(method: FeedMethod, tile: MilkMethod, pressedBefore: boolean): FeedMethod {
  if (method === tile) return method;
  if (method === 'combined') return tile === 'breast' ? 'bottle' : 'breast';
  return pressedBefore ? 'combined' : tile;
}
