import { isRecord } from '@/data/records/stored-values';
import type { Database } from '@/platform/database/database-types';

import type { BackendClient } from '../client/backend-client';
import { rightsOf } from '../member-rights';
import { isMissingTable } from '../sync-errors';
import { countUnsent, requireClaim } from './family-data';
import { inTurn } from './in-turn';
import { pullTable } from './pull';
import { pushTable } from './push';
import { ask, type Run, startRun } from './run';
import { syncPhotos } from './sync-photos';
import { clearCursors, readNote, storeNote } from './sync-state';
import { BABIES, DAY_NOTES, ENTRIES, FOODS, MEAL_PLANS, SHOPPING_CHECKS, type SyncedTable } from './tables';

/**
 * Makes this device and the server agree, behind the runs that were asked for before. Gives whether local rows have
 * changed. It writes past the screens: whoever calls it refreshes them, also after a failure with `changedDespite`.
 * `onEntries` tells of changes as soon as babies and entries agree: a parent shouldn't wait for the photos to see them.
 */
export function syncOnce(client: BackendClient, db: Database, onEntries?: () => void): Promise<boolean> {
  return inTurn(db, () => syncOnceNow(client, db, onEntries));
}

/** Whether the run that failed with this error had changed local rows until then. */
export function changedDespite(error: unknown): boolean {
  return isRecord(error) && error.changed === true;
}

/** Runs as long as that gets something across. Gives what `countUnsent` says then. */
export async function sendWhatIsLeft(
  client: BackendClient,
  db: Database,
  familyId?: string,
): Promise<number> {
  let left = await countUnsent(db, familyId);
  while (left > 0) {
    await syncOnce(client, db).catch(() => undefined);
    const before = left;
    left = await countUnsent(db, familyId);
    if (left >= before) break;
  }
  return left;
}

const syncFoods = (run: Run) => syncTable(run, FOODS);
const syncMealPlans = (run: Run) => syncTable(run, MEAL_PLANS);
const syncDayNotes = (run: Run) => syncTable(run, DAY_NOTES).catch(unlessTableMissing);
const syncShoppingChecks = (run: Run) => syncTable(run, SHOPPING_CHECKS).catch(unlessTableMissing);

async function syncOnceNow(client: BackendClient, db: Database, onEntries?: () => void): Promise<boolean> {
  const run = await startRun(client, db);
  try {
    await requireClaim(db, run.userId);
    await coverMemberships(run);
    await pushTable(run, BABIES);
    await pushTable(run, ENTRIES);
    await pullTable(run, BABIES);
    await pullTable(run, ENTRIES);
    if (run.changed) onEntries?.();
    await syncFoods(run);
    await syncMealPlans(run);
    await syncDayNotes(run);
    await syncPhotos(run);
    await syncShoppingChecks(run);
    if (run.problems.length > 0) throw run.problems[0];
    return run.changed;
  } catch (error) {
    throw Object.assign(isRecord(error) ? error : new Error(String(error)), { changed: run.changed });
  }
}

/**
 * Learns what the user may change, and pulls all anew for a family that they have just joined, or joined again: its
 * past lies before the cursors.
 */
async function coverMemberships(run: Run): Promise<void> {
  const memberships = await ask(
    run,
    run.client.from('family_members').select('id, family_id, role, can_write').eq('user_id', run.userId),
  );
  run.families = memberships.map((membership) => ({ id: membership.family_id, ...rightsOf(membership) }));
  const covered = (await readNote(run.db, 'memberships'))?.split(' ') ?? [];
  if (memberships.every(({ id }) => covered.includes(id))) return;
  await run.db.transaction(async (tx) => {
    await clearCursors(tx);
    await storeNote(tx, 'memberships', memberships.map(({ id }) => id).join(' '));
  });
}

async function syncTable(run: Run, table: SyncedTable): Promise<void> {
  await pushTable(run, table);
  await pullTable(run, table);
}

/** A server may be older than the app. */
function unlessTableMissing(error: unknown): void {
  if (!isMissingTable(error)) throw error;
}
