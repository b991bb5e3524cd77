import type { Database } from '@/platform/database/database-types';
import { openDatabase } from '@/platform/database/open-database';
import { storageFault, type StorageFault } from '@/platform/database/storage-fault';
import { createSignal } from '@/platform/runtime/signal';

import { rescueRows } from '../records/rescue-rows';
import { DATABASE_NAME, migrate } from '../records/schema';

/** What a file tells of itself in its `application_id`. */
const RESCUED = 1;
const REPLACED = 2;

let opening: Promise<Database> | null = null;
/** The number of the open file. */
let inUse: number | null = null;

/** The error that showed the open diary to be damaged. Most damage shows only when something in the middle is read. */
export const diaryDamage = createSignal<unknown>(null);

/** The diary, ready to be read. Whoever asks again gets the same one; after a failure it is opened anew. */
export function openDiary(): Promise<Database> {
  opening ??= open().catch((error: unknown) => {
    opening = null;
    throw error;
  });
  return opening;
}

async function open(): Promise<Database> {
  const { db, number } = await newestFile();
  await migrate(db);
  inUse = number;
  return db;
}

/**
 * Carries what can still be read of a damaged diary over into a new file, which is the diary from now on. The old one
 * stays beside it. Gives the number of rows. `lostName` is for a baby whose profile can't be read.
 */
export async function rescueDiary(lostName: string): Promise<number> {
  inUse = null;
  try {
    const { db: damaged, number } = await newestFile();
    const whole = await openFile(number + 1);
    await migrate(whole);
    const rescued = await rescueRows(damaged, whole, lostName);
    await mark(whole, RESCUED);
    await mark(damaged, REPLACED).catch((error: unknown) => {
      // Whoever can't write the mark can't read it either, and looks at the next file.
      if (storageFault(error) !== 'damaged') throw error;
    });
    diaryDamage.set(null);
    return rescued;
  } finally {
    opening = null;
  }
}

/** Why the app can't go on, as far as its storage is to blame. Garbled rows can also make a screen fail. */
export async function findFault(error: unknown): Promise<StorageFault | null> {
  const known = storageFault(error);
  if (known) return known;
  try {
    const db = await openDiary();
    const found = await db.first<{ quick_check: string }>('PRAGMA quick_check(1)');
    return found?.quick_check === 'ok' ? null : 'damaged';
  } catch (failure) {
    return storageFault(failure);
  }
}

/** The last of the files, of which each holds what was rescued from the one before. */
async function newestFile(number = 1): Promise<{ db: Database; number: number }> {
  const db = await openFile(number);
  return (await isReplaced(db, number)) ? newestFile(number + 1) : { db, number };
}

async function isReplaced(db: Database, number: number): Promise<boolean> {
  try {
    return (await markOf(db)) === REPLACED;
  } catch (error) {
    if (storageFault(error) !== 'damaged') throw error;
    return (await markOf(await openFile(number + 1))) !== 0;
  }
}

function openFile(number: number): Promise<Database> {
  const name = number === 1 ? DATABASE_NAME : DATABASE_NAME.replace('.', `-${number}.`);
  return openDatabase(name, (error) => {
    if (number === inUse && storageFault(error) === 'damaged') diaryDamage.set(error);
  });
}

async function markOf(db: Database): Promise<number> {
  const found = await db.first<{ application_id: number }>('PRAGMA application_id');
  return found?.application_id ?? 0;
}

function mark(db: Database, as: typeof RESCUED | typeof REPLACED): Promise<void> {
  return db.exec(`PRAGMA application_id = ${as}`);
}
