import type { EntryContent } from '@/data/entry/entry';
import { getBaby } from '@/data/records/babies';
import { createEntry, deleteEntry } from '@/data/records/entries';
import { listSeriesEntries, type SeriesSpot, spotOf } from '@/data/records/photo-series';
import { addPhoto, deletePhoto, listPhotos } from '@/data/records/photos';
import type { Undo } from '@/data/records/undo';
import { copyPhotos, discardCopies, type PhotoCopy } from '@/editor/copy-photos';
import type { Database } from '@/platform/database/database-types';
import type { PickedImage } from '@/platform/files/photo-picker';
import { findPregnancy } from '@/pregnancy/record/pregnancy-profile';

import { MONTHLY_PHOTOS_MAX } from '../monthly/monthly-slots';

export interface Destination extends SeriesSpot {
  babyId: string;
  /** The entry that the screen shows for the month or week, if any. */
  entryId?: string;
  /** What to write if it has none by the time the photos are picked. */
  fresh: EntryContent & { startedAt: Date };
}

interface Addition {
  /** Fewer than were picked, when there was no room for all. */
  added: number;
  undo: Undo;
}

type Write = <Result>(change: (db: Database) => Promise<Result>) => Promise<Result>;

/** The one road of photos to a month or a week. No copy of a file is left that didn't get into the diary. */
export async function addToSeries(
  write: Write,
  destination: Destination,
  images: readonly PickedImage[],
): Promise<Addition> {
  const copies = await copyPhotos(images);
  let added = 0;
  try {
    const addition = await write((db) => hang(db, destination, copies));
    added = addition.added;
    return addition;
  } finally {
    await discardCopies(copies.slice(added));
  }
}

/** Picking takes its time, and the family may have changed anything meanwhile. */
async function hang(db: Database, destination: Destination, copies: readonly PhotoCopy[]): Promise<Addition> {
  const { babyId, series, n, fresh } = destination;
  const profile = await (series === 'week' ? findPregnancy(db, babyId) : getBaby(db, babyId));
  if (!profile) throw new Error('The profile that the photos were picked for is gone');

  const entries = (await listSeriesEntries(db, babyId, series)).filter((entry) => spotOf(entry)?.n === n);
  const known = entries.find(({ id }) => id === destination.entryId) ?? entries[0];
  const entryId = known?.id ?? (await createEntry(db, { ...fresh, babyId, endedAt: fresh.startedAt }));

  const room = Math.max(0, MONTHLY_PHOTOS_MAX - (await listPhotos(db, entryId)).length);
  const ids: string[] = [];
  for (const copy of copies.slice(0, room)) ids.push(await addPhoto(db, { ...copy, entryId }));

  return {
    added: ids.length,
    async undo(tx) {
      for (const id of ids) await deletePhoto(tx, id);
      if (!known && (await listPhotos(tx, entryId)).length === 0) await deleteEntry(tx, entryId);
    },
  };
}
