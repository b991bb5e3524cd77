import { useRef, useState } from 'react';

import { useData } from '@/data/diary/data-context';
import { useLiveQuery } from '@/data/diary/live-query';
import { getEntry } from '@/data/records/entries';
import { addPhoto, deletePhoto, listPhotos, restorePhoto } from '@/data/records/photos';
import type { Undo } from '@/data/records/undo';
import type { Database } from '@/platform/database/database-types';
import { photoUri } from '@/platform/files/photo-files';
import type { PickedImage } from '@/platform/files/photo-picker';
import { takeTurns } from '@/platform/runtime/take-turns';

import { useKeptState } from './camera-trip';
import { copyPhotos, discardCopies, type PhotoCopy } from './copy-photos';

interface PhotoItem {
  key: string;
  uri: string;
  width?: number;
  height?: number;
}

export interface PhotoEditor {
  photos: PhotoItem[];
  dirty: boolean;
  /** Whether photos are on their way: a phone hands them over only once it has made them smaller. */
  waiting: boolean;
  /** Hands over what `ask` gives. A save that has begun by then ends first, or it would cover what is told of the photos. */
  pick<Picked>(ask: () => Promise<Picked>, take: (picked: Picked) => Promise<void>): Promise<void>;
  /** To the form. To its entry instead, once that is saved. */
  add(images: readonly PickedImage[]): Promise<void>;
  remove(key: string): void;
  /** For a save as a whole, until it has told how it went. */
  inTurn: ReturnType<typeof takeTurns>;
  /** Copies the files of new photos; whoever calls it removes them again when the entry can't be saved. */
  storeFiles(): Promise<StoredPhotos>;
}

interface StoredPhotos {
  /** Writes the changes for the entry, in the transaction that saves it. */
  persist(db: Database, entryId: string): Promise<Undo>;
  discard(): Promise<void>;
}

/** What Undo takes back. */
interface SavedPhotos {
  entryId: string;
  ids: string[];
}

/** The photos of an entry while it is edited; nothing is stored before the entry is. */
export function usePhotoEditor(entryId: string | null): PhotoEditor {
  const { write } = useData();
  const stored = useLiveQuery(async (db) => (entryId ? listPhotos(db, entryId) : []), [entryId]);
  const [added, setAdded] = useKeptState<PhotoItem[]>('photos.added', () => []);
  const [removed, setRemoved] = useKeptState<string[]>('photos.removed', () => []);
  const [waiting, setWaiting] = useState(false);
  const [inTurn] = useState(takeTurns);
  // A slow phone draws a photo some time after it has come, and Save may be pressed before.
  const latest = useRef(added);
  const saved = useRef<SavedPhotos>(null);

  // A photo that isn't on this phone yet is neither shown nor changed.
  const kept = (stored ?? []).flatMap(({ id, localName, width, height }) =>
    localName && !removed.includes(id)
      ? { key: id, uri: photoUri(localName), width: width ?? undefined, height: height ?? undefined }
      : [],
  );

  function change(items: PhotoItem[]) {
    latest.current = items;
    setAdded(items);
  }

  /** The entry may be taken back or deleted by now, and then they are too. */
  async function addLate(entry: SavedPhotos, images: readonly PickedImage[]) {
    const copies = await copyPhotos(images);
    let added = false;
    try {
      added = await write(async (db) => {
        if (saved.current !== entry || !(await getEntry(db, entry.entryId))) return false;
        await addCopies(db, entry, copies);
        return true;
      });
    } finally {
      if (!added) await discardCopies(copies);
    }
  }

  return {
    photos: [...kept, ...added],
    dirty: added.length > 0 || removed.length > 0,
    waiting,
    async pick(ask, take) {
      setWaiting(true);
      const picked = ask();
      await picked.catch(() => undefined);
      await inTurn(async () => take(await picked)).finally(() => setWaiting(false));
    },
    async add(images) {
      if (saved.current) return addLate(saved.current, images);
      const now = Date.now();
      const items = images.map(({ uri, width, height }, index) => ({
        key: `new-${now}-${index}`,
        uri,
        width,
        height,
      }));
      change([...latest.current, ...items]);
    },
    remove(key) {
      if (added.some((item) => item.key === key)) change(latest.current.filter((item) => item.key !== key));
      else setRemoved((before) => [...before, key]);
    },
    inTurn,
    async storeFiles() {
      const copies = await copyPhotos(latest.current);
      return {
        async discard() {
          saved.current = null;
          await discardCopies(copies);
        },
        async persist(db, savedId) {
          for (const id of removed) await deletePhoto(db, id);
          const entry = { entryId: savedId, ids: [] };
          await addCopies(db, entry, copies);
          saved.current = entry;
          return async (tx) => {
            saved.current = null;
            for (const id of removed) await restorePhoto(tx, id);
            for (const id of entry.ids) await deletePhoto(tx, id);
          };
        },
      };
    },
  };
}

async function addCopies(db: Database, { entryId, ids }: SavedPhotos, copies: readonly PhotoCopy[]) {
  for (const copy of copies) ids.push(await addPhoto(db, { ...copy, entryId }));
}
