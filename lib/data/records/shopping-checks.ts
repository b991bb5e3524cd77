/*
 * Keeps the ticks of one family's shopping list for one week as rows of `shopping_checks`. A tick
 * brings back the item's newest row or inserts one, an untick sets `deleted_at`, and the list
 * reads only rows without it. Both writes go through `write-row`, which marks the row as changed
 * for sync.
 */
import type { Database } from '@/platform/database/database-types';

import { timestamp } from './stored-values';
import { changeRows, insertRow, restoreRow } from './write-row';

/** The food ids ticked on the shopping list of the week that starts on the Monday `week`. */
export async function listShoppingChecks(
  db: Database,
  familyId: string | null,
  week: string,
): Promise<string[]> {
  // `IS ?` also matches a family id of null, where `=` would find nothing. DISTINCT gives an item
  // once even if several rows have it ticked.
  const rows = await db.all<{ item: string }>(
    'SELECT DISTINCT item FROM shopping_checks WHERE family_id IS ? AND week = ? AND deleted_at IS NULL',
    familyId,
    week,
  );
  return rows.map((row) => row.item);
}

export async function setShoppingCheck(
  db: Database,
  familyId: string | null,
  week: string,
  item: string,
  ticked: boolean,
): Promise<void> {
  await (ticked ? tick(db, familyId, week, item) : untick(db, familyId, week, item));
}

function tick(db: Database, familyId: string | null, week: string, item: string): Promise<void> {
  return db.transaction(async (tx) => {
    // Deleted rows count here too, so a second tick after an untick reuses the row.
    const newest = await tx.first<{ id: string }>(
      `SELECT id FROM shopping_checks WHERE family_id IS ? AND week = ? AND item = ?
       ORDER BY updated_at DESC LIMIT 1`,
      familyId,
      week,
      item,
    );
    if (newest) await restoreRow(tx, 'shopping_checks', newest.id);
    else await insertRow(tx, 'shopping_checks', { family_id: familyId, week, item });
  });
}

/** Every row of the item, since two phones may each have ticked it. */
function untick(db: Database, familyId: string | null, week: string, item: string): Promise<void> {
  return changeRows(
    db,
    'shopping_checks',
    { deleted_at: timestamp() },
    'family_id IS ? AND week = ? AND item = ? AND deleted_at IS NULL',
    familyId,
    week,
    item,
  );
}
