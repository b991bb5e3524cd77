import type { Database } from '@/platform/database/database-types';

import { CHANGED, newId, timestamp } from './stored-values';

/** The food ids ticked on the shopping list of the week that starts on the Monday `week`. */
export async function listShoppingChecks(
  db: Database,
  familyId: string | null,
  week: string,
): Promise<string[]> {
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
    const now = timestamp();
    const newest = await tx.first<{ id: string }>(
      `SELECT id FROM shopping_checks WHERE family_id IS ? AND week = ? AND item = ?
       ORDER BY updated_at DESC LIMIT 1`,
      familyId,
      week,
      item,
    );
    if (newest) {
      await tx.run(`UPDATE shopping_checks SET deleted_at = NULL, ${CHANGED} WHERE id = ?`, now, newest.id);
      return;
    }
    await tx.run(
      `INSERT INTO shopping_checks (id, family_id, week, item, created_at, updated_at, dirty)
       VALUES (?, ?, ?, ?, ?, ?, 1)`,
      newId(),
      familyId,
      week,
      item,
      now,
      now,
    );
  });
}

/** Every row of the item, since two phones may each have ticked it. */
async function untick(db: Database, familyId: string | null, week: string, item: string): Promise<void> {
  const now = timestamp();
  await db.run(
    `UPDATE shopping_checks SET deleted_at = ?, ${CHANGED}
     WHERE family_id IS ? AND week = ? AND item = ? AND deleted_at IS NULL`,
    now,
    now,
    familyId,
    week,
    item,
  );
}
