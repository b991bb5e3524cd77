import type { App } from '@supabase/lite';
import { createHash } from 'node:crypto';
import { mkdirSync } from 'node:fs';
import { readFile, rm, writeFile } from 'node:fs/promises';
import { join } from 'node:path';

type StorageAdapter = NonNullable<App['_storageAdapter']>;

/** The buckets' files in a folder. Lite keeps their rows and asks the policies, but brings no place for the bytes. */
export function objectStore(folder: string): StorageAdapter {
  mkdirSync(folder, { recursive: true, mode: 0o700 });
  // No name that a client chooses becomes a path.
  const fileOf = (bucket: string, key: string) => join(folder, hash(`${bucket}/${key}`));
  const remove = (bucket: string, key: string) => rm(fileOf(bucket, key), { force: true });
  const unused = () => Promise.reject(new Error('The local server has no such operation'));

  return {
    driver: null,
    async uploadObject(bucket, key, _version, body, mimetype) {
      const bytes = Buffer.from(await new Response(body as BodyInit).arrayBuffer());
      await writeFile(fileOf(bucket, key), bytes);
      return describe(bytes, mimetype);
    },
    async getObject(bucket, key) {
      const body = await readFile(fileOf(bucket, key));
      return { body, metadata: describe(body), httpStatusCode: 200 };
    },
    headObject: async (bucket, key) => describe(await readFile(fileOf(bucket, key))),
    deleteObject: remove,
    deleteObjects: async (bucket, keys) => void (await Promise.all(keys.map((key) => remove(bucket, key)))),
    copyObject: unused,
    privateAssetUrl: unused,
  };
}

function describe(bytes: Buffer, mimetype = 'application/octet-stream') {
  const size = bytes.length;
  return { size, contentLength: size, mimetype, cacheControl: 'no-cache', eTag: `"${hash(bytes)}"` };
}

function hash(content: string | Buffer): string {
  return createHash('sha256').update(content).digest('hex');
}
