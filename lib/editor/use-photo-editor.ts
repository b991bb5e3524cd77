import { useLiveQuery } from '@/data/diary/live-query';
import { addPhoto, deletePhoto, listPhotos, restorePhoto } from '@/data/records/photos';
import type { Undo } from '@/data/records/undo';
import type { Database } from '@/platform/database/database-types';
import { photoUri } from '@/platform/files/photo-files';
import type { PickedImage } from '@/platform/files/photo-picker';

import { useKeptState } from './camera-trip';
import { copyPhotos, discardCopies } from './copy-photos';

interface PhotoItem {
  key: string;
  uri: string;
  width?: number;
  height?: number;
}

export interface PhotoEditor {
  photos: PhotoItem[];
  dirty: boolean;
  add(images: readonly PickedImage[]): void;
  remove(key: string): void;
  /** Copies the files of new photos; whoever calls it removes them again when the entry can't be saved. */
  storeFiles(): Promise<StoredPhotos>;
}

interface StoredPhotos {
  /** Writes the changes for the entry, in the transaction that saves it. */
  persist(db: Database, entryId: string): Promise<Undo>;
  discard(): Promise<void>;
}

/** The photos of an entry while it is edited; nothing is stored before the entry is. */
export function usePhotoEditor(entryId: string | null): PhotoEditor {
  const stored = useLiveQuery(async (db) => (entryId ? listPhotos(db, entryId) : []), [entryId]);
  const [added, setAdded] = useKeptState<PhotoItem[]>('photos.added', () => []);
  const [removed, setRemoved] = useKeptState<string[]>('photos.removed', () => []);

  // A photo that isn't on this phone yet is neither shown nor changed.
  const kept = (stored ?? []).flatMap(({ id, localName, width, height }) =>
    localName && !removed.includes(id)
      ? { key: id, uri: photoUri(localName), width: width ?? undefined, height: height ?? undefined }
      : [],
  );

  return {
    photos: [...kept, ...added],
    dirty: added.length > 0 || removed.length > 0,
    add(images) {
      const now = Date.now();
      const items = images.map(({ uri, width, height }, index) => ({
        key: `new-${now}-${index}`,
        uri,
        width,
        height,
      }));
      setAdded((before) => [...before, ...items]);
    },
    remove(key) {
      if (added.some((item) => item.key === key))
        setAdded((before) => before.filter((item) => item.key !== key));
      else setRemoved((before) => [...before, key]);
    },
    async storeFiles() {
      const copies = await copyPhotos(added);
      return {
        discard: () => discardCopies(copies),
        async persist(db, savedId) {
          for (const id of removed) await deletePhoto(db, id);
          const stored: string[] = [];
          for (const copy of copies) stored.push(await addPhoto(db, { ...copy, entryId: savedId }));
          return async (tx) => {
            for (const id of removed) await restorePhoto(tx, id);
            for (const id of stored) await deletePhoto(tx, id);
          };
        },
      };
    },
  };
}
