import type { Database } from '@/platform/database/database-types';
import { removePhotoFile } from '@/platform/files/photo-files';
import { timeToAct } from '@/platform/screen/time-to-act';
import { TOAST_TIME } from '@/platform/screen/toast-time';

import { readPreference, writePreference } from '../diary/preferences';
import { babyDeletedAt, deleteBabyAndData } from './babies';

/** A deleted profile whose data is to go for good, known by the time of its deletion. */
export interface PendingWipe {
  id: string;
  deletedAt: string;
  /** The photo files that are left to remove: once the rows are blank, nothing else knows their names. */
  files?: string[];
}

const PREFERENCE = 'pregnancy.pendingWipe';

/** The toast that offers Undo comes a little later, once the screen has closed. */
const TOAST_DELAY = 3000;

/** The same as in the preference, so that a wipe that was cut short is finished at the next start. */
let unfinished: PendingWipe[] = [];

/** The one wipe that Undo can still stop. */
let undoable: { pending: PendingWipe; timer: ReturnType<typeof setTimeout> } | null = null;

/** Wipes the profile once nobody can press Undo any more. One that still waits is carried out at once. */
export async function scheduleWipe(db: Database, pending: PendingWipe): Promise<void> {
  // The caller may be in a transaction: what happens later needs the handle that outlives it.
  const { root } = db;
  const earlier = stopUndoable();
  await remember([...othersThan(pending), pending]);
  const undoWindow = (await timeToAct(TOAST_TIME)) + TOAST_DELAY;
  const timer = setTimeout(() => {
    undoable = null;
    carryOut(root, pending);
  }, undoWindow);
  undoable = { pending, timer };
  if (earlier && !isSame(earlier, pending)) carryOut(root, earlier);
}

export async function cancelWipe(): Promise<void> {
  const stopped = stopUndoable();
  if (stopped) await remember(othersThan(stopped));
}

/** Finishes what an earlier run of the app left undone. Tells whether a profile was wiped. */
export async function finishPendingWipe(db: Database): Promise<boolean> {
  // Earlier versions stored a single one.
  const stored = await readPreference<PendingWipe[] | PendingWipe | null>(PREFERENCE, null);
  unfinished = [stored ?? []].flat();
  let wiped = false;
  for (const pending of unfinished) if (await wipe(db, pending)) wiped = true;
  return wiped;
}

function stopUndoable(): PendingWipe | null {
  const stopped = undoable;
  undoable = null;
  if (!stopped) return null;
  clearTimeout(stopped.timer);
  return stopped.pending;
}

function carryOut(db: Database, pending: PendingWipe): void {
  wipe(db, pending).catch((error: unknown) => console.warn('[wipe] left for the next start', error));
}

/** A profile that was restored, or deleted again at another time, is left alone. */
async function wipe(db: Database, pending: PendingWipe): Promise<boolean> {
  const { wiped, files } = await db.transaction(async (tx) => {
    const deletedAt = await babyDeletedAt(tx, pending.id);
    if (deletedAt === pending.deletedAt) {
      const names = await deleteBabyAndData(tx, pending.id);
      await remember([...othersThan(pending), { ...pending, files: names }]);
      return { wiped: true, files: names };
    }
    // The profile is blank already, and only its files are left to remove; or it is live again, and keeps them.
    return { wiped: false, files: deletedAt ? (pending.files ?? []) : [] };
  });
  for (const file of files) await removePhotoFile(file);
  await remember(othersThan(pending));
  return wiped;
}

function othersThan(pending: PendingWipe): PendingWipe[] {
  return unfinished.filter((other) => !isSame(other, pending));
}

function isSame(a: PendingWipe, b: PendingWipe): boolean {
  return a.id === b.id && a.deletedAt === b.deletedAt;
}

function remember(wipes: PendingWipe[]): Promise<void> {
  unfinished = wipes;
  return writePreference(PREFERENCE, wipes.length > 0 ? wipes : null);
}
