import { useState } from 'react';

import type { Baby } from '@/data/baby';
import { useData } from '@/data/data-context';
import { getEntry } from '@/data/entries';
import type { Entry } from '@/data/entry';
import { useLiveQuery } from '@/data/live-query';
import { type LocalPhoto, onDevice } from '@/data/photo-series';
import { listPhotos } from '@/data/photos';

export interface EntryPhotos {
  /** None once it is deleted. Its photos stay. */
  entry: Entry | null;
  photos: LocalPhoto[];
  /** Whose entry it is, whoever is active. */
  baby: Baby | undefined;
}

/** Undefined until it is read. */
export function useEntryPhotos(id = ''): EntryPhotos | undefined {
  const { babies, archivedBabies, activeBaby, loading } = useData();
  const found = useLiveQuery(
    async (db) => ({ entry: await getEntry(db, id), photos: onDevice(await listPhotos(db, id)) }),
    [id],
  );
  const [lastOwner, setLastOwner] = useState<string>();
  const owner = found?.entry?.babyId ?? lastOwner;
  if (owner !== lastOwner) setLastOwner(owner);

  if (!found || loading) return undefined;
  const baby = [...babies, ...archivedBabies].find((other) => other.id === (owner ?? activeBaby?.id));
  return { ...found, baby };
}
