import { useState } from 'react';

import { useData } from '@/data/diary/data-context';
import { useLiveQuery } from '@/data/diary/live-query';
import type { Entry } from '@/data/entry/entry';
import type { Baby } from '@/data/records/baby';
import { getEntry } from '@/data/records/entries';
import { type LocalPhoto, onDevice } from '@/data/records/photo-series';
import { listPhotos } from '@/data/records/photos';

export interface EntryPhotos {
  /** None once it is deleted. Its photos stay. */
  entry: Entry | null;
  photos: LocalPhoto[];
  /** Whose entry it is, whoever is active. */
  baby: Baby;
}

/** Undefined until it is read, and none once its baby was deleted, or its pregnancy closed. */
export function useEntryPhotos(id = ''): EntryPhotos | null | undefined {
  const { babies, activeBaby, loading } = useData();
  const found = useLiveQuery(
    async (db) => ({ entry: await getEntry(db, id), photos: onDevice(await listPhotos(db, id)) }),
    [id],
  );
  const [lastOwner, setLastOwner] = useState<string>();
  const owner = found?.entry?.babyId ?? lastOwner;
  if (owner !== lastOwner) setLastOwner(owner);

  if (!found || loading) return undefined;
  const baby = babies.find((other) => other.id === (owner ?? activeBaby?.id));
  return baby ? { ...found, baby } : null;
}
