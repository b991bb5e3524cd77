import { serviceWorkerReady } from '@/platform/app/service-worker';
import { fileExtension } from './file-extension';
import { ownFiles } from './own-files';
import type { PhotoFiles } from './photo-files-types';

const PATIENCE = 3000;

/** The service worker answers addresses of this folder from the cache of this name. */
const photos = ownFiles('photos');

export const { storePhoto, photoUri, removePhotoFile }: PhotoFiles = {
  async storePhoto(source) {
    const name = await photos.store(source, fileExtension(isPickedBlob(source) ? '' : source, 'jpg'));
    // The diary may be waiting for this photo: without a worker it is stored all the same, and shown later.
    await Promise.race([serviceWorkerReady(), new Promise((resolve) => setTimeout(resolve, PATIENCE))]);
    return name;
  },
  photoUri: photos.uri,
  removePhotoFile: photos.remove,
};

/** The browser hands over picked images under addresses that tell nothing of the file's name. */
function isPickedBlob(source: string): boolean {
  return source.startsWith('blob:') || source.startsWith('data:');
}
