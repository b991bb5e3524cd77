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
