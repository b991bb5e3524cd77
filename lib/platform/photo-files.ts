/*
 * Copies picked images into a folder of the app's documents under fresh random names, and turns
 * such a name back into an address or deletes its file. What `isLocation` accepts is handed back
 * as it is and never deleted.
 */
import { Directory, File, Paths } from 'expo-file-system';

import { fileExtension, isLocation } from './file-extension';
import type { PhotoFiles } from './photo-files-types';
import { randomUUID } from './random-uuid';

const folder = new Directory(Paths.document, 'photos');

export const { storePhoto, photoUri, removePhotoFile }: PhotoFiles = {
  async storePhoto(source) {
    const name = `${randomUUID()}.${fileExtension(source, 'jpg')}`;
    // Idempotent, so that the folder may exist already.
    folder.create({ intermediates: true, idempotent: true });
    await new File(source).copy(new File(folder, name));
    return name;
  },

  photoUri: (name) => (isLocation(name) ? name : new File(folder, name).uri),

  async removePhotoFile(name) {
    if (isLocation(name)) return;
    try {
      new File(folder, name).delete();
    } catch {
      // A file that isn't there is gone already.
    }
  },
};
