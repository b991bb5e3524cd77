import type { Entry, StashPlace } from '@/data/entry/entry';
import { pumpTotalMl } from '@/data/entry/timer-measures';
import { DAY } from '@/data/time/dates';

/** Days of 24 hours that milk keeps. */
const KEEP_DAYS: Readonly<Record<StashPlace, number>> = { fridge: 4, freezer: 183 };

/** From so many days before the end, it should be used soon. */
const STASH_SOON_DAYS: Readonly<Record<StashPlace, number>> = { fridge: 1, freezer: 14 };

type StashStatus = 'ok' | 'soon' | 'expired';

/** A container of stored milk: a pump entry with a place, until a bottle takes it. */
export interface StashItem {
  entry: Entry<'pump'>;
  ml: number;
  place: StashPlace;
  pumpedAt: Date;
  expiresAt: Date;
  status: StashStatus;
}

/** What is stored, oldest first. Expired milk is there too, until someone puts it away. */
export function stashItems(entries: readonly Entry[], now: number = Date.now()): StashItem[] {
  return entries
    .flatMap((entry) => (entry.kind === 'pump' && stashItem(entry, now)) || [])
    .sort((a, b) => a.pumpedAt.getTime() - b.pumpedAt.getTime());
}

/** Millilitres in each place that can still be given. */
export function stashTotals(items: readonly StashItem[]): Record<StashPlace, number> {
  const totals = { fridge: 0, freezer: 0 };
  for (const { place, ml, status } of items) if (status !== 'expired') totals[place] += ml;
  return totals;
}

function stashItem(entry: Entry<'pump'>, now: number): StashItem | null {
  const { stash } = entry.data;
  const ml = pumpTotalMl(entry.data);
  if (!stash || stash.usedAt || ml <= 0) return null;
  const { place } = stash;
  // Nobody knows how long milk keeps in a place that only another version of the app has.
  if (!Object.hasOwn(KEEP_DAYS, place)) return null;
  const pumpedAt = entry.endedAt ?? entry.startedAt;
  const expiresAt = new Date(pumpedAt.getTime() + KEEP_DAYS[place] * DAY);
  return { entry, ml, place, pumpedAt, expiresAt, status: statusOf(place, expiresAt.getTime() - now) };
}

function statusOf(place: StashPlace, remaining: number): StashStatus {
  if (remaining <= 0) return 'expired';
  return remaining <= STASH_SOON_DAYS[place] * DAY ? 'soon' : 'ok';
}
