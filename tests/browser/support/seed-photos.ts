import { randomUUID } from 'node:crypto';

import type { Phone } from './open-phone.ts';
import { seedRows } from './seed.ts';

/** Puts a JPEG into the photo folder under each of these names. */
export async function seedPhotoFiles(phone: Phone, names: readonly string[], jpeg: Buffer): Promise<void> {
  await phone.page.evaluate(
    async ([names, base64]) => {
      const file = await (await fetch(`data:image/jpeg;base64,${base64}`)).blob();
      const folder = await caches.open('photos');
      for (const name of names) await folder.put(`/photos/${name}`, new Response(file));
      // The app starts the worker that shows them only with the first photo of its own.
      await navigator.serviceWorker.register('/service-worker.js');
      await navigator.serviceWorker.ready;
    },
    [names, jpeg.toString('base64')] as const,
  );
}

/** Adds photos to an entry, in this order. */
export async function seedPhotos(phone: Phone, entryId: string, jpegs: readonly Buffer[]): Promise<void> {
  for (const jpeg of jpegs) {
    const id = randomUUID();
    await seedPhotoFiles(phone, [`${id}.jpg`], jpeg);
    await seedRows(phone, 'photos', [{ id, entry_id: entryId, local_name: `${id}.jpg` }]);
  }
}

/** A JPEG of one CSS colour. */
export async function plainPhoto({ page }: Phone, color: string): Promise<Buffer> {
  const address = await page.evaluate((color) => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 600, height: 800 });
    Object.assign(canvas.getContext('2d')!, { fillStyle: color }).fillRect(0, 0, 600, 800);
    return canvas.toDataURL('image/jpeg');
  }, color);
  return Buffer.from(address.slice(address.indexOf(',') + 1), 'base64');
}
