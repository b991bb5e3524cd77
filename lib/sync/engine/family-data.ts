import { writePreference } from '@/data/diary/preferences';
import { keepLastLoss } from '@/data/pregnancy/last-loss';
import { signLocalVotes } from '@/data/pregnancy/name-voters';
import { isClosed } from '@/data/pregnancy/pregnancy-calendar';
import { listBabies, updateBabyPregnancy } from '@/data/records/babies';
import type { Database } from '@/platform/database/database-types';

import { inTurn } from './in-turn';
import { deletePhotoRows, dropArrivingFile, forgetMissingFiles, removePhotoFiles } from './local-photos';
import { readNote, storeNote } from './sync-state';
import { SYNCED_USER } from './synced-user';
import { FOODS, ofAFamily, PHOTOS, SHOPPING_CHECKS, SYNCED_TABLES, type SyncedTable } from './tables';

/** Removes all that belongs to a family, photo files too, once the runs before it have ended. The rest stays. */
export function forgetSyncedData(db: Database): Promise<void> {
  return inTurn(db, () => forget(db));
}

async function forget(db: Database): Promise<void> {
  await dropArrivingFile(db);
  await keepLastLoss(db);
  const files = await db.transaction(async (tx) => {
    const names = await deletePhotoRows(tx, ofAFamily(PHOTOS));
    for (const table of SYNCED_TABLES.toReversed()) {
      await tx.run(`DELETE FROM ${table.name} WHERE ${ofAFamily(table)}`);
    }
    await tx.run('DELETE FROM sync_state');
    return names;
  });
  await removePhotoFiles(files);
  await writePreference(SYNCED_USER, null);
}

/**
 * Makes the diary this user's. Somebody whose session ended without a sign-out finds everything again, the unsent too;
 * what another user has left is forgotten. Tells whether it was.
 */
export function claimDiary(db: Database, userId: string): Promise<boolean> {
  return inTurn(db, async () => {
    await forgetMissingFiles(db);
    const before = await readNote(db, 'user');
    if (before === userId) return false;
    if (before !== null) await forget(db);
    await storeNote(db, 'user', userId);
    return before !== null;
  });
}

/** Without a claim nothing moves between the diary and the server: the user may still be asked whether it shall. */
export async function requireClaim(db: Database, userId: string): Promise<void> {
  if ((await readNote(db, 'user')) !== userId) throw new Error('sync.unclaimed');
}

/** The names of those who were here before this user, and would move into a family of theirs. */
export async function unclaimedBabies(db: Database, userId: string): Promise<string[]> {
  return (await readNote(db, 'user')) === userId ? [] : localBabies(db);
}

/** The names of those who are only on this device. A closed pregnancy is out of sight, and no reason to ask. */
export async function localBabies(db: Database): Promise<string[]> {
  const babies = await listBabies(db);
  return babies
    .filter(({ familyId, pregnancy }) => familyId === null && !isClosed(pregnancy))
    .map(({ name }) => name);
}

/**
 * Moves all that has no family into the one that this user owns. A closed pregnancy only goes along with a child, and
 * stays theirs alone (`withoutEarlierLosses`). Gives the number of babies.
 */
export function adoptLocalBabies(db: Database, familyId: string, userId: string): Promise<number> {
  return inTurn(db, async () => {
    await requireClaim(db, userId);
    // Every pass of an owner comes by here, and a transaction would hold up a press.
    if (!(await hasLocalRows(db))) return 0;
    return db.transaction(async (tx) => {
      const move = (table: string) =>
        tx.run(`UPDATE ${table} SET family_id = ?, dirty = 1 WHERE family_id IS NULL`, familyId);
      for (const table of [FOODS, SHOPPING_CHECKS]) {
        await dropEarlierTwins(tx, table, familyId);
        await move(table.name);
      }
      if ((await localBabies(tx)).length === 0) return 0;
      await signLocalVotes(tx, userId);
      await signClosedPregnancies(tx, userId);
      return move('babies');
    });
  });
}

async function hasLocalRows(db: Database): Promise<boolean> {
  const local = [FOODS, SHOPPING_CHECKS].map(({ name }) => `SELECT 1 FROM ${name} WHERE family_id IS NULL`);
  return (await db.first(local.join(' UNION ALL '))) !== null || (await localBabies(db)).length > 0;
}

async function signClosedPregnancies(tx: Database, userId: string): Promise<void> {
  for (const { id, familyId, pregnancy, birthDate } of await listBabies(tx)) {
    if (familyId !== null || !pregnancy || !isClosed(pregnancy)) continue;
    await updateBabyPregnancy(tx, id, { ...pregnancy, broughtBy: userId }, birthDate);
  }
}

/** Where the device and the family each have a row for the same thing, the later stays; on a tie, the family's. */
async function dropEarlierTwins(tx: Database, { name, naturalKey = [] }: SyncedTable, familyId: string) {
  const same = naturalKey
    .filter((column) => column !== 'family_id')
    .map((column) => `own.${column} = twin.${column}`);
  await tx.run(
    `DELETE FROM ${name} WHERE id IN (
       SELECT iif(own.updated_at > twin.updated_at, twin.id, own.id) FROM ${name} AS own CROSS JOIN ${name} AS twin
       WHERE own.family_id IS NULL AND twin.family_id = ? AND ${same.join(' AND ')})`,
    familyId,
  );
}

/** How many rows and photos of all families, or of one, exist only here, and would be lost by forgetting. */
export async function countUnsent(db: Database, familyId?: string): Promise<number> {
  const counts = SYNCED_TABLES.map((table) => {
    const unsent =
      table === PHOTOS
        ? 'iif(remote_path IS NULL, deleted_at IS NULL AND local_name IS NOT NULL, dirty)'
        : 'dirty = 1';
    return `(SELECT count(*) FROM ${table.name} WHERE ${unsent} AND ${ofAFamily(table, familyId && '= ?')})`;
  });
  const row = await db.first<{ count: number }>(
    `SELECT ${counts.join(' + ')} AS count`,
    ...counts.flatMap(() => familyId ?? []),
  );
  return row?.count ?? 0;
}

/** Whether a family doesn't know yet what was changed here. Its photos can wait. */
export async function hasUnsentRows(db: Database): Promise<boolean> {
  const unsent = SYNCED_TABLES.filter((table) => table !== PHOTOS).map(
    (table) => `SELECT 1 FROM ${table.name} WHERE dirty = 1 AND ${ofAFamily(table)}`,
  );
  return (await db.first(`${unsent.join(' UNION ALL ')} LIMIT 1`)) !== null;
}
