/** A baby's monthly photos and a pregnancy's weekly ones: one entry for each month or week, with one photo as its cover. */
import type { Database } from '@/platform/database/database-types';

import type { Entry } from '../entry/entry';
import { listEntriesOfKinds } from './entries';
import { listPhotosOfEntries, type Photo } from './photos';

export type Series = 'month' | 'week';

/** Month or week `n`. */
export interface SeriesSpot {
  series: Series;
  n: number;
}

export interface SeriesItem {
  n: number;
  entryId: string;
  at: Date;
  /** The file of its cover; none while no photo of it is on this device. */
  cover: string | null;
  count: number;
  /** Photos of it that other phones have and this one is still waiting for. */
  coming: number;
}

type SeriesPhoto = Pick<Photo, 'id' | 'entryId' | 'localName'>;
export type LocalPhoto = SeriesPhoto & { localName: string };

/** None for an entry that belongs to no series. */
export function spotOf(entry: Entry): SeriesSpot | null {
  if (entry.kind === 'firsts' && typeof entry.data.month === 'number') {
    return { series: 'month', n: entry.data.month };
  }
  return entry.kind === 'pregnancy' && entry.data.type === 'belly'
    ? { series: 'week', n: entry.data.week }
    : null;
}

export function onDevice(photos: readonly SeriesPhoto[]): LocalPhoto[] {
  return photos.flatMap(({ id, entryId, localName }) => (localName ? { id, entryId, localName } : []));
}

/** Of the entry's `photos`, the one that was chosen; without it, the one that was added last. */
export function coverOf(entry: Entry, photos: readonly LocalPhoto[]): LocalPhoto | undefined {
  const chosen = entry.kind === 'firsts' ? entry.data.cover : undefined;
  return photos.find(({ id }) => id === chosen) ?? photos.at(-1);
}

/** By rising month or week. `entries` are the newest first: of several for one spot, that one counts. */
export function photoSeries(entries: readonly Entry[], photos: readonly SeriesPhoto[]): SeriesItem[] {
  const items = new Map<number, SeriesItem>();
  for (const entry of entries) {
    const n = spotOf(entry)?.n;
    if (n === undefined || items.has(n)) continue;
    const own = photos.filter(({ entryId }) => entryId === entry.id);
    const here = onDevice(own);
    items.set(n, {
      n,
      entryId: entry.id,
      at: entry.startedAt,
      cover: coverOf(entry, here)?.localName ?? null,
      count: here.length,
      coming: own.length - here.length,
    });
  }
  return [...items.values()].sort((a, b) => a.n - b.n);
}

/** Newest first, whatever their dates. */
export async function listSeriesEntries(db: Database, babyId: string, series: Series): Promise<Entry[]> {
  const entries = await listEntriesOfKinds(db, babyId, [series === 'month' ? 'firsts' : 'pregnancy']);
  return entries.filter(spotOf);
}

export async function readSeries(db: Database, babyId: string, series: Series): Promise<SeriesItem[]> {
  const entries = await listSeriesEntries(db, babyId, series);
  const ids = entries.map(({ id }) => id);
  return photoSeries(entries, await listPhotosOfEntries(db, ids));
}
