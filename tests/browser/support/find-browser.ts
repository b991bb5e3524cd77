import chromium from '@sparticuz/chromium';
import { accessSync, constants, mkdirSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { delimiter, join } from 'node:path';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];
const UNPACKED = join(import.meta.dirname, '../../../node_modules/.cache/browser');

export interface Browser {
  executablePath: string;
  /** The one from npm is a bare shell: it has no notifications. */
  whole: boolean;
}

/** A browser of this machine when it has one, else the one that came with the packages. */
export async function findBrowser(): Promise<Browser> {
  const installed = process.env.BROWSER_PATH ?? onPath();
  if (installed) return { executablePath: installed, whole: true };
  return { executablePath: await unpack(), whole: false };
}

/**
 * It unpacks itself into TMPDIR, which points into the project for that moment only: a running browser keeps a
 * socket there, and the path of a socket may have little more than 100 characters.
 */
function unpack(): Promise<string> {
  return (unpacking ??= withTmpdir(UNPACKED, () => chromium.executablePath()));
}

let unpacking: Promise<string> | undefined;

async function withTmpdir<T>(folder: string, work: () => Promise<T>): Promise<T> {
  const before = tmpdir();
  mkdirSync(folder, { recursive: true });
  process.env.TMPDIR = folder;
  try {
    return await work();
  } finally {
    process.env.TMPDIR = before;
  }
}

function onPath(): string | undefined {
  const folders: string[] = (process.env.PATH ?? '').split(delimiter);
  return folders.flatMap((folder) => NAMES.map((name) => join(folder, name))).find(isExecutable);
}

function isExecutable(file: string): boolean {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
