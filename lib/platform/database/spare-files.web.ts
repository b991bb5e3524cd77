import { randomUUID } from '../runtime/random-uuid';

/** In a browser SQLite's library can't make a file when it needs one: it keeps some ready here. */
const FOLDER = 'expo-sqlite';
/** The diary takes two, and some of its work one more. Each diary that was replaced keeps two. */
const FILES = 10;

/**
 * The library makes some at the first start only. Where that was cut off, the diary would never open for want of a
 * second file.
 */
export async function makeSpareFiles(): Promise<void> {
  const root = await navigator.storage.getDirectory();
  const folder = await root.getDirectoryHandle(FOLDER, { create: true });
  const files: string[] = [];
  for await (const name of folder.keys()) files.push(name);
  if (files.length === 0) return;
  for (let count = files.length; count < FILES; count++) {
    await folder.getFileHandle(randomUUID(), { create: true });
  }
}
