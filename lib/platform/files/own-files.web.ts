import { randomUUID } from '@/platform/runtime/random-uuid';
import { isLocation } from './file-extension';
import type { OwnFiles } from './own-files-types';

/** The browser's cache of that name serves as the folder. */
export function ownFiles(folder: string): OwnFiles {
  const address = (name: string) => `/${folder}/${name}`;
  return {
    async store(source, extension) {
      const file = await fetch(source);
      if (!file.ok) throw new Error('The picked file could not be read');
      const name = `${randomUUID()}.${extension}`;
      const cache = await caches.open(folder);
      await cache.put(address(name), file);
      return name;
    },

    uri: (name) => (isLocation(name) ? name : address(name)),

    async remove(name) {
      if (isLocation(name)) return;
      try {
        const cache = await caches.open(folder);
        await cache.delete(address(name));
      } catch {
        // What can't be removed is never shown again.
      }
    },
  };
}
