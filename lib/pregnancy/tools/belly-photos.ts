import type { AlbumPhoto } from '@/data/photos';

import { ofType, type PregnancyEntry } from '../entries/pregnancy-entries';

/**
 * One file for each week that has a photo, in the order of the weeks: the last one of the week's newest entry. An
 * older entry doesn't stand in. `entries` are the newest first.
 */
export function bellyPhotos(
  entries: readonly PregnancyEntry[],
  photos: readonly Pick<AlbumPhoto, 'entryId' | 'localName'>[],
): string[] {
  return ofType(entries, 'belly')
    .filter(({ data }, index, all) => all.findIndex((other) => other.data.week === data.week) === index)
    .sort((a, b) => a.data.week - b.data.week)
    .flatMap(({ id }) => photos.findLast(({ entryId }) => entryId === id)?.localName ?? []);
}
