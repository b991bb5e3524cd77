import { isRecord } from '@/data/records/stored-values';
import type { SyncedTableName } from '@/data/records/synced-rows';
import type { Database } from '@/platform/database/database-types';

import { noteLine } from '../background-runs';
import type { BackendClient } from '../client/backend-client';
import { isLost, isMissing } from '../sync-errors';
import { countUnsent, hasUnsentRows, requireClaim } from './family-data';
import { inTurn } from './in-turn';
import { pullTable } from './pull';
import { pushTable } from './push';
import { ask, membershipsOf, type Run, startRun } from './run';
import { syncPhotos } from './sync-photos';
import { clearCursors, type Cursor, readCursors, storeNote } from './sync-state';
import {
  BABIES,
  DAY_NOTES,
  ENTRIES,
  FOODS,
  MEAL_PLANS,
  SHOPPING_CHECKS,
  SYNCED_TABLES,
  type SyncedTable,
} from './tables';
import { wipeLeftovers } from './wipe-leftovers';

/**
 * Makes this device and the server agree, behind the runs that were asked for before. Gives whether local rows have
 * changed. It writes past the screens: whoever calls it refreshes them, also after a failure with `changedDespite`.
 * `onEntries` tells of changes as soon as babies and entries agree: a parent shouldn't wait for the photos to see them.
 */
export function syncOnce(client: BackendClient, db: Database, onEntries?: () => void): Promise<boolean> {
  return inTurn(db, async () => {
    try {
      const changed = await syncOnceNow(client, db, onEntries);
      await noteLine(false);
      return changed;
    } catch (error) {
      await noteLine(isLost(error) && (await hasUnsentRows(db.background)));
      throw error;
    }
  });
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

/** Pulled first: what is marked here on a food can go into the row that another phone has made for it. */
async function syncFoods(run: Run): Promise<void> {
  await pullTable(run, FOODS);
  await pushTable(run, FOODS);
}

const syncMealPlans = (run: Run) => syncTable(run, MEAL_PLANS);
const syncDayNotes = (run: Run) => syncTable(run, DAY_NOTES).catch(unlessMissing);
const syncShoppingChecks = (run: Run) => syncTable(run, SHOPPING_CHECKS).catch(unlessMissing);

async function syncOnceNow(client: BackendClient, db: Database, onEntries?: () => void): Promise<boolean> {
  const run = await startRun(client, db);
  try {
    await requireClaim(run.db, run.userId);
    await lookForNews(run);
    await pushTable(run, BABIES);
    await pushTable(run, ENTRIES);
    await pullTable(run, BABIES);
    await pullTable(run, ENTRIES);
    if (run.changed) onEntries?.();
    await syncFoods(run);
    await syncMealPlans(run);
    await syncDayNotes(run);
    await wipeLeftovers(run);
    await syncPhotos(run);
    await syncShoppingChecks(run);
    if (run.problems.length > 0) throw run.problems[0];
    return run.changed;
  } catch (error) {
    throw Object.assign(isRecord(error) ? error : new Error(String(error)), { changed: run.changed });
  }
}

/**
 * Mostly one question tells that there is nothing to pull. For a family that the user has just joined, or joined again,
 * all is pulled anew: its past lies before the cursors.
 */
async function lookForNews(run: Run): Promise<void> {
  const cursors = await readCursors(run.db);
  const covered = cursors.memberships?.id.split(' ') ?? [];
  const news = await askForNews(run, cursors, covered);
  if (news && !news.includes('family_members')) {
    run.news = news;
    return;
  }
  const memberships = (await membershipsOf(run)).map(({ id }) => id);
  if (memberships.every((id) => covered.includes(id))) return;
  await run.db.transaction(async (tx) => {
    await clearCursors(tx);
    await storeNote(tx, 'memberships', memberships.join(' '));
  });
}

async function askForNews(
  run: Run,
  cursors: Partial<Record<SyncedTableName, Cursor>>,
  memberships: string[],
): Promise<readonly string[] | void> {
  const ofTables = Object.fromEntries(SYNCED_TABLES.map(({ name }) => [name, cursors[name]]));
  const question = run.client.rpc('tables_with_news', { p_cursors: ofTables, p_memberships: memberships });
  return ask(run, question).catch(unlessMissing);
}

async function syncTable(run: Run, table: SyncedTable): Promise<void> {
  await pushTable(run, table);
  await pullTable(run, table);
}

function unlessMissing(error: unknown): void {
  if (!isMissing(error)) throw error;
}
