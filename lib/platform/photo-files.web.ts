import { fileExtension, isLocation } from './file-extension';
import type { PhotoFiles } from './photo-files-types';
import { randomUUID } from './random-uuid';
import { serviceWorkerReady } from './service-worker';

/** The service worker answers addresses of this folder from the cache of this name. */
const FOLDER = 'photos';

const PATIENCE = 3000;

const address = (name: string) => `/${FOLDER}/${name}`;

export const { storePhoto, photoUri, removePhotoFile }: PhotoFiles = {
  async storePhoto(source) {
    const image = await fetch(source);
    if (!image.ok) throw new Error('The picked image could not be read');
    const name = `${randomUUID()}.${fileExtension(isPickedBlob(source) ? '' : source, 'jpg')}`;
    const cache = await caches.open(FOLDER);
    await cache.put(address(name), image);
    // The diary may be waiting for this photo: without a worker it is stored all the same, and shown later.
    await Promise.race([serviceWorkerReady(), new Promise((resolve) => setTimeout(resolve, PATIENCE))]);
    return name;
  },

  photoUri: (name) => (isLocation(name) ? name : address(name)),

  async removePhotoFile(name) {
    if (isLocation(name)) return;
    try {
      const cache = await caches.open(FOLDER);
      await cache.delete(address(name));
    } catch {
      // What can't be removed is never shown again.
    }
  },
};

/** The browser hands over picked images under addresses that tell nothing of the file's name. */
function isPickedBlob(source: string): boolean {
  return source.startsWith('blob:') || source.startsWith('data:');
}
