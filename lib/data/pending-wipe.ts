import type { Database } from '@/platform/database-types';
import { photoFiles } from '@/platform/photo-files';

import { babyDeletedAt, deleteBabyAndData } from './babies';
import { readPreference, writePreference } from './preferences';

/** A deleted profile whose data is to go for good, known by the time of its deletion. */
export interface PendingWipe {
  id: string;
  deletedAt: string;
}

const PREFERENCE = 'pregnancy.pendingWipe';

/** Longer than the toast that offers Undo. */
const UNDO_WINDOW = 8000;

/** Also kept in the preference, so that a wipe that was cut short is carried out at the next start. */
let waiting: PendingWipe[] = [];

/** The one wipe that Undo can still stop. */
let undoable: { pending: PendingWipe; carryOut: () => void; timer: ReturnType<typeof setTimeout> } | null = null;

/** Wipes the profile once nobody can press Undo any more. One that still waits is carried out at once. */
export async function scheduleWipe(db: Database, pending: PendingWipe): Promise<void> {
  const earlier = stopUndoable();
  await remember([...waiting, pending]);
  // The caller may be in a transaction: what happens later needs the handle that outlives it.
  const carryOut = () => {
    wipe(db.root, pending).catch((error: unknown) => console.warn('[wipe] left for the next start', error));
  };
  undoable = { pending, carryOut, timer: setTimeout(carryOut, UNDO_WINDOW) };
  earlier?.carryOut();
}

export async function cancelWipe(): Promise<void> {
  const stopped = stopUndoable();
  if (stopped) await forget(stopped.pending);
}

/** Carries out what an earlier run of the app left undone. Tells whether a profile was wiped. */
export async function finishPendingWipe(db: Database): Promise<boolean> {
  const stored = [(await readPreference<PendingWipe | PendingWipe[] | null>(PREFERENCE, null)) ?? []].flat();
  let wiped = false;
  for (const pending of stored) wiped = (await wipe(db, pending)) || wiped;
  return wiped;
}

function stopUndoable() {
  const stopped = undoable;
  if (stopped) clearTimeout(stopped.timer);
  undoable = null;
  return stopped;
}

/** A profile that was restored, or deleted again at another time, is left alone. */
async function wipe(db: Database, pending: PendingWipe): Promise<boolean> {
  const files = await db.transaction(async (tx) => {
    const deletedAt = await babyDeletedAt(tx, pending.id);
    return deletedAt === pending.deletedAt ? deleteBabyAndData(tx, pending.id) : null;
  });
  for (const file of files ?? []) await photoFiles.remove(file);
  await forget(pending);
  return files !== null;
}

function forget(pending: PendingWipe): Promise<void> {
  return remember(waiting.filter((other) => other.id !== pending.id));
}

function remember(wipes: PendingWipe[]): Promise<void> {
  waiting = wipes;
  return writePreference(PREFERENCE, wipes.length > 0 ? wipes : null);
}
