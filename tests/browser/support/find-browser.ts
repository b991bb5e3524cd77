import chromium from '@sparticuz/chromium';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];

export interface Browser {
  executablePath: string;
  /** The one from npm is a bare shell: it has no notifications. */
  whole: boolean;
}

/** A browser of this machine when it has one, else the one that came with the packages. */
export async function findBrowser(): Promise<Browser> {
  const installed = process.env.BROWSER_PATH ?? onPath();
  if (installed) return { executablePath: installed, whole: true };
  return { executablePath: await chromium.executablePath(), whole: false };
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
