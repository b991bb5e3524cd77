/*
 * Gathers what a photo card shows in two dependent reads: the entry with its photos, then the
 * series and the growth entries around it. The second read needs the baby and the spot that the
 * first one yields. Callers must tell undefined, which means wait, from null, which means that
 * there is no card to make.
 */
import { useLiveQuery } from '@/data/diary/live-query';
import { listEntriesOfKinds } from '@/data/records/entries';
import { readSeries, type Series, spotOf } from '@/data/records/photo-series';
import type { Database } from '@/platform/database/database-types';
import { useSettings } from '@/settings/settings';

import type { Subject } from '../card/card-content';
import { growthText } from '../card/growth-text';
import { useEntryPhotos } from '../viewer/use-entry-photos';

/** What the card of that photo is about: undefined until it is read, and none without a photo of a month or a week. */
export function useSubject(
  entryId: string | undefined,
  photoId: string | undefined,
): Subject | null | undefined {
  const { formatters } = useSettings();
  const found = useEntryPhotos(entryId);
  const spot = found?.entry && spotOf(found.entry);
  // Keyed on the baby and the series only, so choosing another photo of the same entry starts no
  // new read.
  const around = useLiveQuery(
    async (db) => (found && spot ? readAround(db, found.baby.id, spot.series) : undefined),
    [found?.baby.id, spot?.series],
  );

  if (!found) return found;
  const { entry, baby, photos } = found;
  // An unknown or absent `photoId` falls back to the last photo. With no photos at all this is
  // undefined, which becomes null below.
  const photo = photos.find(({ id }) => id === photoId) ?? photos.at(-1);
  // This has to come before the test of `around`: without a spot the second read yields undefined
  // for good, and the caller would wait forever.
  if (!entry || !spot || !photo) return null;
  if (!around) return undefined;
  return {
    baby,
    counted: spot.series,
    current: { file: photo.localName, n: spot.n, at: entry.startedAt },
    others: photos.filter((other) => other !== photo).map(({ localName }) => localName),
    series: around.series,
    growth: growthText(around.growth, entry.startedAt, formatters),
  };
}

async function readAround(db: Database, babyId: string, series: Series) {
  return {
    series: await readSeries(db, babyId, series),
    growth: await listEntriesOfKinds(db, babyId, ['growth']),
  };
}
