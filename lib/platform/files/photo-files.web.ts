import { serviceWorkerReady } from '@/platform/app/service-worker';
import { fileExtension } from './file-extension';
import { ownFiles } from './own-files';
import type { PhotoFiles } from './photo-files-types';

const PATIENCE = 3000;

/** The service worker answers addresses of this folder from the cache of this name. */
const photos = ownFiles('photos');

export const {
  storePhoto,
  downloadPhoto,
  hasPhotoFile,
  readPhotoFile,
  photoUri,
  removePhotoFile,
}: PhotoFiles = {
  storePhoto: (source) =>
    showable(photos.store(source, fileExtension(isPickedBlob(source) ? '' : source, 'jpg'))),
  downloadPhoto: (url, name) => showable(photos.download(url, name)),
  hasPhotoFile: photos.has,
  readPhotoFile: photos.read,
  photoUri: photos.uri,
  removePhotoFile: photos.remove,
};

/** The diary may be waiting for this photo: without a worker it is stored all the same, and shown later. */
async function showable<Stored>(storing: Promise<Stored>): Promise<Stored> {
  const stored = await storing;
  await Promise.race([
    serviceWorkerReady().catch(() => undefined),
    new Promise((resolve) => setTimeout(resolve, PATIENCE)),
  ]);
  return stored;
}

/** The browser hands over picked images under addresses that tell nothing of the file's name. */
function isPickedBlob(source: string): boolean {
  return source.startsWith('blob:') || source.startsWith('data:');
}
