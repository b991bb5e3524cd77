/*
 * Gives photos a folder of their own by handing the calls to `ownFiles`; only storing adds
 * something, the ending from the source's address, or `jpg` without one.
 */
import { fileExtension } from './file-extension';
import { ownFiles } from './own-files';
import type { PhotoFiles } from './photo-files-types';

const photos = ownFiles('photos');

export const {
  storePhoto,
  downloadPhoto,
  hasPhotoFile,
  readPhotoFile,
  photoUri,
  removePhotoFile,
}: PhotoFiles = {
  storePhoto: (source) => photos.store(source, fileExtension(source, 'jpg')),
  downloadPhoto: photos.download,
  hasPhotoFile: photos.has,
  readPhotoFile: photos.read,
  photoUri: photos.uri,
  removePhotoFile: photos.remove,
};
