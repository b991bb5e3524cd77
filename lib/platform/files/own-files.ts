/*
 * Keeps copies of files in one folder under the app's document directory and finds them again by
 * bare name. Both ways of writing create the folder first, so that nobody has to prepare it. Names
 * that are addresses already stand for files elsewhere: they count as present, read as nothing and
 * are left alone by `remove`.
 */
import { Directory, File, Paths } from 'expo-file-system';

import { randomUUID } from '@/platform/runtime/random-uuid';
import { isLocation } from './file-extension';
import type { OwnFiles } from './own-files-types';

export function ownFiles(folderName: string): OwnFiles {
  const folder = new Directory(Paths.document, folderName);
  return {
    async store(source, extension) {
      const name = `${randomUUID()}.${extension}`;
      folder.create({ intermediates: true, idempotent: true });
      await new File(source).copy(new File(folder, name));
      return name;
    },

    async download(url, name) {
      folder.create({ intermediates: true, idempotent: true });
      const file = new File(folder, name);
      try {
        await File.downloadFileAsync(url, file);
        // An empty file counts as a failure too: the throw lands in the catch below, which deletes
        // the file before it passes the error on.
        if (!file.size) throw new Error('The download is empty');
      } catch (error) {
        // Android writes straight into the file, and leaves what it got.
        if (file.exists) file.delete();
        throw error;
      }
    },

    has: async (name) => isLocation(name) || new File(folder, name).exists,

    async read(name) {
      if (isLocation(name)) return null;
      const file = new File(folder, name);
      return file.exists ? file.arrayBuffer() : null;
    },

    uri: (name) => (isLocation(name) ? name : new File(folder, name).uri),

    async remove(name) {
      if (isLocation(name)) return;
      try {
        new File(folder, name).delete();
      } catch {
        // A file that isn't there is gone already.
      }
    },
  };
}
