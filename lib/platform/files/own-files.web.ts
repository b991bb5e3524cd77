/*
 * Stores files as responses in the browser's Cache Storage, under a path made of folder and name,
 * which is also what `uri` gives out. Both ways of writing end in `keep`, and the other methods
 * look up the same path. For names that are addresses already they leave the cache alone.
 */
import { randomUUID } from '@/platform/runtime/random-uuid';
import { isLocation } from './file-extension';
import type { OwnFiles } from './own-files-types';

/** The browser's cache of that name serves as the folder. */
export function ownFiles(folder: string): OwnFiles {
  const address = (name: string) => `/${folder}/${name}`;

  async function keep(file: Response, name: string): Promise<void> {
    const cache = await caches.open(folder);
    await cache.put(address(name), file);
  }

  return {
    async store(source, extension) {
      const file = await fetch(source);
      if (!file.ok) throw new Error('The picked file could not be read');
      const name = `${randomUUID()}.${extension}`;
      await keep(file, name);
      return name;
    },

    async download(url, name) {
      const answer = await fetch(url);
      // Read to its end before anything is stored, so that a connection that breaks halfway
      // rejects here and leaves no entry.
      const content = await answer.blob();
      // The response made below says 200 whatever came, so a partial 206, which `ok` would let
      // through, has to be turned away here.
      if (answer.status !== 200 || content.size === 0) throw new Error('The download failed');
      await keep(new Response(content), name);
    },

    async has(name) {
      if (isLocation(name)) return true;
      const cache = await caches.open(folder);
      return (await cache.match(address(name))) !== undefined;
    },

    async read(name) {
      if (isLocation(name)) return null;
      const cache = await caches.open(folder);
      const file = await cache.match(address(name));
      return file ? file.arrayBuffer() : null;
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
